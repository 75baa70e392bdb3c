import dayjs from 'dayjs';
import { isOnline } from '../core/network';
import { isSignedIn, readSession } from '../core/session';
import { fetchVector, readVector } from '../identity';
import { limited } from '../core/timing';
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

type Time = string | null | undefined;

const LIMIT_MS = 20_000;

/** The faces that are on their way: the file's or vector's name, and the verification that it belongs to. */
const underWay = new Map<string, { time: Time; work: Promise<void> }>();

/** Null when the phone has none; empty when the stored face is corrupted. One that is on its way is waited for. */
export async function storedVector(whose: Whose, row: ThrHcmListRecord): Promise<number[] | null> {
  await limited(underWay.get(`${nameOf(whose, row)} vector`)?.work ?? Promise.resolve(), LIMIT_MS);
  const [found] = await withVectors(statements =>
    statements.all<{ vector: string | null }>('SELECT vector FROM thrHcmFaces_data WHERE name = ?', [nameOf(whose, row)]),
  ).catch(() => []);
  return readVector(found?.vector);
}

/** Whether the server has verified another face since the phone's last list. */
export function isNewFace(old: Time, fresh: Time): boolean {
  if (!fresh) return old === undefined && fresh === null;
  return !old || !dayjs(old).isSame(fresh);
}

const AT_ONCE = 5;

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

type Change = (row: ThrHcmListRecord) => ThrHcmListRecord;
/** Writes into the rows as they stand by now. */
type Lay = (change: Change) => Promise<void>;

/** Another face of the same name comes after the one before. */
function fetchOnce(key: string, time: Time, fetchIt: (isLatest: () => boolean) => Promise<void>): Promise<void> {
  const before = underWay.get(key);
  if (before && before.time === time) return before.work;
  const mine = { time, work: Promise.resolve() };
  underWay.set(key, mine);
  const isLatest = () => underWay.get(key) === mine;
  mine.work = (before?.work ?? Promise.resolve())
    .then(() => fetchIt(isLatest))
    .catch(() => undefined)
    .finally(() => isLatest() && underWay.delete(key));
  return mine.work;
}

/** What comes while one write runs goes together into the next. */
function inBatches<Item>(write: (items: Item[]) => Promise<unknown>) {
  const waiting: Item[] = [];
  let writing: Promise<void> | undefined;
  const writeAll = async () => {
    while (waiting.length > 0) await write(waiting.splice(0)).catch(() => undefined);
    writing = undefined;
  };
  return (item: Item): Promise<void> => {
    waiting.push(item);
    return (writing ??= Promise.resolve().then(writeAll));
  };
}

const keepVectors = (vectors: [name: string, vector: string | null][]) =>
  withVectors(statements =>
    statements.run('INSERT OR REPLACE INTO thrHcmFaces_data SELECT value ->> 0, value ->> 1 FROM json_each(?)', [JSON.stringify(vectors)]),
  );

/**
 * Gives fetched rows the faces that the phone has. The others follow with `fetchMissing`: only what is new is downloaded,
 * and what an earlier fetch failed to get. An outdated face isn't kept meanwhile.
 */
export async function withHeldFaces(fetched: ThrHcmListRecord[], cached: ThrHcmListRecord[]) {
  const session = await readSession();
  // What arrives after a sign-out must not be left on the phone.
  const isWanted = () => !!session && isSignedIn(session);
  const known = new Map(cached.map(row => [String(row.beneficiary_id), row]));
  const held = await withVectors(statements =>
    statements.all<{ name: string }>('SELECT name FROM thrHcmFaces_data WHERE vector IS NOT NULL'),
  );
  const withVector = new Set(held.map(({ name }) => name));
  const dropped: string[] = [];
  const missing: ((lay: Lay) => Promise<void>)[] = [];
  const keepVector = inBatches(keepVectors);

  async function fetchVectorOf(name: string, time: Time, url: string): Promise<void> {
    await fetchOnce(`${name} vector`, time, async isLatest => {
      const vector = await inTurn(() => fetchVector(url, LIMIT_MS, true));
      if (vector && isLatest() && isWanted()) await keepVector([name, JSON.stringify(vector)]);
    });
  }

  async function fetchPhoto(name: string, time: Time, address: string, keep: (path: string) => Promise<void>): Promise<void> {
    await fetchOnce(`${name} photo`, time, async () => {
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
      if (file?.type === 'file' && isWanted()) await keep(file.uri);
    });
  }

  /** Gives the path of the photo, while the phone has it. */
  function faceOf(whose: Whose, row: ThrHcmListRecord): string {
    const fields = FACES[whose];
    const { [fields.vector]: vector, [fields.photo]: photo, [fields.time]: time } = row;
    const before = known.get(String(row.beneficiary_id));
    const name = nameOf(whose, row);
    const path = before?.[fields.path] ?? '';
    // Somebody else may be her nominee since.
    const isGone = (address: unknown) => whose === 'nominee' && !address;
    const isDue = (address: unknown, isHeld: boolean) =>
      !!address && (isNewFace(before?.[fields.time], time) || (!isHeld && fields.time in row));

    const isVectorDue = isDue(vector, withVector.has(name));
    if (withVector.has(name) && (isVectorDue || isGone(vector))) dropped.push(name);
    if (isVectorDue) missing.push(() => fetchVectorOf(name, time, vector!));

    if (isGone(photo) && path) void deleteFile(path).catch(() => undefined);
    if (!isDue(photo, !!path)) return isGone(photo) ? '' : path;
    const isHers: (one: ThrHcmListRecord) => boolean = one => one.beneficiary_id === row.beneficiary_id && one[fields.time] === time;
    missing.push(lay => fetchPhoto(name, time, photo!, uri => lay(one => (isHers(one) ? { ...one, [fields.path]: uri } : one))));
    return '';
  }

  const rows = fetched.map(row => ({
    ...row,
    id: row.beneficiary_id,
    beneficary_local_path: faceOf('beneficiary', row),
    nominee_local_path: faceOf('nominee', row),
  }));
  if (dropped.length > 0 && isWanted()) await keepVectors(dropped.map(name => [name, null]));

  return {
    rows,
    async fetchMissing(lay: Lay): Promise<void> {
      const layInBatches = inBatches<Change>(changes => lay(row => changes.reduce((one, change) => change(one), row)));
      await Promise.all(missing.map(fetchIt => fetchIt(layInBatches)));
    },
  };
}
