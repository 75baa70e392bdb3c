import { readSession } from '../../core/session';
import { onSignOut } from '../../core/signOut';
import { sessionValue } from '../../core/store/sharedValue';
import { keepOpened, receivePush, showInTray, type PushMessage } from '../../platform/push';
import { openOrKeep } from './target';

/** The message that the in-app banner shows. */
export const shownBanner = sessionValue<PushMessage | null>(null);
export const closeBanner = () => shownBanner.set(null);

export function startMessages(): void {
  onSignOut({ end: keepOpened });
  void receivePush({ onMessage, onOpened: message => void onOpened(message) });
}

/** Each message takes away the banner of the one before. */
function onMessage(message: PushMessage): void {
  closeBanner();
  if (message.data.inAppMessageType) shownBanner.set(message);
  else showInTray(message).catch(() => undefined);
}

async function onOpened(message: PushMessage): Promise<void> {
  closeBanner();
  try {
    if (message.data.inAppMessageType) {
      const delayMs = (await readSession()) ? 200 : 100;
      setTimeout(() => shownBanner.set(message), delayMs);
    } else {
      await openOrKeep(message.data);
    }
  } catch {
    // The worker has read the message; what it leads to can be reached by hand.
  }
}
