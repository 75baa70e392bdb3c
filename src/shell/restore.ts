import { restoreRole, settleLastRun } from '../accounts';
import { network } from '../core/network';
import { readSession } from '../core/session';
import { singleDispatch } from '../core/store/contextStore';
import { persistor } from '../core/store/persistence';
import { sharedValue } from '../core/store/sharedValue';
import { isConnectedNow } from '../platform/network';

/** No screen is drawn before this is true. */
export const isRestored = sharedValue(false);

async function restoreState(): Promise<void> {
  const [isConnected] = await Promise.all([isConnectedNow(), persistor.start()]);
  // The first screen's sync asks for it.
  network.set(isConnected);
}

async function restoreSession(): Promise<void> {
  const session = await readSession();
  singleDispatch.setUserRole(session?.realm_access?.roles ?? []);
  singleDispatch.setUserData(session);
}

/**
 * Reads back what the first screen needs: the state, and the session and the role, which are in its requests. A sign-out
 * that was cut short is finished between them, or the last worker's home would show once more.
 */
export async function restoreLastRun(): Promise<void> {
  for (const step of [restoreState, settleLastRun, restoreSession, restoreRole]) await step().catch(() => undefined);
  isRestored.set(true);
}
