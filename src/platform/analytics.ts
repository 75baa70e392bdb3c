import { recordWithoutSecrets } from './withoutSecrets';

interface AnalyticsEvent {
  name: string;
  params: Record<string, unknown>;
  time: number;
}

const KEPT_EVENTS = 200;

let events: AnalyticsEvent[] = [];

/** Notes what the worker did, for example "Daily_Tracking_THR_HCM_Clicked". The events stay in this run's memory. */
export function logEvent(name: string, params: Record<string, unknown> = {}): void {
  events = [...events, { name, params: recordWithoutSecrets(params), time: Date.now() }].slice(-KEPT_EVENTS);
}

/** The latest events, oldest first. */
export const loggedEvents = (): readonly AnalyticsEvent[] => events;
