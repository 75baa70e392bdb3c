import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Config } from './config';
import { send } from './http';

/** The public service that tells a caller the IP address from which it is seen. */
export const addressLookup =
  ({ ADDRESS_LOOKUP_URL }: Config) =>
  (req: IncomingMessage, res: ServerResponse): boolean => {
    if (req.url !== new URL(ADDRESS_LOOKUP_URL).pathname) return false;
    send(res, 200, 'text/plain', (req.socket.remoteAddress ?? '').replace(/^::ffff:/, ''));
    return true;
  };
