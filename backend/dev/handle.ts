import type { IncomingMessage, ServerResponse } from 'node:http';
import { readBody, sendJson, sendPage } from '../http';
import { readLog } from './log';
import { devPage } from './page';
import { listen, push } from './push';
import { changeState, readState, reset, rules, switches, type Rule } from './state';

const reads: Record<string, (res: ServerResponse) => void> = {
  '/dev': res => sendPage(res, 200, devPage),
  '/dev/log': res => sendJson(res, 200, readLog()),
  '/dev/state': res => sendJson(res, 200, readState()),
  /** The remote settings, which the app fetches in the browser as it does from its remote-settings service on a phone. */
  '/dev/remote-config': res => sendJson(res, 200, switches().remoteConfig),
  '/dev/push/stream': listen,
};

const changes: Record<string, (body: any) => void> = {
  '/dev/reset': reset,
  '/dev/state': changeState,
  '/dev/push': push,
  '/dev/rules': (list: Rule[]) => {
    if (!Array.isArray(list) || list.some(rule => !rule.key)) throw new Error('A list of rules, each with its key');
    if (list.length > 0) rules().push(...list);
    else rules().length = 0;
  },
};

/** The switches of the back end, for tests and for people who try things by hand. */
export async function handleDev(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
  const path = req.url!.split('?')[0].replace(/\/$/, '');
  if (req.method === 'GET' && reads[path]) {
    reads[path](res);
    return true;
  }
  if (req.method !== 'POST' || !changes[path]) return false;
  try {
    changes[path](JSON.parse((await readBody(req)).toString() || '{}'));
    sendJson(res, 200, readState());
  } catch (error) {
    sendJson(res, 400, { message: (error as Error).message });
  }
  return true;
}
