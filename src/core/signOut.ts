import { stopDownloads } from '../platform/downloads';
import { cacheFolder, documentsFolder, emptyFolder } from '../platform/files';
import { keyValueStore } from '../platform/keyValueStore';
import { clearNetworkCaches } from '../platform/networkCaches';
import { rememberIntroduction } from './introduction';
import { stopCountdown } from './otpCountdown';
import { removeSession, STANDING_SIGN_IN } from './session';
import { singleDispatch } from './store/contextStore';
import { appStore } from './store/appStore';
import { persistor } from './store/persistence';
import { forgetSessionValues } from './store/sharedValue';
import { apiInfo, isAWCOpenState, releaseOverlay } from './store/userSlice';

type Step = () => unknown;

interface SignOut {
  /** The worker has chosen to go, and leaves behind what the back end turned down. */
  leavesRefused?: boolean;
}
type Wipe = (how: SignOut) => unknown;

const begins: Step[] = [];
const wipes: Wipe[] = [];
const ends: Step[] = [];

/**
 * Rooms above the core take the worker's screens away (`begin`), empty what they keep of a session (`wipe`) and take note
 * that nobody is signed in (`end`).
 */
export function onSignOut({ begin, wipe, end }: { begin?: Step; wipe?: Wipe; end?: Step }): void {
  if (begin) begins.push(begin);
  if (wipe) wipes.push(wipe);
  if (end) ends.push(end);
}

/** Lies on the phone from a sign-out's first step until everything else is gone. */
const UNDER_WAY = 'signOutUnderWay';

/** Whether the app was closed in the middle of a sign-out, when asked before anybody can have begun another. */
export const signOutWasCutShort = async (): Promise<boolean> => (await keyValueStore.getItem(UNDER_WAY)) !== null;

let running: Promise<void> | undefined;

/** Completes when no sign-out is under way; a sign-in waits for it, so that the wipe never takes the new session. */
export const signOutFinished = (): Promise<void> => running ?? Promise.resolve();

/**
 * Signing out, wherever it comes from: removes all that the session created and leaves the app signed out. Callers
 * that come while it runs join it.
 */
export function resetUser(how: SignOut = {}): Promise<void> {
  running ??= wipeEverything(how).finally(() => {
    running = undefined;
  });
  return running;
}

async function wipeEverything(how: SignOut): Promise<void> {
  const steps: Step[] = [
    () => keyValueStore.setItem(UNDER_WAY, 'true'),
    // Before the long writes, or she would go on entering things there in nobody's name.
    ...begins,
    dropOverlay,
    removeSession,
    forgetUser,
    stopDownloads,
    () => emptyFolder(documentsFolder),
    () => emptyFolder(cacheFolder),
    persistor.purge,
    ...wipes.map(wipe => () => wipe(how)),
    clearNetworkCaches,
    // Asked for together, so that the sign-in page never finds the phone without it.
    () => Promise.all([keyValueStore.clear(STANDING_SIGN_IN), rememberIntroduction()]),
    () => appStore.dispatch(isAWCOpenState('NOTSET')),
    dropOverlay,
    ...ends,
  ];
  for (const step of steps) {
    try {
      await step();
    } catch {
      // Whatever one step couldn't remove, the user ends up signed out.
    }
  }
}

function forgetUser(): void {
  singleDispatch.setUserData(null);
  singleDispatch.setUserRole([]);
  singleDispatch.setCurrentUserRole('');
  singleDispatch.setAppInitstate(0);
  forgetSessionValues();
  stopCountdown();
}

/** How a save under way ends is no news for the sign-in page: its record is kept. It may have begun during the wipe. */
function dropOverlay(): void {
  releaseOverlay();
  appStore.dispatch(apiInfo({ apicall: false }));
}
