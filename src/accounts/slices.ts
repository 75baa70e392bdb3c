import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ServerDateRecord } from '../core/serverDate';

/** Decides, with the roles of the session, which branch of screens the app shows. Survives a restart. */
interface AuthState {
  isLogin: boolean;
  /** The role under which the user works; "" while none is chosen. */
  userdefaulteScreen: string;
}

interface LoginState {
  /** The last date record of the server, as `getCurrentServerDate` delivers it. */
  serverDateRedux: Partial<ServerDateRecord>;
}

declare module '../core/store/appStore' {
  interface RootState {
    auth: AuthState;
    login: LoginState;
  }
}

const signedOut: AuthState = { isLogin: false, userdefaulteScreen: '' };

export const authSlice = createSlice({
  name: 'authLogin',
  reducerPath: 'auth',
  initialState: signedOut,
  reducers: {
    loginSuccess: (_, { payload }: PayloadAction<{ userdefaulteScreen: string }>) => ({
      isLogin: true,
      userdefaulteScreen: payload.userdefaulteScreen,
    }),
    appLogout: () => signedOut,
  },
});

export const loginSlice = createSlice({
  name: 'login',
  initialState: { serverDateRedux: {} } as LoginState,
  reducers: {
    setServerDateRedux: (state, { payload }: PayloadAction<ServerDateRecord>) => {
      state.serverDateRedux = payload;
    },
  },
});

export const { loginSuccess, appLogout } = authSlice.actions;
export const { setServerDateRedux } = loginSlice.actions;
