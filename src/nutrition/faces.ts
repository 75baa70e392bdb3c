import dayjs from 'dayjs';
import { isSignedIn, readSession } from '../core/session';
import { sessionValue } from '../core/store/sharedValue';
import { fetchVector, readVector } from '../identity';
import { limited } from '../core/timing';
import type { Statements } from '../platform/database';
import { downloadOnce, type Download } from '../platform/downloads';
import { deleteFile, documentsFolder } from '../platform/files';
import { cache } from '../storage/cache/cacheDatabase';
import { DISTRIBUTION_TYPES } from '../storage/cache/distributionQueue';
import { beneficiaryFromBackEnd, rationListOf } from '../storage/cache/lists';
import {
  fetchesUnderWay,
  fetchOnce,
  inBatches,
  refusalOf,
  whenPlaceIsFree,
  type End,
  type FaceKind,
  type Fetch,
  type Time,
} from './faceFetches';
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
const WHOSE = Object.keys(FACES) as Whose[];

/** Names both the vector and the photo's file. A nominee's face carries the beneficiary's id. */
const nameOf = (whose: Whose, row: ThrHcmListRecord) => `${whose}_${Number(row.beneficiary_id)}`;
const photoOf = (name: string) => `${documentsFolder}${name}.jpg`;

/** Its name ends like those of the cached lists, with which a sign-out drops it. */
const withVectors = <Result>(work: (statements: Statements) => Promise<Result>) =>
  cache.transaction(async statements => {
    await statements.run('CREATE TABLE IF NOT EXISTS thrHcmFaces_data (name TEXT PRIMARY KEY, vector TEXT)');
    return work(statements);
  });

/** The worker waits for it, camera in hand. */
const LONGEST_WAIT_MS = 20_000;

/** Null when the phone has none; empty when the stored face is corrupted. One that is on its way is waited for. */
export async function storedVector(whose: Whose, row: ThrHcmListRecord): Promise<number[] | null> {
  await limited(fetchesUnderWay().get(`${nameOf(whose, row)} vector`)?.work ?? Promise.resolve(undefined), LONGEST_WAIT_MS);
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

const keepVectors = (vectors: [name: string, vector: string | null][]) =>
  withVectors(statements =>
    statements.run('INSERT OR REPLACE INTO thrHcmFaces_data SELECT value ->> 0, value ->> 1 FROM json_each(?)', [JSON.stringify(vectors)]),
  );

/** Who has left a ration list. */
const leavers = sessionValue<number[]>([]);

const isOnList = (id: number) => DISTRIBUTION_TYPES.some(type => rationListOf(type)?.some(row => Number(row.beneficiary_id) === id));

/** She may be on another list by now, or between two of them: only the register's word takes her face off the phone. */
async function forgetLeavers(): Promise<void> {
  const asked = leavers.get();
  leavers.set([]);
  for (const beneficiary_id of asked) {
    const record = await beneficiaryFromBackEnd(beneficiary_id, { inBackground: true }).catch(() => undefined);
    // A back end that is at work on her may have lost her for a moment only.
    const isUnsure = record === undefined || (record === null && isOnList(beneficiary_id));
    if (isUnsure) leavers.set([...leavers.get(), beneficiary_id]);
    if (isUnsure || record) continue;
    const names = WHOSE.map(whose => nameOf(whose, { beneficiary_id }));
    await Promise.allSettled([keepVectors(names.map(name => [name, null])), ...names.map(name => deleteFile(photoOf(name)))]);
  }
}

type Change = (row: ThrHcmListRecord) => ThrHcmListRecord;
/** Writes into the rows as they stand by now. */
type Lay = (change: Change) => Promise<void>;

const ADDRESS_GOOD_MS = 300_000;

/** Nobody waits for a download, and one that is cut short on a slow line would begin anew with each list. */
const DOWNLOAD_MS = 120_000;

/**
 * Gives fetched rows the faces that the phone has. The others follow with `fetchMissing`: only what is new is downloaded, and
 * what an earlier fetch failed to get. An outdated face isn't kept meanwhile.
 */
export async function withHeldFaces(fetched: ThrHcmListRecord[], readCached: () => Promise<ThrHcmListRecord[]>) {
  const goodUntil = Date.now() + ADDRESS_GOOD_MS;
  const session = await readSession();
  // What arrives after a sign-out must not be left on the phone.
  const isWanted = () => !!session && isSignedIn(session);
  const fetchIfWanted = <Result>(kind: FaceKind, fetchIt: () => Promise<Result>) =>
    whenPlaceIsFree(kind, async () => (isWanted() ? fetchIt() : undefined));
  const arriving = fetchesUnderWay();
  const cached = await readCached();
  const known = new Map(cached.map(row => [String(row.beneficiary_id), row]));
  const held = await withVectors(statements =>
    statements.all<{ name: string }>('SELECT name FROM thrHcmFaces_data WHERE vector IS NOT NULL'),
  );
  const withVector = new Set(held.map(({ name }) => name));
  const dropped: string[] = [];
  const missing: ((lay: Lay) => Promise<End>)[] = [];
  const keepVector = inBatches(keepVectors);

  const fetchVectorOf = (name: string, time: Time, address: string) =>
    fetchOnce(`${name} vector`, { time, source: { address, goodUntil } }, arriving, async (mine, isLatest) => {
      const vector = await fetchIfWanted('vector', async () => {
        const { source } = mine;
        return (await fetchVector(source.address, DOWNLOAD_MS, true)) ?? refusalOf(source);
      });
      if (vector === 'refused') return vector;
      if (typeof vector !== 'object' || !isLatest() || !isWanted()) return undefined;
      await keepVector([name, JSON.stringify(vector)]);
      return 'kept';
    });

  const fetchPhoto = (name: string, time: Time, path: string, layPath: () => Promise<void>) => {
    const photo: Omit<Download, 'address'> = {
      folder: documentsFolder,
      path,
      name: `${name}.jpg`,
      kinds: ['image'],
      replaces: true,
      limitMs: DOWNLOAD_MS,
    };
    const fetchIt = (mine: Fetch) =>
      fetchIfWanted('photo', async () => {
        const { source } = mine;
        const { type } = await downloadOnce({ ...photo, address: source.address });
        if (type === 'refused') return refusalOf(source);
        return type === 'file' && isWanted() ? 'kept' : undefined;
      });
    return fetchOnce(`${name} photo`, { time, source: { address: path, goodUntil } }, arriving, fetchIt, layPath);
  };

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
    // Who is new on this list may come from another one, with a face that still holds.
    const isOutdated = isVectorDue && (!!before || whose === 'nominee');
    if (withVector.has(name) && (isOutdated || isGone(vector))) dropped.push(name);
    if (isVectorDue) missing.push(() => fetchVectorOf(name, time, vector!));

    if (isGone(photo) && path) void deleteFile(path).catch(() => undefined);
    if (!isDue(photo, !!path)) return isGone(photo) ? '' : path;
    const isHers: (one: ThrHcmListRecord) => boolean = one => one.beneficiary_id === row.beneficiary_id && one[fields.time] === time;
    missing.push(lay => fetchPhoto(name, time, photo!, () => lay(one => (isHers(one) ? { ...one, [fields.path]: photoOf(name) } : one))));
    return '';
  }

  const rows = fetched.map(row => ({
    ...row,
    id: row.beneficiary_id,
    beneficary_local_path: faceOf('beneficiary', row),
    nominee_local_path: faceOf('nominee', row),
  }));
  if (dropped.length > 0 && isWanted()) await keepVectors(dropped.map(name => [name, null]));

  // An empty list may be the server's fault, and is nobody's leave.
  if (fetched.length > 0) {
    const here = new Set(fetched.map(row => Number(row.beneficiary_id)));
    leavers.set([...leavers.get(), ...cached.map(row => Number(row.beneficiary_id))].filter(id => !here.has(id)));
  }

  return {
    rows,
    isWhole: missing.length === 0,
    /** Tells whether all have come. */
    async fetchMissing(lay: Lay): Promise<boolean> {
      void forgetLeavers();
      const layInBatches = inBatches<Change>(changes => lay(row => changes.reduce((one, change) => change(one), row)));
      const ends = await Promise.all(missing.map(fetchIt => fetchIt(layInBatches).catch(() => undefined)));
      return !ends.includes(undefined);
    },
  };
}
