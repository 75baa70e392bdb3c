import { useEffect } from 'react';
import { readSession } from '../core/session';
import { resetUser, signOutFinished } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { contextState, singleDispatch, useContextState } from '../core/store/contextStore';
import { useIsOnline } from '../ui/hooks';

/** Copies the stored session into the context store, at start and whenever the connection or the sign-out changes. */
export function useSessionRestore(): void {
  const isOnline = useIsOnline();
  const logout = useContextState(state => state.keyclock_logout);

  useEffect(() => {
    void restore();
  }, [isOnline, logout]);
}

async function restore(): Promise<void> {
  await signOutFinished();
  // A phone that fails to read it just now still knows who is signed in.
  const session = await readSession().catch(() => contextState().userData);
  if (session) {
    singleDispatch.setUserRole(session.realm_access?.roles ?? []);
    singleDispatch.setUserData(session);
  } else if (appStore.getState().auth.isLogin) {
    // A session that can't be read: nobody could work with it.
    await resetUser();
  }
}
