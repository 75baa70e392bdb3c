import { singleDispatch } from './store/contextStore';
import { inSession, sleep } from './timing';

export interface TimedMessage {
  ms?: number;
  subText?: string;
}

let newest = 0;

/**
 * Shows the message box for a while, and resolves when its time is up; never after a sign-out, so that what follows moves
 * nobody else. A newer message keeps its own full time.
 */
export const showTimedMessage = (text: string, message: TimedMessage = {}): Promise<void> => inSession(show(text, message));

async function show(text: string, { ms = 4000, subText }: TimedMessage): Promise<void> {
  newest += 1;
  const message = newest;
  singleDispatch.toggleAlert(true, text, subText);
  await sleep(ms);
  if (message === newest) singleDispatch.toggleAlert(false);
}
