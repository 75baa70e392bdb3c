/*
 * Runs rows through `withHeldFaces` and `fetchMissing`, and then looks at the rows, the stored
 * vectors and the addresses that were asked for. Only the edges are mocked: the network, the file
 * system and the calls for lists and single records. Joining, queueing and batching are the real
 * code. What one test stores stays for the next, so each works with beneficiary ids of its own.
 */
import { network } from '../core/network';
import { http, type HttpRequest } from '../core/request/http';
import { removeSession, writeSession } from '../core/session';
import { addSlice } from '../core/store/appStore';
import { addWatcher } from '../core/store/watchers';
import { sleep } from '../core/timing';
import { stopDownloads } from '../platform/downloads';
import type { Fetching } from '../platform/files';
import { cache } from '../storage/cache/cacheDatabase';
import { listFromBackEnd } from '../storage/cache/listCalls';
import { askForRationLists, beneficiaryFromBackEnd, showRationList } from '../storage/cache/lists';
import storage from '../storage/feature';
import { isNewFace, storedVector, withHeldFaces } from './faces';
import feature from './feature';
import type { ThrHcmListRecord } from './row';
import { aWhile } from '../platform/waitForTests';

jest.mock('../platform/openSqlite', () => require('../storage/sqliteForTests'));
/**
 * Jest lifts the mocks above the imports and lets their factories use an outer variable only if
 * its name begins with `mock`.
 */
const mockDeleted: string[] = [];
jest.mock('../platform/files', () => ({
  documentsFolder: 'documents/',
  deleteFile: async (uri: string) => void mockDeleted.push(uri),
  // Photos go through the same mocked `http` as vectors, so one list of calls shows both. 200
  // gives a file, another status below 500 a refusal, the rest an outage.
  async fetchFile(_: string, { address: url, signal }: Fetching) {
    const { status } = await require('../core/request/http').http({ url });
    return status === 200 && !signal.aborted ? 'file' : status < 500 ? 'refused' : 'outage';
  },
}));
jest.mock('../core/request/http');
jest.mock('../storage/cache/listCalls', () => ({ beneficiaryFromBackEnd: jest.fn(), listFromBackEnd: jest.fn() }));

const VECTOR = Array<number>(1024).fill(0.5);
const answer = (text: string) => ({ status: 200, body: new TextEncoder().encode(text).buffer });
/**
 * Empties the record as it reads, so each call gives only the addresses since the one before. Some
 * tests call it just for that.
 */
const asked = () =>
  jest
    .mocked(http)
    .mock.calls.splice(0)
    .map(([{ url }]) => url);
const rowOf = (beneficiary_id: number, more = {}) => ({
  beneficiary_id,
  face_verified_at: '2026-06-01 09:00:00',
  beneficiary_vector_data: 'vector',
  beneficiary_profile_photo_data: 'photo',
  ...more,
});

/** The rows once all faces have come. */
async function withFaces(fetched: ThrHcmListRecord[], cached: ThrHcmListRecord[]) {
  const { rows, fetchMissing } = await withHeldFaces(fetched, async () => cached);
  let list: ThrHcmListRecord[] = rows;
  // Maps the list as it stands, not `rows`: the changes may come in several batches, and each must
  // build on the last.
  await fetchMissing(async change => void (list = list.map(change)));
  return list;
}

beforeAll(() => {
  storage.slices.forEach(slice => addSlice(slice));
  storage.watchers.forEach(addWatcher);
  feature.start();
});

// `clearAllMocks` forgets calls but not implementations, so the usual answer is set again here.
// The session is written anew because one test signs out.
beforeEach(async () => {
  jest.clearAllMocks();
  await writeSession({ awc_id: 12, mobile_number: 9000000001 } as any);
  network.set(true);
  jest.mocked(http).mockImplementation(async () => answer(`s:9:"${JSON.stringify(VECTOR)}";`));
});

// A missing old time with a fresh null counts as new, so a face without a time is still fetched
// once; null after null is not. 'soon' is no date and so never equals itself.
test.each([
  [undefined, null, true],
  [null, '2026-06-01 09:00:00', true],
  ['2026-06-01 09:00:00', '2026-06-01T09:00:00', false],
  ['soon', 'soon', true],
  ['2026-06-01 09:00:00', '', false],
  [null, null, false],
  [undefined, undefined, false],
])('after %s the time %s is a new face: %s', (old, fresh, isNew) => expect(isNewFace(old, fresh)).toBe(isNew));

test('a face is fetched once for each verification, and its vector stays out of the row', async () => {
  const nominee = { nominee_face_verified_at: null, nominee_profile_photo_data: 'his photo', nominee_vector_data: 'his vector' };
  const first = await withFaces([rowOf(1, nominee)], []);
  expect(first).toEqual([
    { ...rowOf(1, nominee), id: 1, beneficary_local_path: 'documents/beneficiary_1.jpg', nominee_local_path: 'documents/nominee_1.jpg' },
  ]);
  expect([await storedVector('beneficiary', first[0]), await storedVector('nominee', first[0])]).toEqual([VECTOR, VECTOR]);
  asked();

  // The time is the same, so the moved address alone fetches nothing. This row has no nominee
  // fields, which drops his vector and his path.
  const second = await withFaces([rowOf(1, { beneficiary_vector_data: 'moved' })], first);
  expect(asked()).toEqual([]);
  // The server knows no face of her nominee any more.
  expect([second[0].nominee_local_path, await storedVector('nominee', second[0])]).toEqual(['', null]);

  // A readable but empty vector is kept as it is and read back as `[]`, not as null. The photo has
  // no address this time, so the old path stays.
  jest.mocked(http).mockResolvedValue(answer('[]'));
  const [third] = await withFaces([rowOf(1, { face_verified_at: '2026-07-01 09:00:00', beneficiary_profile_photo_data: '' })], second);
  expect([asked(), third.beneficary_local_path, await storedVector('beneficiary', third)]).toEqual([
    ['vector'],
    'documents/beneficiary_1.jpg',
    [],
  ]);
});

test('what failed is fetched with the next list, and an outdated face is not kept meanwhile', async () => {
  const first = await withFaces([rowOf(2)], []);
  const fresh = [rowOf(2, { face_verified_at: '2026-07-01 09:00:00' })];
  jest
    .mocked(http)
    .mockRejectedValueOnce(new Error())
    .mockResolvedValueOnce({ status: 403, body: new ArrayBuffer(0) });
  const second = await withFaces(fresh, first);
  expect([second[0].beneficary_local_path, await storedVector('beneficiary', second[0])]).toEqual(['', null]);

  // The times are equal now. The faces are due only because the phone holds neither: the path is
  // '' and the outdated vector was dropped.
  const [third] = await withFaces(fresh, second);
  expect([third.beneficary_local_path, await storedVector('beneficiary', third)]).toEqual(['documents/beneficiary_2.jpg', VECTOR]);
});

/**
 * Ten minutes on, past the five for which `withHeldFaces` takes an address to be good, so a 403 no
 * longer counts as a final refusal.
 */
const later = () => jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 600_000);
/**
 * A minute before faces are served. The clock goes back from 10:00, so the address is still good
 * and the hour alone decides.
 */
const tooEarly = () => jest.setSystemTime(new Date(2026, 5, 1, 7, 59));
/**
 * Answers after a minute, but fails a request whose own limit is shorter, once that limit is over.
 */
async function slowLine({ timeoutMs = 60_000 }: HttpRequest) {
  await sleep(Math.min(timeoutMs, 60_000));
  if (timeoutMs < 60_000) throw new Error('Timeout');
}
/**
 * Called during the request, when `withHeldFaces` has already read the table, so the transaction
 * that fails is the one that writes the vector.
 */
const isFull = () => jest.spyOn(cache, 'transaction').mockRejectedValueOnce(new Error('database or disk is full'));
// Both 'kept' and 'refused' count as come. All cases can share row 12: without a cached row its
// faces are due each time.
test.each<[string, boolean, number, ((request: HttpRequest) => unknown) | null]>([
  ['a file that nobody can read', true, 200, null],
  ['a refusal', true, 404, null],
  ['a refusal of an address that may have run out', false, 403, later],
  ['a refusal at an hour when none are served', false, 403, tooEarly],
  ['a minute each on a slow line', true, 200, slowLine],
  ['an outage', false, 502, null],
  ['silence', false, 0, null],
  ['a phone that has no room for it', false, 200, isFull],
])('after %s the faces count as come: %s', async (_, haveCome, status, meanwhile) => {
  jest.useFakeTimers({ now: new Date(2026, 5, 1, 10) });
  const { fetchMissing } = await withHeldFaces([rowOf(12)], async () => []);
  jest.mocked(http).mockImplementation(async request => {
    await meanwhile?.(request);
    if (!status) throw new Error('Network request failed');
    return { ...answer(haveCome ? '<html>' : '[]'), status };
  });
  const end = fetchMissing(async () => undefined);
  // Longer than the slow line's minute, shorter than the two minutes a download may take.
  await jest.advanceTimersByTimeAsync(100_000);
  expect(await end).toBe(haveCome);
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('who has left the register takes her face along; an empty list says nothing of anybody, and another list may have her', async () => {
  const [gone, moved, moving, here] = [21, 22, 24, 23].map(id => rowOf(id));
  // The first question, about 21, fails. Later 22 has a record, while 21 and 24 have none; 24 is
  // spared because she is on the list shown below.
  const ask = jest.mocked(beneficiaryFromBackEnd).mockRejectedValueOnce(new Error());
  ask.mockImplementation(async id => (id === 22 ? { id } : null));
  showRationList('lactating_mother', [moved, moving]);
  const held = () => Promise.all([gone, moved, moving, here].map(async row => !!(await storedVector('beneficiary', row))));
  const list = await withFaces([gone, moved, moving, here], []);
  await withFaces([], list);
  expect(ask).not.toHaveBeenCalled();

  await withFaces([here], list);
  // `fetchMissing` doesn't wait for the register's answers, so the test has to.
  await aWhile();
  expect(await held()).toEqual([true, true, true, true]);
  // Nobody could tell of her, so she is asked for again.
  await withFaces([here], [here]);
  await aWhile();
  expect(await held()).toEqual([false, true, true, true]);
  expect(mockDeleted.filter(uri => /beneficiary_2/.test(uri))).toEqual(['documents/beneficiary_21.jpg']);
});

test('she does so too when the list that lacks her has all its faces', async () => {
  const [gone, here] = [51, 52].map(id => rowOf(id));
  jest.mocked(beneficiaryFromBackEnd).mockResolvedValue(null);
  // The second list has nothing to download, but `fetchMissing` must still be called, as it is
  // what starts the forgetting.
  for (const rows of [[gone, here], [here]]) {
    jest.mocked(listFromBackEnd).mockResolvedValue(rows);
    await askForRationLists({ types: ['pregnant_woman'], refresh: true });
    await aWhile(50);
  }
  expect([!!(await storedVector('beneficiary', gone)), !!(await storedVector('beneficiary', here))]).toEqual([false, true]);
});

test('the rows have the faces that the phone holds before any other has come; of a new nominee there is none of the old one', async () => {
  const his = (time: string) => ({ nominee_face_verified_at: time, nominee_profile_photo_data: 'his', nominee_vector_data: 'his' });
  const held = await withFaces([rowOf(9, his('2026-06-01')), rowOf(10)], []);
  const anothers = rowOf(9, his('2026-07-01'));
  asked();
  let arrive = (_: ReturnType<typeof answer>) => {};
  jest.mocked(http).mockReturnValue(new Promise(resolve => (arrive = resolve)));
  const { rows, fetchMissing } = await withHeldFaces([anothers, rowOf(10), rowOf(11)], async () => held);
  const all = fetchMissing(async () => undefined);
  expect(rows.map(row => [row.beneficary_local_path, row.nominee_local_path])).toEqual([
    ['documents/beneficiary_9.jpg', ''],
    ['documents/beneficiary_10.jpg', ''],
    ['', ''],
  ]);
  // The download hangs, so `storedVector` gives up after its 20 seconds. It finds null, since the
  // old nominee's vector was dropped before the new one came.
  jest.useFakeTimers();
  const hisVector = storedVector('nominee', anothers);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await hisVector).toBeNull();
  jest.useRealTimers();
  // A second list doesn't fetch what is on its way.
  const again = await withHeldFaces([anothers, rowOf(10), rowOf(11)], async () => rows);
  const allAgain = again.fetchMissing(async () => undefined);
  arrive(answer(JSON.stringify(VECTOR)));
  await Promise.all([all, allAgain]);
  // Two each for the new nominee of 9 and for 11; the second list adds none.
  expect(asked()).toHaveLength(4);
});

test.each<[string, number, () => Promise<any>]>([
  ['silence', 13, () => Promise.reject(new Error())],
  ['the refusal of an address that has run out', 14, async () => ({ status: 403 })],
])('lists that have joined the download of the one before try once more by themselves after %s', async (_, id, fail) => {
  let end = (_answer: Promise<any>) => {};
  jest.mocked(http).mockReturnValueOnce(new Promise(resolve => (end = resolve)));
  const open = async () => {
    const { fetchMissing } = await withHeldFaces([rowOf(id, { beneficiary_profile_photo_data: '' })], async () => []);
    // Wrapped in an object: an async function that returned the bare promise would wait for it,
    // and `await open()` would hang before `end` is called.
    return { ends: fetchMissing(async () => undefined) };
  };
  const first = await open();
  later();
  const joined = [await open(), await open()];
  end(fail());
  // The first list has nobody to join and ends without the face. The first that joined begins a
  // second try and the other joins that too, which makes two requests in all.
  expect(await Promise.all([first, ...joined].map(({ ends }) => ends))).toEqual([false, true, true]);
  expect(asked()).toHaveLength(2);
  expect(await storedVector('beneficiary', rowOf(id))).toEqual(VECTOR);
  jest.restoreAllMocks();
});

test('vectors, which a match needs, go before the photos that wait', async () => {
  await withFaces(
    [31, 32, 33, 34].map(id => rowOf(id)),
    [],
  );
  // The first five places go to vector, photo, vector, photo, vector. Of the photo, vector and
  // photo left waiting, the vector overtakes.
  expect(asked().slice(5)).toEqual(['vector', 'photo', 'photo']);
});

test('five downloads run at once, and none is begun or kept after a sign-out', async () => {
  let atOnce = 0;
  jest.mocked(http).mockImplementation(async () => {
    await aWhile(20);
    // Set by the first answer only. By then all that may run at once has begun, and the other
    // seven of the twelve downloads still wait.
    atOnce ||= jest.mocked(http).mock.calls.length;
    await removeSession();
    stopDownloads();
    return answer(JSON.stringify(VECTOR));
  });
  const rows = await withFaces(
    [3, 4, 5, 6, 7, 8].map(id => rowOf(id)),
    [],
  );
  expect([atOnce, asked().length, await storedVector('beneficiary', rowOf(3))]).toEqual([5, 5, null]);
  expect(rows.map(row => row.beneficary_local_path)).toEqual(Array(6).fill(''));
});
