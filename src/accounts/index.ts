export { appLogout, setHCMProvidedDate, setServerDateRedux } from './slices';
export { signOut } from './signIn';
