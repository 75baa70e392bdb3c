import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Config } from './config';
import { sendFile, type StoredFile } from './files';
import { joinedAreas } from './folders';

/** By path below `CdnUri`; each is made when it is asked for. */
export type PublicFiles = Record<string, () => StoredFile>;

/** The default export of an area's `cdn.ts`, which is found by itself. */
export const publicFiles = (files: PublicFiles): PublicFiles => files;

/** The files that anybody may fetch, without token or envelope. */
export function createCdn({ CdnUri }: Config) {
  const files = Object.entries(joinedAreas<PublicFiles>('cdn.ts'));
  const byPath = new Map(files.map(([path, make]) => [new URL(path, CdnUri).pathname, make]));

  return (req: IncomingMessage, res: ServerResponse): boolean => {
    const make = byPath.get(new URL(req.url!, CdnUri).pathname);
    if (make) sendFile(req, res, make());
    return Boolean(make);
  };
}
