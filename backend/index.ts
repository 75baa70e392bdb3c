import type { IncomingMessage, ServerResponse } from 'node:http';
import { addressLookup } from './addressLookup';
import { createApi } from './api';
import { createCdn } from './cdn';
import { buildConfig } from './config';
import { createDev } from './dev/handle';
import { passOverRest } from './dev/workingDay';
import { handleEkyc } from './ekyc/pages';
import { createIdentityProvider } from './signIn/provider';
import { handleStorage } from './storage/objects';
import { timeService } from './time/publicService';

export interface Backend {
  /** Connect-style: what isn't for the back end goes on to `next`. */
  handle(req: IncomingMessage, res: ServerResponse, next: (error?: unknown) => void): void;
}

interface Options {
  origin: string;
  /** For people who try the app by hand: it is always a working day. */
  isAlwaysOpen?: boolean;
}

/** The local back end: all of the programme's servers on one origin, for development and tests. */
export async function createBackend({ origin, isAlwaysOpen = false }: Options): Promise<Backend> {
  const config = buildConfig(origin);
  const identity = await createIdentityProvider(config, origin);
  const api = createApi(config, origin);
  const rooms = [createDev(), identity, timeService(config), addressLookup(config), handleStorage, handleEkyc, createCdn(config), api];

  async function answer(req: IncomingMessage, res: ServerResponse) {
    if (isAlwaysOpen) passOverRest();
    for (const room of rooms) if (await room(req, res)) return true;
    return false;
  }

  return {
    handle: (req, res, next) => void answer(req, res).then(answered => answered || next(), next),
  };
}
