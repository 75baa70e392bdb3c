import dayjs from 'dayjs';
import { encrypt } from '../../core/config';
import { network } from '../../core/network';
import { writeSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { aWhile } from '../../platform/waitForTests';
import { queuedDays, queueDistribution } from '../cache/distributionQueue';
import { storeChecklist, submittedChanges } from '../day/checklist';
import { storeDayRecord } from '../day/dayRecords';
import { dayKey, today } from '../day/days';
import { dropFacePhoto, queueFacePhoto, saveCentrePhoto } from '../day/photos';
import { noteRations } from '../day/rationRecords';
import { dbase, dropTables, prepareTables } from '../mainDatabase';
import { sendParentRecord } from '../parentRecords';
import { removeRefused } from './cleanUp';
import * as uploads from './dayUploads';
import { fullSync } from './fullSync';
import { countUnsent, type UnsyncedRecordLists } from './unsentRecords';
import { queuedRations } from './waiting';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../core/request', () => ({ Api: jest.requireActual('../../core/config').Api, postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const reply = (status_code: number, message?: string) => ({
  error: status_code !== 200,
  data: { status_code, message },
});
const sent = () => postSealed.mock.calls.map(([, body]) => body);

const rowsOf = (table: string) =>
  dbase.transaction(statements => statements.all<Record<string, any>>(`SELECT * FROM ${table} ORDER BY rowid`));
const run = (sql: string, values: any[] = []) => dbase.transaction(statements => statements.run(sql, values));
const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

const openDay = (date = today()) => storeDayRecord({ awc_id: 12, zovorad_type: 'opened_zovorad', date, awc_opened: 1, atLoading: false });
const activities = () =>
  storeDayRecord({
    awc_id: 12,
    zovorad_type: 'activity',
    date: today(),
    atLoading: false,
    awc_activity_tracking: [{ id: 3, name: 'Songs', activity_performed: 1, activity_id: 3, isSave: true }],
  });
const attendance = () => storeChecklist(today(), () => ({ list: [{ amh_flag: 'A' }], changes: [{ amh_flag: 'A' }] }));
const photo = () => saveCentrePhoto({ awc_id: 12, base64_image: 'JPEG', isApiCall: false } as any);

beforeEach(async () => {
  postSealed.mockReset().mockResolvedValue(reply(200));
  await writeSession({ awc_id: 12, id: 5, status: 'enabled' } as any);
  network.set(true);
  await dropTables();
  await prepareTables();
});

describe('a reply leaves its mark in the row', () => {
  const kinds = {
    activity: [activities, uploads.syncActivities, 'vl_awc_beneficiary', 'sync_status'],
    'open day': [openDay, uploads.syncOpenDay, 'vl_awc_beneficiary', 'sync_status'],
    attendance: [attendance, uploads.syncAttendance, 'daily_checklist', 'isSync'],
    'centre photo': [photo, uploads.syncCentrePhotos, 'vl_common_table', 'syncAction'],
  } as const;

  test.each([
    ['activity', reply(200), 2, 0, ''],
    ['activity', reply(404, 'No such centre'), 2, 0, 'No such centre'],
    ['activity', reply(500, 'Try later'), 0, 500, 'Try later'],
    ['open day', reply(200), 2, 0, ''],
    ['open day', reply(422, 'Already set'), 2, 0, 'Already set'],
    ['open day', reply(404, 'No such centre'), 0, 404, 'No such centre'],
    ['attendance', reply(200), 2, 0, ''],
    ['attendance', reply(404, 'No such centre'), 3, 0, 'No such centre'],
    ['attendance', reply(899, 'Network is not reachable.'), 0, 899, 'Network is not reachable.'],
    ['centre photo', reply(200), 2, 0, ''],
    ['centre photo', reply(404, 'No such centre'), 3, 0, 'No such centre'],
    ['centre photo', reply(500), 0, 500, null],
  ] as const)('%s, %j', async (kind, answer, flag, issueType, message) => {
    const [save, sync, table, column] = kinds[kind];
    await save();
    postSealed.mockResolvedValue(answer);
    await sync();
    const [row] = await rowsOf(table);
    expect([Number(row[column]), Number(row.issue_type), row.issueMsg]).toEqual([flag, issueType, message]);
  });
});

test.each([
  ['accepted', reply(200)],
  ['refused', reply(422)],
])('a face photo is sent until it is %s, and then never again', async (_, answer) => {
  await queueFacePhoto({ beneficiary_id: 7 });
  postSealed.mockResolvedValueOnce(reply(500)).mockResolvedValue(answer);
  await uploads.syncFacePhotos();
  await uploads.syncFacePhotos();
  await uploads.syncFacePhotos();
  expect(sent()).toEqual([{ beneficiary_id: 7 }, { beneficiary_id: 7 }]);
});

/** Its sending is nothing that the worker waits for. */
const proveParent = async (record: object) => {
  const isKept = await sendParentRecord(record);
  await aWhile();
  return isKept;
};

test('what was recorded of somebody before never goes out after the newest record of them', async () => {
  const photo = (beneficiary_id: number, take: number) => ({ beneficiary_id, take });
  postSealed.mockImplementation(async (_, { take }) => reply(take === 1 ? 500 : 200));
  for (const sendsBetween of [false, true]) {
    await queueFacePhoto(photo(7, 1));
    await proveParent(photo(7, 1));
    if (sendsBetween) await fullSync();
    postSealed.mockClear();
    await queueFacePhoto(photo(7, 2));
    await proveParent(photo(7, 2));
    await fullSync();
    expect(sent()).toEqual([photo(7, 2), photo(7, 2)]);
  }

  // Taken with a network, it is posted at once.
  await queueFacePhoto(photo(7, 1));
  await queueFacePhoto(photo(8, 3));
  postSealed.mockClear();
  await Promise.all([uploads.postFacePhoto(photo(7, 4), () => postSealed('', photo(7, 4))), fullSync()]);
  await fullSync();
  expect(sent()).toEqual([photo(7, 4), photo(8, 3)]);

  // Her face was verified while she got her Aadhaar number.
  await queueFacePhoto(photo(7, 1));
  await dropFacePhoto(7);
  postSealed.mockClear();
  await fullSync();
  expect(sent()).toEqual([]);

  // What a full phone can't store is posted at once too.
  await proveParent(photo(7, 1));
  postSealed.mockClear();
  await dbase.statement(statements => statements.run('PRAGMA query_only = 1'));
  expect(await proveParent(photo(7, 2))).toBe(true);
  postSealed.mockResolvedValueOnce(reply(899));
  expect(await proveParent(photo(9, 1))).toBe(false);
  await dbase.statement(statements => statements.run('PRAGMA query_only = 0'));
  await fullSync();
  expect(sent()).toEqual([photo(7, 2), photo(9, 1)]);
});

test("a parent's record without an answer outlives the clean-up, and goes once with the full sync", async () => {
  postSealed.mockResolvedValueOnce(reply(899));
  await proveParent({ beneficiary_id: 7 });
  await run('UPDATE vl_common_table SET timeStamp = 1');
  await fullSync();
  await fullSync();
  expect(sent()).toEqual([{ beneficiary_id: 7 }, { beneficiary_id: 7 }]);
  expect(await rowsOf('vl_common_table')).toEqual([]);
});

test('attempts that are never answered climb the ladder of messages', async () => {
  await openDay();
  const shown: string[] = [];
  for (const stored of [null, 'Unable to sync', 'Fourth Attempt to sync', 'Network is not reachable.', '']) {
    await run('UPDATE vl_awc_beneficiary SET issueMsg = ?', [stored]);
    postSealed.mockImplementationOnce(async () => {
      shown.push((await rowsOf('vl_awc_beneficiary'))[0].issueMsg);
      throw new Error('The app was closed');
    });
    await uploads.syncOpenDay();
  }
  expect(shown).toEqual(['Unable to sync', 'Ready to sync', 'No Response', 'No Response', 'No Response']);
});

test('an open day that its screen posted is not posted again by a sync that comes meanwhile', async () => {
  const direct = uploads.openDayUploads.postDirectly(openDay, () => postSealed('', { reason: 'Meeting' }));
  await Promise.all([direct, uploads.syncOpenDay()]);
  await uploads.syncOpenDay();
  expect(sent()).toEqual([{ reason: 'Meeting' }]);
  expect((await rowsOf('vl_awc_beneficiary'))[0].sync_status).toBe(2);
});

test('an open day whose direct post failed is sent by the next sync', async () => {
  postSealed.mockResolvedValueOnce(reply(899));
  await uploads.openDayUploads.postDirectly(openDay, () => postSealed('', { reason: 'Meeting' }));
  await uploads.syncOpenDay();
  expect(sent()[1]).toMatchObject({ awc_opened: 1, date: today(), aww_id: 5, offline_mode: 1, reason: 'offline' });
});

test.each([-9, 5.5, 9])('attendance and rations of a phone that was %d hours ahead keep their day', async hours => {
  await attendance();
  await queueDistribution('pregnant_woman', today(), [{ beneficiary_id: 1 }]);
  await noteRations('pregnant_woman', [{ beneficiary_id: 1 }], []);
  for (const table of ['daily_checklist', 'vl_common_table']) await run(`UPDATE ${table} SET timeStamp = timeStamp - ?`, [hours * 3600]);
  const [row] = await rowsOf('daily_checklist');
  expect(row.timeStamp).not.toBe(dayKey(today()));

  postSealed.mockResolvedValue(reply(422));
  await fullSync();
  expect(sent().map(({ date, business_date }) => date ?? business_date)).toEqual([today(), today()]);
  expect(await queuedRations()).toMatchObject({ waiting: [], refused: [{ business_date: today() }] });
});

const confirmDay = (day: string) => keyValueStore.setItem('timeStampDate', JSON.stringify({ tDate: `${day} 10:00:00`, data: {} }));

test('sent attendance of earlier days goes once a server has confirmed the day, that of today stays', async () => {
  for (const date of [daysAgo(1), today()]) {
    await storeChecklist(date, () => ({ list: [{}], changes: [{ id: 1 }] }));
  }
  const keptUnder = async (serverDay: string) => {
    await confirmDay(serverDay);
    await uploads.syncAttendance();
    await uploads.syncAttendance();
    return (await rowsOf('daily_checklist')).map(row => row.timeStamp);
  };
  expect(await keptUnder(daysAgo(1))).toHaveLength(2);
  expect(await keptUnder(today())).toEqual([dayKey(today())]);
});

test('the clean-up takes what was sent more than six days ago, and neither families nor what the worker must yet see', async () => {
  network.set(false);
  const flags = { waits: 0, sent: 2, refused: 3 };
  for (const [syncAction, days] of [
    [flags.sent, 6],
    [flags.sent, 7],
    [flags.refused, 7],
    [flags.waits, 7],
  ]) {
    const values = [syncAction, Number(dayKey(daysAgo(days)))];
    await run("INSERT INTO vl_common_table (type, dataOne, syncAction, timeStamp) VALUES ('AWC_PIC', '-', ?, ?)", values);
    await run("INSERT INTO daily_checklist (syncData, isSync, timeStamp) VALUES ('[1]', ?, ?)", values);
    await run('INSERT INTO vl_awc_beneficiary (zovorad_type, sync_status, date) VALUES (?, ?, ?)', ['activity', syncAction, daysAgo(days)]);
  }
  await run("INSERT INTO vl_common_table (type, timeStamp, syncAction) VALUES ('FAMILY_LIST', 1, '')");
  // Under a clock that no server has confirmed, old records may be today's.
  for (const [serverDay, left] of [
    [daysAgo(1), 5],
    [today(), 4],
  ] as const) {
    await confirmDay(serverDay);
    await fullSync();
    expect(await rowsOf('vl_common_table')).toHaveLength(left);
  }
  expect(sent()).toEqual([]);
  const left = async (table: string, flag: string) => (await rowsOf(table)).map(row => row[flag]);
  expect(await left('vl_common_table', 'syncAction')).toEqual(['2', '3', '0', '']);
  expect(await left('daily_checklist', 'isSync')).toEqual(['2', '3', '0']);
  expect(await left('vl_awc_beneficiary', 'sync_status')).toEqual([2, 3, 0]);
});

test('the badge counts every record once that waits or was turned down', async () => {
  await openDay();
  await activities();
  await attendance();
  await photo();
  await noteRations('pregnant_woman', [{ beneficiary_id: 1 }], []);
  await run("INSERT INTO add_benificiary (theData, awcId, syncAction) VALUES (?, 12, '3')", [encrypt('{}')]);
  await run("INSERT INTO vl_common_table SELECT * FROM vl_common_table WHERE type = 'AWC_PIC'");
  await run("UPDATE daily_checklist SET isSync = '3'");

  await countUnsent();

  const { arr, total_count } = appStore.getState().user.totalUnsyncHeaderBadgeCount;
  const [rations, days] = arr as UnsyncedRecordLists;
  expect(total_count).toBe(6);
  expect(rations.current.thr_hcm[0]).toMatchObject({
    date: today(),
    data: [{ beneficiary_id: 1 }],
    beneficiary_type: 'pregnant_woman',
  });
  expect(days.current.open_close[0].data).toBe('1');
});

test('attendance that the worker gave up is no part of what the next save sends along', async () => {
  await attendance();
  await run('UPDATE daily_checklist SET isSync = 3');
  expect(submittedChanges(today())).toHaveLength(1);
  await removeRefused('Attendance/Morning', dayKey(today()));
  expect(submittedChanges(today())).toEqual([]);
  expect(await rowsOf('daily_checklist')).toEqual([]);
});

test("removing refused rations takes their entries out of the queue too, and not another category's of the same second", async () => {
  for (const category of ['pregnant_woman', 'lactating_mother'] as const) {
    await queueDistribution(category, today(), [{ beneficiary_id: 1 }]);
    await noteRations(category, [{ beneficiary_id: 1 }], []);
  }
  await run('UPDATE vl_common_table SET id = 1, syncAction = 3');
  const [{ timeStamp }] = await rowsOf('vl_common_table');
  await removeRefused('THR/HCM', timeStamp, 'lactating_mother');
  expect(await queuedDays()).toMatchObject([{ beneficiary_type: 'pregnant_woman' }]);
  expect(await rowsOf('vl_common_table')).toMatchObject([{ customTwo: 'pregnant_woman' }]);
});

test('what was entered anew since it was refused is not removed', async () => {
  const rations = (id: number) => queueDistribution('adolescent_girl', today(), [{ beneficiary_id: id }]);
  await attendance();
  await rations(1);
  await noteRations('adolescent_girl', [{ beneficiary_id: 1 }], []);
  postSealed.mockResolvedValue(reply(422));
  await fullSync();

  await attendance();
  // Its record is still being written.
  await rations(2);
  await removeRefused('Attendance/Morning', dayKey(today()));
  await removeRefused('THR/HCM', Number(dayKey(today())), 'adolescent_girl');
  expect(await rowsOf('daily_checklist')).toMatchObject([{ isSync: '0', issueMsg: null }]);
  expect(submittedChanges(today())).toHaveLength(1);
  expect((await queuedDays(['adolescent_girl'])).flatMap(({ payload }) => JSON.parse(payload))).toEqual([
    { beneficiary_id: 1 },
    { beneficiary_id: 2 },
  ]);
});
