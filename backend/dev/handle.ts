/*
 * Answers the requests under /dev, by which a tester looks into the running back end and changes
 * it. GET paths are found in one table and POST paths in another, which joins the built-in changes
 * with the controls of the areas. The handler resolves to true once it has dealt with a request
 * and to false when the path isn't its own, so the caller can pass it on.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { waitingOtps } from '../data/otps';
import { readBody, sendJson, sendPage } from '../http';
import { controlsOfAreas } from './controls';
import { readLog } from './log';
import { devPage } from './page';
import type { Rule } from './protocol';
import { listen, push } from './push';
import { describeSamples } from './describeSamples';
import { changeState, readState, reset, rules, switches } from './state';

const reads: Record<string, (res: ServerResponse) => void> = {
  '/dev': res => sendPage(res, 200, devPage(controlsOfAreas())),
  '/dev/samples': res => sendJson(res, 200, describeSamples()),
  '/dev/otps': res => sendJson(res, 200, waitingOtps()),
  '/dev/log': res => sendJson(res, 200, readLog()),
  '/dev/state': res => sendJson(res, 200, readState()),
  /** The remote settings, which the app fetches in the browser as it does from its remote-settings service on a phone. */
  '/dev/remote-config': res => sendJson(res, 200, switches().remoteConfig),
  '/dev/push/stream': listen,
};

/**
 * Each takes the parsed body and refuses it by throwing; the handler turns that into the answer.
 */
const ownChanges: Record<string, (body: any) => void> = {
  '/dev/reset': reset,
  '/dev/state': changeState,
  '/dev/push': push,
  '/dev/rules': (list: Rule[]) => {
    // Checked as a whole before anything is added, so one rule without a key keeps out the entire
    // list. A request without a body arrives as {} and is refused here too.
    if (!Array.isArray(list) || list.some(rule => !rule.key)) throw new Error('A list of rules, each with its key');
    // New rules join the end of those in force. An empty list empties the same array in place.
    if (list.length > 0) rules().push(...list);
    else rules().length = 0;
  },
};

/** The switches of the back end, for tests and for people who try things by hand. */
export function createDev() {
  // Gathered once, when the handler is created. Only run is taken from each control, so it can't
  // reach its control's other fields through this.
  const ofAreas = Object.entries(controlsOfAreas()).map(([name, { run }]) => [`/dev/${name}`, run]);
  // The built-in changes are spread last and win, so an area's control named "state" could not
  // displace /dev/state.
  const changes: typeof ownChanges = { ...Object.fromEntries(ofAreas), ...ownChanges };

  return async function handle(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
    // The query and one closing slash don't count: "/dev/?screen=Notification" becomes "/dev".
    const path = req.url!.split('?')[0].replace(/\/$/, '');
    if (req.method === 'GET' && reads[path]) {
      // Each read finishes the response itself; the push stream is given the response to go on
      // writing to.
      reads[path](res);
      return true;
    }
    // Covers other methods too, and a POST to a path that can only be read, such as /dev/log.
    if (req.method !== 'POST' || !changes[path]) return false;
    try {
      // An empty body counts as {}, so /dev/reset needs none. Bad JSON throws here and ends as a
      // 400, like a body that the change itself refuses.
      changes[path](JSON.parse((await readBody(req)).toString() || '{}'));
      sendJson(res, 200, readState());
    } catch (error) {
      sendJson(res, 400, { message: (error as Error).message });
    }
    // A refused change has been answered as well, so it also counts as handled.
    return true;
  };
}
