import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect } from '@playwright/test';
import type { BackendState, LogEntry, Rule } from '../../backend/dev/protocol';

/** A push message; `opened` when the person has pressed it in the phone's tray. */
export interface Message {
  notification?: { title?: string; body?: string; android?: { imageUrl?: string } };
  data?: Record<string, string>;
  opened?: true;
}

/** The switches of the local back end. */
export function backendAt(origin: string) {
  async function call(path: string, body?: unknown) {
    const reply = await fetch(`${origin}/dev/${path}`, body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) });
    if (!reply.ok) throw new Error(`/dev/${path}: ${reply.status} ${await reply.text()}`);
    return reply;
  }
  return {
    /** The requests since the journey began, oldest first; with a name, those of that endpoint. */
    async log(key?: string): Promise<LogEntry[]> {
      const entries: LogEntry[] = await (await call('log')).json();
      return key ? entries.filter(entry => entry.key === key) : entries;
    },
    rules: (...rules: Rule[]) => call('rules', rules),
    state: (state: BackendState) => call('state', state),
    /** How many running apps would receive a message now. */
    runningApps: async (): Promise<number> => (await (await call('state')).json()).runningApps,
    push: (message: Message) => call('push', message),
    /** Leads the signed-in app to a screen, as a message pressed in the tray does. */
    open: (screen: string) => call('push', { data: { screen }, opened: true }),
    /** The newest one-time password that hasn't been used. */
    async otp(): Promise<string> {
      const waiting = async () => (await call('otps')).json();
      await expect.poll(waiting).not.toEqual([]);
      return (await waiting()).at(-1).otp;
    },
    /** A switch of one area, by the name that it has in that area's `dev.ts`. */
    control: (name: string, body: object = {}) => call(name, body),
    reset: () => call('reset', {}),
  };
}
export type Backend = ReturnType<typeof backendAt>;

/** Starts the exported app with a back end of its own. */
export async function startServer(dist = process.env.E2E_APP ?? 'dist') {
  const args = ['--import', 'tsx', 'backend/serve.ts', '--port', '0', '--dist', dist];
  const server = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'inherit'] });
  // Its first line says where it listens.
  const [line] = await Promise.race([
    once(server.stdout, 'data'),
    once(server, 'exit').then(() => Promise.reject(new Error('The local back end did not start.'))),
  ]);
  return { origin: /http\S+/.exec(String(line))![0], stop: () => server.kill() };
}
