import { requireOptionalNativeModule } from 'expo';
import * as Notifications from 'expo-notifications';
import { keyValueStore } from './keyValueStore';

/** A message of the back end. Its data are texts, whatever they stand for. */
export interface PushMessage {
  title: string;
  body: string;
  imageUrl: string;
  data: Partial<Record<string, string>>;
}

export interface PushHandlers {
  /** It arrived while the app is in front; the phone itself shows nothing then. */
  onMessage: (message: PushMessage) => void;
  /** It was pressed in the phone's tray, be it while the app was closed. */
  onOpened: (message: PushMessage) => void;
}

const CHANNEL = 'messages';

const remoteOf = ({ request: { trigger } }: Notifications.Notification) =>
  trigger && 'type' in trigger && trigger.type === 'push' ? trigger : undefined;

/** Of a message pressed in the tray the phone tells the data alone. Its texts were noted, as JSON, when it came. */
const noted = requireOptionalNativeModule<{ take(id: string): string | null; forget(): void }>('PushTexts');

function messageOf(notification: Notifications.Notification): PushMessage {
  const { identifier, content } = notification.request;
  const texts = content.title || content.body ? {} : JSON.parse(noted?.take(identifier) ?? '{}');
  return {
    title: content.title ?? texts.title ?? '',
    body: content.body ?? texts.body ?? '',
    imageUrl: remoteOf(notification)?.remoteMessage?.notification?.imageUrl ?? texts.image ?? '',
    data: (content.data ?? {}) as PushMessage['data'],
  };
}

const OPENED = 'openedMessages';
const KEPT_OPENED = 20;

/** The messages that were opened, the latest last. */
const opened = new Set<string>();

/** Also called after a sign-out, which leaves nothing else of the last worker. */
export const keepOpened = (): Promise<void> => keyValueStore.setItem(OPENED, JSON.stringify([...opened].slice(-KEPT_OPENED)));

async function restoreOpened(): Promise<void> {
  const text = await keyValueStore.getItem(OPENED);
  for (const message of JSON.parse(text ?? '[]')) opened.add(message);
}

/** Receives messages from now on, and the one that started the app. Without permission or service there are none. */
export async function receivePush({ onMessage, onOpened }: PushHandlers): Promise<void> {
  Notifications.setNotificationHandler({
    // What the app itself puts into the tray is shown; what arrives goes to the app.
    handleNotification: async notification => {
      const own = !remoteOf(notification);
      return { shouldShowBanner: own, shouldShowList: own, shouldPlaySound: own, shouldSetBadge: false };
    },
  });
  Notifications.addNotificationReceivedListener(notification => {
    if (remoteOf(notification)) onMessage(messageOf(notification));
  });

  // The one that started the app may be told twice, and is told again whenever Android has ended the app and the worker
  // comes back to it. Of the push service's messages only the identifier is always there, while the app's own share one.
  const restored = restoreOpened().catch(() => undefined);
  const open = async ({ notification }: Notifications.NotificationResponse) => {
    await restored;
    const message = `${notification.request.identifier} ${notification.date}`;
    const isOld = opened.delete(message);
    opened.add(message);
    Notifications.clearLastNotificationResponse();
    if (!isOld) onOpened(messageOf(notification));
    await keepOpened().catch(() => undefined);
  };
  Notifications.addNotificationResponseReceivedListener(open);
  const first = Notifications.getLastNotificationResponse();
  if (first) void open(first);

  try {
    // Newer phones ask for permission only once there is a channel.
    await Notifications.setNotificationChannelAsync(CHANNEL, {
      name: 'Messages',
      importance: Notifications.AndroidImportance.HIGH,
    });
    const { granted } = await Notifications.getPermissionsAsync();
    if (!granted) await Notifications.requestPermissionsAsync();
    // Makes the phone known to the push service.
    await Notifications.getDevicePushTokenAsync();
  } catch {
    // A phone without push service.
  }
}

/** Puts a message into the phone's tray, in the place of the one before. */
export async function showInTray({ title, body, data }: PushMessage): Promise<void> {
  await Notifications.scheduleNotificationAsync({
    identifier: '0',
    content: { title, body, data, sound: 'default' },
    trigger: { channelId: CHANNEL },
  });
}

/** Takes every message out of the phone's tray, and forgets the texts that were noted. */
export async function emptyTray(): Promise<void> {
  noted?.forget();
  await Notifications.dismissAllNotificationsAsync();
}
