import { isHidden, watchHidden } from '../platform/appInFront';
import { translate } from './i18n';
import { sessionValue } from './store/sharedValue';

export interface Toast {
  type: 'error' | 'success' | 'info';
  title?: string;
  text?: string;
  /** How long it stays. */
  ms?: number;
  /** Tells how a save ended that she has left. Nothing else does, so whatever comes meanwhile waits until it has been seen. */
  isReport?: boolean;
}

let shown: Toast | null = null;
const waiting = sessionValue<Toast[]>([]);
let timer: ReturnType<typeof setTimeout> | undefined;

/** The mounted hosts, newest last. A modal is a window of its own that covers the app's host, so it brings one along. */
let hosts: (() => void)[] = [];

const redrawAll = () => hosts.forEach(redraw => redraw());

function change(toast: Toast | null): void {
  shown = toast;
  startTime();
  redrawAll();
}

/** Its time runs only while the app is in front, and anew at each return: what has failed meanwhile must be seen. */
function startTime(): void {
  clearTimeout(timer);
  if (shown && !isHidden()) timer = setTimeout(endToast, shown.ms ?? 4000);
}
watchHidden(startTime);

/** It has been seen. */
export function endToast(): void {
  const [next = null, ...others] = waiting.get();
  waiting.set(others);
  change(next);
}

/** Takes back what the screen in front has said. */
export function hideToast(): void {
  waiting.set(waiting.get().filter(one => one.isReport));
  if (!shown?.isReport) endToast();
}

const inLanguage = (text?: string) => text && translate(text);

/** Shows a short message above everything, from anywhere in the app. A new one takes the place of the one before, but for a report. */
export function showToast(toast: Toast): void {
  const next = { ...toast, title: inLanguage(toast.title), text: inLanguage(toast.text) };
  if (shown?.isReport) waiting.set([...waiting.get().filter(one => one.isReport), next]);
  else change(next);
}

/** What the host whose `redraw` this is shall show: only the newest shows the toast. */
export const toastOfHost = (redraw: () => void): Toast | null => (hosts.at(-1) === redraw ? shown : null);

/** Tells of a failure, under the usual title. */
export const showError = (text = ''): void => showToast({ type: 'error', title: 'Error', text });

export function addToastHost(redraw: () => void): () => void {
  hosts = [...hosts, redraw];
  redrawAll();
  return () => {
    hosts = hosts.filter(other => other !== redraw);
    redrawAll();
  };
}
