import { createHmac, randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { faceFiles } from '../data/faces';
import { readBody, send } from '../http';
import { remembered } from '../memory';

interface StoredObject {
  type: string;
  bytes: Buffer;
}

/** What was uploaded, by its key. */
export const objects = remembered(() => new Map<string, StoredObject>(faceFiles()));

const secret = randomBytes(32);
const signatureOf = (key: string) => createHmac('sha256', secret).update(key).digest('hex');

/** An address that lets its holder put and get this one object, without a session. */
export const presignedAddress = (origin: string, key: string) =>
  `${origin}/storage/${key}?signature=${signatureOf(key)}`;

/** The object storage behind presigned addresses. */
export async function handleStorage(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
  const { pathname, searchParams } = new URL(req.url!, 'http://localhost');
  if (!pathname.startsWith('/storage/')) return false;
  const key = decodeURIComponent(pathname.slice('/storage/'.length));
  const stored = objects().get(key);

  if (searchParams.get('signature') !== signatureOf(key)) send(res, 403, 'text/plain', 'The signature is wrong.');
  else if (req.method === 'PUT') {
    objects().set(key, { type: req.headers['content-type'] ?? 'application/octet-stream', bytes: await readBody(req) });
    res.writeHead(200).end();
  } else if (stored) send(res, 200, stored.type, stored.bytes);
  else send(res, 404, 'text/plain', 'There is no such object.');
  return true;
}
