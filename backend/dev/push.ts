import type { ServerResponse } from 'node:http';
import { remembered } from '../memory';

/** The open connections of running apps. */
const listeners = new Set<ServerResponse>();

export const runningApps = () => listeners.size;

/** Messages that no running app has taken yet. */
const waiting = remembered((): unknown[] => []);

const write = (listener: ServerResponse, message: unknown) => listener.write(`data: ${JSON.stringify(message)}\n\n`);

export function listen(res: ServerResponse) {
  res.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
  res.write(': connected\n\n');
  waiting()
    .splice(0)
    .forEach(message => write(res, message));
  listeners.add(res);
  res.on('close', () => listeners.delete(res));
}

/** Reaches every app that listens; with none, the next one gets it. */
export function push(message: unknown) {
  if (listeners.size === 0) waiting().push(message);
  for (const listener of listeners) write(listener, message);
}
