import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** Decides, with the roles of the session, which branch of screens the app shows. Survives a restart. */
interface AuthState {
  isLogin: boolean;
  /** The role under which the user works; "" while none is chosen. The name stays: phones have stored it. */
  userdefaulteScreen: string;
}

declare module '../core/store/appStore' {
  interface RootState {
    auth: AuthState;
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

export const { loginSuccess, appLogout } = authSlice.actions;
