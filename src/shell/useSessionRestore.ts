import { useEffect } from 'react';
import { readSession } from '../core/session';
import { resetUser, signOutFinished } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { singleDispatch, useContextState } from '../core/store/contextStore';

/** Copies the stored session into the context store, at start and whenever the connection or the sign-out changes. */
export function useSessionRestore(): void {
  const isConnected = useContextState(state => state.isConnected);
  const logout = useContextState(state => state.keyclock_logout);

  useEffect(() => {
    void restore();
  }, [isConnected, logout]);
}

async function restore(): Promise<void> {
  await signOutFinished();
  const session = await readSession().catch(() => null);
  if (session) {
    singleDispatch.setIsLogin(true);
    singleDispatch.setUserRole(session.realm_access?.roles ?? []);
    singleDispatch.setUserData(session);
  } else if (appStore.getState().auth.isLogin) {
    // A session that can't be read: nobody could work with it.
    await resetUser();
  }
}
