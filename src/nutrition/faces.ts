import dayjs from 'dayjs';
import { isOnline } from '../core/network';
import { isSignedIn, readSession } from '../core/session';
import { fetchVector, readVector } from '../identity';
import type { Statements } from '../platform/database';
import { downloadOnce, type Download } from '../platform/downloads';
import { deleteFile, documentsFolder } from '../platform/files';
import { cache } from '../storage/cache/cacheDatabase';
import type { ThrHcmListRecord } from './row';

// The faces of those who may take a ration, kept on the phone for a match without a network. Photos are files. Vectors
// have a table of their own: inside the rows, every save would write megabytes.

/** Where a row tells of each of its two faces. */
export const FACES = {
  beneficiary: {
    time: 'face_verified_at',
    vector: 'beneficiary_vector_data',
    photo: 'beneficiary_profile_photo_data',
    path: 'beneficary_local_path',
  },
  nominee: {
    time: 'nominee_face_verified_at',
    vector: 'nominee_vector_data',
    photo: 'nominee_profile_photo_data',
    path: 'nominee_local_path',
  },
} as const;
export type Whose = keyof typeof FACES;

/** Names both the vector and the photo's file. A nominee's face carries the beneficiary's id. */
const nameOf = (whose: Whose, row: ThrHcmListRecord) => `${whose}_${Number(row.beneficiary_id)}`;

/** Its name ends like those of the cached lists, with which a sign-out drops it. */
const withVectors = <Result>(work: (statements: Statements) => Promise<Result>) =>
  cache.transaction(async statements => {
    await statements.run('CREATE TABLE IF NOT EXISTS thrHcmFaces_data (name TEXT PRIMARY KEY, vector TEXT)');
    return work(statements);
  });

/** Null when the phone has none; empty when the stored face is corrupted. */
export async function storedVector(whose: Whose, row: ThrHcmListRecord): Promise<number[] | null> {
  const [found] = await withVectors(statements =>
    statements.all<{ vector: string | null }>('SELECT vector FROM thrHcmFaces_data WHERE name = ?', [nameOf(whose, row)]),
  ).catch(() => []);
  return readVector(found?.vector);
}

type Time = string | null | undefined;

/** Whether the server has verified another face since the phone's last list. */
export function isNewFace(old: Time, fresh: Time): boolean {
  if (!fresh) return old === undefined && fresh === null;
  return !old || !dayjs(old).isSame(fresh);
}

const AT_ONCE = 5;
const LIMIT_MS = 20_000;

let running = 0;
const waiting: (() => void)[] = [];

/** What all lists fetch shares five places. Undefined when it failed. */
async function inTurn<Result>(fetchIt: () => Promise<Result>): Promise<Result | undefined> {
  if (running < AT_ONCE) running += 1;
  else await new Promise<void>(start => waiting.push(start));
  try {
    return isOnline() ? await fetchIt() : undefined;
  } catch {
    return undefined;
  } finally {
    const next = waiting.shift();
    if (next) next();
    else running -= 1;
  }
}

/** Completes fetched rows with their faces. Only what is new is downloaded, and what an earlier fetch failed to get. */
export async function withFaces(fetched: ThrHcmListRecord[], cached: ThrHcmListRecord[]): Promise<ThrHcmListRecord[]> {
  const session = await readSession();
  // What arrives after a sign-out must not be left on the phone.
  const isWanted = () => !!session && isSignedIn(session);
  const known = new Map(cached.map(row => [String(row.beneficiary_id), row]));
  const held = await withVectors(statements =>
    statements.all<{ name: string }>('SELECT name FROM thrHcmFaces_data WHERE vector IS NOT NULL'),
  );
  const withVector = new Set(held.map(({ name }) => name));
  const vectors: [name: string, vector: string | null][] = [];

  async function takeVector(name: string, url: string): Promise<void> {
    const vector = await inTurn(() => fetchVector(url, LIMIT_MS, true));
    vectors.push([name, vector ? JSON.stringify(vector) : null]);
  }

  async function fetchPhoto(name: string, address: string): Promise<string> {
    const photo: Download = {
      folder: documentsFolder,
      path: address,
      name: `${name}.jpg`,
      kinds: ['image'],
      replaces: true,
      address,
      limitMs: LIMIT_MS,
    };
    const file = await inTurn(async () => (isWanted() ? downloadOnce(photo) : undefined));
    return file?.type === 'file' ? file.uri : '';
  }

  /** Gives the path of the photo. */
  async function fetchFace(whose: Whose, row: ThrHcmListRecord): Promise<string> {
    const { time, vector, photo, path } = FACES[whose];
    const before = known.get(String(row.beneficiary_id));
    const name = nameOf(whose, row);
    // Somebody else may be her nominee since.
    const isGone = (address: unknown) => whose === 'nominee' && !address;
    if (isGone(row[vector]) && withVector.has(name)) vectors.push([name, null]);
    if (isGone(row[photo]) && before?.[path]) await deleteFile(before[path]).catch(() => undefined);
    const isDue = (address: unknown, isHeld: boolean) => !!address && (isNewFace(before?.[time], row[time]) || (!isHeld && time in row));
    const [kept] = await Promise.all([
      isDue(row[photo], !!before?.[path]) ? fetchPhoto(name, row[photo]!) : isGone(row[photo]) ? '' : (before?.[path] ?? ''),
      isDue(row[vector], withVector.has(name)) && takeVector(name, row[vector]!),
    ]);
    return kept;
  }

  const rows = await Promise.all(
    fetched.map(async row => {
      const [own, nominee] = await Promise.all([fetchFace('beneficiary', row), fetchFace('nominee', row)]);
      return { ...row, id: row.beneficiary_id, beneficary_local_path: own, nominee_local_path: nominee };
    }),
  );
  if (vectors.length > 0 && isWanted()) {
    await withVectors(statements =>
      statements.run('INSERT OR REPLACE INTO thrHcmFaces_data SELECT value ->> 0, value ->> 1 FROM json_each(?)', [
        JSON.stringify(vectors),
      ]),
    );
  }
  return rows;
}
