import dayjs from 'dayjs';
import { onAppEvent } from '../../core/events';
import { network } from '../../core/network';
import { writeSession } from '../../core/session';
import { addWatcher } from '../../core/store/watchers';
import { aWhile } from '../../platform/waitForTests';
import { dbase, prepareTables } from '../mainDatabase';
import { cache, readList, replaceList } from './cacheDatabase';
import { fetchDataRequest } from './dataSlice';
import { queuedDays, queueDistribution, removeQueuedDay, type DistributionType } from './distributionQueue';
import { syncRations } from './sendDistribution';

jest.mock('../../platform/openSqlite', () => require('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const accepted = { error: false, data: { status_code: 200 } };
const refused = { error: true, data: { status_code: 422, message: 'Stock is missing' } };
const unreachable = { error: true, data: { status_code: 899, message: 'Network is not reachable.' } };

const posts = () => postSealed.mock.calls.map(([, body]) => body);
const waiting = async () => (await queuedDays()).map(day => [day.beneficiary_type, day.business_date]);

/** What the distribution screen does when it can't send: the entries into the queue, then the day's record. */
async function save(type: DistributionType, date: string, ...entries: object[]) {
  await queueDistribution(type, date, entries);
  await dbase.transaction(async statements => {
    const values = [dayjs(date).unix(), type, JSON.stringify(entries)];
    await statements.run('DELETE FROM vl_common_table WHERE timeStamp = ? AND customTwo = ?', values.slice(0, 2));
    await statements.run(
      `INSERT INTO vl_common_table (type, customOne, syncAction, timeStamp, customTwo, dataTwo)
         VALUES ('thr_hcm_module', 'dailylist', 0, ?, ?, ?)`,
      values,
    );
  });
}
const records = async () =>
  (
    await dbase.transaction(statements => statements.all<any>('SELECT customTwo, syncAction, issueMsg FROM vl_common_table ORDER BY rowid'))
  ).map(({ customTwo, syncAction, issueMsg }) => [customTwo, Number(syncAction), issueMsg]);

const fetched = jest.fn();
addWatcher({ type: fetchDataRequest.type, mode: 'every', run: async ({ payload }) => fetched(payload.screen) });
const saved = jest.fn();
onAppEvent('saveThrHcmDataEvent', saved);

beforeEach(async () => {
  saved.mockReset();
  fetched.mockReset();
  postSealed.mockReset().mockResolvedValue(accepted);
  network.set(true);
  await writeSession({ awc_id: 12, id: 34, state_id: 5, district_id: 6 } as any);
  await prepareTables();
  await dbase.transaction(statements => statements.run('DELETE FROM vl_common_table'));
  for (const day of await queuedDays()) await removeQueuedDay(day.beneficiary_type, day.business_date);
});

test('each day and category is one post with all its entries, in the fixed order of the categories', async () => {
  await save('pregnant_woman', '2026-05-04', { id: 1 });
  await save('adolescent_girl', '2026-05-05', { id: 2 });
  await save('pregnant_woman', '2026-05-04', { id: 3 }, { id: 1 });
  await save('adolescent_girl', '2026-05-04', { id: 4 });

  await syncRations();

  expect(posts().map(({ beneficiary_type, date, data }) => [beneficiary_type, date, data.map((entry: any) => entry.id)])).toEqual([
    ['adolescent_girl', '2026-05-05', [2]],
    ['adolescent_girl', '2026-05-04', [4]],
    ['pregnant_woman', '2026-05-04', [1, 3, 1]],
  ]);
  expect(posts()[0]).toEqual({
    date: '2026-05-05',
    awc_id: 12,
    aww_id: 34,
    state_id: 5,
    district_id: 6,
    data_entered_date: '2026-05-05',
    data: [{ id: 2 }],
    offline_mode: 1,
    beneficiary_type: 'adolescent_girl',
  });
  expect(await waiting()).toEqual([]);
});

test('a day counts as sent only once the back end has accepted it', async () => {
  await save('children_3y_6y', '2026-05-04', { id: 1 });
  await save('lactating_mother', '2026-05-04', { id: 2 });

  postSealed.mockResolvedValueOnce(refused).mockResolvedValueOnce(unreachable);
  await syncRations();
  expect(await records()).toEqual([
    ['children_3y_6y', 3, 'Stock is missing'],
    ['lactating_mother', 0, 'Network is not reachable.'],
  ]);
  expect(await waiting()).toHaveLength(2);
  expect(saved).not.toHaveBeenCalled();

  await syncRations();
  expect(await records()).toEqual([
    ['children_3y_6y', 2, ''],
    ['lactating_mother', 2, ''],
  ]);
  expect(saved.mock.calls).toEqual([['saved'], ['saved']]);
});

test('days that a full phone cannot take out of the queue are sent once, and leave it later', async () => {
  const isFull = (full: boolean) =>
    Promise.all([dbase, cache].map(file => file.statement(({ run }) => run(`PRAGMA query_only = ${full}`))));
  await save('children_3y_6y', '2026-05-04', { id: 1 });
  await save('lactating_mother', '2026-05-04', { id: 2 });
  await isFull(true);
  await syncRations();
  await syncRations();
  await isFull(false);
  expect(await waiting()).toHaveLength(2);
  await syncRations();
  expect(posts()).toHaveLength(2);
  expect(await waiting()).toEqual([]);
  expect((await records()).map(([, flag]) => flag)).toEqual([2, 2]);
});

test('whose meal was sent is served in the stored list too, though the rest is still being written', async () => {
  const date = dayjs().format('YYYY-MM-DD');
  await replaceList('thrHcmList_pregnant_woman', [{ id: 1, beneficiary_id: 1 }]);
  await save('pregnant_woman', date, { beneficiary_id: 1, data_entered_date: date, hcm_provided: 1 });
  let goOn = () => {};
  postSealed.mockImplementationOnce(async () => {
    void dbase.transaction(() => new Promise<void>(resolve => (goOn = resolve)));
    return accepted;
  });
  const run = syncRations();
  await aWhile(50);
  const [queued, list] = [await waiting(), await readList('thrHcmList_pregnant_woman')];
  goOn();
  await run;
  expect(queued).toEqual([]);
  expect(list).toMatchObject([{ hcm_provided: 1 }]);
});

test('triggers that fire together post a day once', async () => {
  await save('pregnant_woman', '2026-05-04', { id: 1 });
  await Promise.all([syncRations(), syncRations(), syncRations()]);
  expect(posts()).toHaveLength(1);
});

test('a day that found no network is sent again when that returns during the run', async () => {
  await save('pregnant_woman', '2026-05-03', { id: 1 });
  await save('pregnant_woman', '2026-05-04', { id: 2 });
  postSealed.mockResolvedValueOnce(unreachable).mockImplementationOnce(async () => {
    void syncRations();
    return accepted;
  });
  await syncRations();
  expect(posts().map(({ date }) => date)).toEqual(['2026-05-03', '2026-05-04', '2026-05-03']);
  expect(await waiting()).toEqual([]);
});

test('entries saved while their day is under way are sent too, without those that were accepted', async () => {
  await save('pregnant_woman', '2026-05-04', { id: 1 });
  postSealed.mockImplementationOnce(async () => {
    await save('pregnant_woman', '2026-05-04', { id: 2 });
    return accepted;
  });

  await syncRations();

  expect(posts().map(({ data }) => data)).toEqual([[{ id: 1 }], [{ id: 2 }]]);
  expect(await records()).toEqual([['pregnant_woman', 2, '']]);
});

test('a day that is given up while another is on its way is never sent; the reply for that one leaves the entries saved since alone', async () => {
  await save('pregnant_woman', '2026-05-03', { id: 0 });
  await save('pregnant_woman', '2026-05-04', { id: 1 });
  postSealed
    .mockImplementationOnce(async () => {
      await removeQueuedDay('pregnant_woman', '2026-05-03');
      await removeQueuedDay('pregnant_woman', '2026-05-04');
      await save('pregnant_woman', '2026-05-05', { id: 2 });
      return accepted;
    })
    .mockResolvedValue(unreachable);

  await syncRations();

  expect(posts().map(({ date }) => date)).toEqual(['2026-05-03', '2026-05-05']);
  expect(await waiting()).toEqual([['pregnant_woman', '2026-05-05']]);
  // The back end has the first after all, which the list of now doesn't know.
  expect(fetched).toHaveBeenCalledTimes(1);
});

test("nothing is sent offline, nor another centre's days after a new sign-in", async () => {
  await save('adolescent_girl', '2026-05-04', { id: 1 });
  await save('pregnant_woman', '2026-05-04', { id: 2 });
  network.set(false);
  await syncRations();
  expect(posts()).toEqual([]);

  network.set(true);
  postSealed.mockImplementationOnce(async () => {
    await writeSession({ awc_id: 13 } as any);
    return accepted;
  });
  await syncRations();
  expect(posts().map(({ beneficiary_type }) => beneficiary_type)).toEqual(['adolescent_girl']);
});

test('a day that was queued as the app was closed, and whose record is missing, can be seen once it is refused', async () => {
  await queueDistribution('pregnant_woman', '2026-05-04', [{ id: 1 }]);
  postSealed.mockResolvedValue(refused);
  await syncRations();
  expect(await records()).toEqual([['pregnant_woman', 3, 'Stock is missing']]);
});

test('a record whose day was sent before the app was closed is put right by the next run', async () => {
  await save('pregnant_woman', '2026-05-04', { id: 1 });
  await removeQueuedDay('pregnant_woman', '2026-05-04');
  await syncRations();
  expect(await records()).toEqual([['pregnant_woman', 2, '']]);
});
