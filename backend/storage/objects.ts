import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { maySee } from '../access';
import { refuse } from '../area';
import { findCentre } from '../data/centres';
import { storedPortraits } from '../data/faces';
import type { User } from '../data/users';
import { sendFile, type StoredFile } from '../files';
import { readBody, send } from '../http';
import { remembered } from '../memory';
import { samplesOfAreas } from '../samples';

const sampleObjects = () => samplesOfAreas().flatMap(area => Object.entries(area.objects?.() ?? {}));

/** What was uploaded, by its key. */
export const objects = remembered(() => new Map<string, StoredFile>([...storedPortraits(), ...sampleObjects()]));

/** A key says whose file it is. */
export const newObjectKey = (folder: string, awcId: number, extension: string) => `${folder}/${awcId}/${randomUUID()}.${extension}`;

/** A centre's file is for its staff and their officers. To anybody else it is as good as missing. */
export function objectFor(user: User, key: unknown): StoredFile {
  const object = objects().get(`${key}`);
  const owner = findCentre(`${key}`.split('/').at(-2));
  if (!object || (owner && !maySee(user, owner.awc_id))) throw refuse(404, 'The file was not found.');
  return object;
}

const secret = randomBytes(32);
const signatureOf = (key: string) => createHmac('sha256', secret).update(key).digest('hex');

/** An address that lets its holder put and get this one object, without a session. */
export const presignedAddress = (origin: string, key: string) => `${origin}/storage/${key}?signature=${signatureOf(key)}`;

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
  } else if (stored) sendFile(req, res, stored);
  else send(res, 404, 'text/plain', 'There is no such object.');
  return true;
}
