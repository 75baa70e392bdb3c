import { navigationRef, openFromMessage } from '../../core/navigation';
import { Api, errorText, getOpened, SOMETHING_WRONG } from '../../core/request';
import { readSession } from '../../core/session';
import { sessionValue } from '../../core/store/sharedValue';
import { inSession, sleep, withLimit } from '../../core/timing';
import { showError } from '../../core/toast';
import { formEventfield } from '../../events';
import { formIntroductionField } from '../../learning';
import { keyValueStore } from '../../platform/keyValueStore';
import type { PushMessage } from '../../platform/push';
import { today } from '../../storage/day/days';
import { lookAtDay } from '../../ui/useToday';
import { dayOfScreens } from '../dayOfScreens';

type MessageData = PushMessage['data'];

const STORED = 'notificationData';

/** True while what the next screen shows is being fetched. */
export const isPreparing = sessionValue(false);

async function fetchFor<Row>(url: string, keep: (rows: Row[]) => void): Promise<boolean> {
  isPreparing.set(true);
  const reply = await withLimit(getOpened<Row[]>(url, { lang: 'en' })).finally(() => isPreparing.set(false));
  if (!reply || reply.error) {
    showError(reply ? errorText(reply) : SOMETHING_WRONG);
    return false;
  }
  keep(reply.data.data ?? []);
  return true;
}

/** These screens show what somebody has fetched before; without it they aren't opened. */
const PREPARE: Partial<Record<string, () => Promise<boolean>>> = {
  Introduction: () => fetchFor(Api.RESOURCES, formIntroductionField.set),
  EventsDetails: () => fetchFor(Api.EVENT_FORM, formEventfield.set),
};

/** The worker's tabs and an officer's routes lie in navigators of their own, which come a moment after their branch. */
function isSomebodyAtWork(): boolean {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return ['TabScreen', 'SupportiveSupervisionRouter'].includes(root?.routeNames[0] ?? '') && root?.routes[0].state !== undefined;
}

/**
 * A message that starts the app is opened before there is any screen, and a role may have to be chosen first. One that
 * wakes the app in the morning comes before the new day's screens, which take the place of whatever is open.
 */
const screensOfUser = () =>
  new Promise<void>(resolve => {
    const check = () => {
      if (dayOfScreens.get() !== today() || !isSomebodyAtWork()) return;
      stops.forEach(stop => stop());
      resolve();
    };
    const stops = [navigationRef.addListener('state', check), dayOfScreens.subscribe(check)];
    check();
  });

/** Opens the screen that a message names. */
async function openTarget({ screen, id, screenName }: MessageData, passesId = Boolean(id)): Promise<void> {
  const prepare = PREPARE[screen ?? ''];
  if (!screen || (prepare && !(await prepare()))) return;
  lookAtDay();
  await inSession(screensOfUser());
  openFromMessage(screen, { ...(passesId && { id }), ...(screenName && { screenName }) });
}

/** Opens the target for who is signed in, or keeps it for who signs in next. */
export async function openOrKeep(data: MessageData, { delayMs = 0, passesId }: { delayMs?: number; passesId?: boolean } = {}) {
  if (!(await readSession())) {
    await keyValueStore.setItem(STORED, JSON.stringify({ ...data, notificationTime: new Date().toISOString() }));
    return;
  }
  await inSession(sleep(delayMs));
  await openTarget(data, passesId);
}

const FRESH_HOURS = 24;
const isFresh = (storedAt: string) => (Date.now() - Date.parse(storedAt)) / 3_600_000 < FRESH_HOURS;

/** Opens what was kept while nobody was signed in; once, and only while it is news. The home calls it when it opens. */
export async function followStoredNotification(): Promise<void> {
  try {
    const text = await keyValueStore.getItem(STORED);
    if (!text) return;
    await keyValueStore.removeItem(STORED);
    const { notificationTime, ...data } = JSON.parse(text);
    if (isFresh(notificationTime)) await openTarget(data);
  } catch {
    // A target that can't be read or opened is no loss: the message itself was seen.
  }
}
