import type { PushHandlers, PushMessage } from './push';

export type { PushHandlers, PushMessage };

let open: PushHandlers['onOpened'] = () => {};

/** In the browser the local back end delivers the messages. One marked `opened` counts as pressed in the tray. */
export async function receivePush({ onMessage, onOpened }: PushHandlers): Promise<void> {
  open = onOpened;
  new EventSource('/dev/push/stream').onmessage = event => {
    const { notification, data = {}, opened } = JSON.parse(event.data);
    const { title = '', body = '', android } = notification ?? {};
    (opened ? onOpened : onMessage)({ title, body, imageUrl: android?.imageUrl ?? '', data });
  };
}

/** A page is never started by a message. */
export const keepOpened = async (): Promise<void> => undefined;

const SHOWN_MS = 8_000;
const CARD = `position:fixed;top:8px;left:50%;transform:translateX(-50%);z-index:100000;width:min(360px,94vw);padding:12px 16px;
  border:0;border-radius:16px;background:#fff;box-shadow:0 6px 24px #0005;font:14px/1.4 sans-serif;text-align:start`;

/** The phone's tray, as far as a page has one: a card at the top that is pressed to open the message. */
export async function showInTray(message: PushMessage): Promise<void> {
  void emptyTray();
  const card = Object.assign(document.createElement('button'), { id: 'tray', ariaLabel: `Notification: ${message.title}` });
  card.style.cssText = CARD;
  const title = Object.assign(document.createElement('b'), { textContent: message.title });
  card.append(title, document.createElement('br'), message.body);
  card.onclick = () => {
    card.remove();
    open(message);
  };
  document.body.append(card);
  setTimeout(() => card.remove(), SHOWN_MS);
}

export const emptyTray = async (): Promise<void> => document.getElementById('tray')?.remove();
