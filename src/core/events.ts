/** The app-wide events with what they carry. */
interface AppEvents {
  /** The app came to the foreground, or a header's screen gained focus: time to send what waits and check the day. */
  backGroundForeGroundEvent: string;
  /** The app came to the foreground, and nothing else. */
  appReturned: undefined;
  /** Somebody has signed in, and the session is stored. */
  signedIn: undefined;
  dailyTrackingLoadingEvent: unknown;
  /** A day's rations that had waited have reached the back end. Nothing in the app listens at present. */
  saveThrHcmDataEvent: 'saved';
  /** Families or the survey's chart came from the back end. */
  getFamilyHeadDataEvent: '1';
}

const listeners = new Map<keyof AppEvents, Set<(payload: never) => void>>();

export function onAppEvent<Name extends keyof AppEvents>(name: Name, listener: (payload: AppEvents[Name]) => void): () => void {
  const ofName = listeners.get(name) ?? new Set();
  listeners.set(name, ofName.add(listener));
  return () => ofName.delete(listener);
}

export function emitAppEvent<Name extends keyof AppEvents>(name: Name, payload: AppEvents[Name]): void {
  [...(listeners.get(name) ?? [])].forEach(listener => listener(payload as never));
}
