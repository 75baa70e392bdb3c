import { isHidden, watchHidden } from '../platform/appInFront';
import { translate } from './i18n';

export interface Toast {
  type: 'error' | 'success' | 'info';
  title?: string;
  text?: string;
  /** How long it stays. */
  ms?: number;
}

let shown: Toast | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;

/** The mounted hosts, newest last. A modal is a window of its own that covers the app's host, so it brings one along. */
let hosts: { redraw: () => void }[] = [];

const redrawAll = () => hosts.forEach(host => host.redraw());

function change(toast: Toast | null): void {
  shown = toast;
  startTime();
  redrawAll();
}

/** Its time runs only while the app is in front, and anew at each return: what has failed meanwhile must be seen. */
function startTime(): void {
  clearTimeout(timer);
  if (shown && !isHidden()) timer = setTimeout(hideToast, shown.ms ?? 4000);
}
watchHidden(startTime);

export const hideToast = (): void => change(null);

const inLanguage = (text?: string) => text && translate(text);

/** Shows a short message above everything, from anywhere in the app. A new one takes the place of the one before. */
export function showToast(toast: Toast): void {
  change({ ...toast, title: inLanguage(toast.title), text: inLanguage(toast.text) });
}

/** What the host whose `redraw` this is shall show: only the newest shows the toast. */
export const toastOfHost = (redraw: () => void): Toast | null => (hosts.at(-1)?.redraw === redraw ? shown : null);

/** Tells of a failure, under the usual title. */
export const showError = (text = ''): void => showToast({ type: 'error', title: 'Error', text });

export function addToastHost(redraw: () => void): () => void {
  const host = { redraw };
  hosts = [...hosts, host];
  redrawAll();
  return () => {
    hosts = hosts.filter(other => other !== host);
    redrawAll();
  };
}
