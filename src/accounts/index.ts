export { appLogout, setServerDateRedux } from './slices';
export { signOut } from './signIn';
