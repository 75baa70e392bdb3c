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

const restoreSession = () => readSession().then(singleDispatch.setUserData);

/**
 * Reads back what the first screen needs: the state, and the role and the session, which are in its requests. A sign-out
 * that was cut short is finished between them, or the last worker's home would show once more.
 */
export async function restoreLastRun(): Promise<void> {
  for (const step of [restoreState, settleLastRun, restoreRole, restoreSession]) await step().catch(() => undefined);
  isRestored.set(true);
}
