/*
 * Puts records into fresh tables and checks whether `somethingWaits` would hold up a sign-out. The
 * table of cases covers one stored row at a time. The last test follows a queued ration day
 * through a change of centre and a refusal, then takes away the tables and the session.
 */
import dayjs from 'dayjs';
import { encrypt } from '../../core/config';
import { removeSession, writeSession } from '../../core/session';
import { queueDistribution, removeQueuedDay } from '../cache/distributionQueue';
import { dbase, dropTables, prepareTables } from '../mainDatabase';
import { somethingWaits } from './waiting';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));

const run = (sql: string) => dbase.transaction(statements => statements.run(sql));
/**
 * `rest` is raw SQL for the last three columns: '0, 422, NULL' sets `syncAction` to 0,
 * `issue_type` to 422 and `customThree` to NULL.
 */
const common = (type: string, rest: string) =>
  `INSERT INTO vl_common_table (type, dataOne, syncAction, issue_type, customThree) VALUES ('${type}', '-', ${rest})`;
const day = (type: string, flag: number, data: string) =>
  `INSERT INTO vl_awc_beneficiary (zovorad_type, sync_status, data) VALUES ('${type}', ${flag}, '${encrypt(data)}')`;

beforeEach(async () => {
  await writeSession({ awc_id: 12 } as any);
  // The cases write to several tables, and a row left by one would make the next seem to wait.
  await dropTables();
  await prepareTables();
});

// Waiting and refused cases differ in the mark alone: 0 against 3 for an open day, 'add' against
// '3' for a registration, no `issue_type` against 422 for a ration photo.
test.each([
  ['nothing', 'SELECT 1', false],
  ['activities', day('activity', 0, '[1]'), true],
  ['activities without content', day('activity', 0, ''), false],
  ['an open day', day('opened_zovorad', 0, '1'), true],
  ['a refused open day', day('opened_zovorad', 3, '1'), false],
  ['attendance', "INSERT INTO daily_checklist (isSync, syncData) VALUES ('0', '[1]')", true],
  ['attendance without a change', "INSERT INTO daily_checklist (isSync, syncData) VALUES ('0', '[]')", false],
  ['a registration', "INSERT INTO add_benificiary (syncAction, awcId) VALUES ('add', 12)", true],
  ['a refused registration', "INSERT INTO add_benificiary (syncAction, awcId) VALUES ('3', 12)", false],
  ['a ration photo', common('THR_HCM_IMAGE', '0, NULL, NULL'), true],
  ['a refused ration photo', common('THR_HCM_IMAGE', '0, 422, NULL'), false],
  ['a family', common('FAMILY_LIST', "'hm', NULL, NULL"), true],
  ['a new member after a refused deletion', common('FAMILY_LIST', "'m', NULL, '{}'"), true],
  ['a refused family', common('FAMILY_LIST', "'h', 422, NULL"), false],
])('waiting: %s', async (_, sql, waits) => {
  await run(sql);
  expect(await somethingWaits()).toBe(waits);
});

test('a queued ration day waits until it was refused; what cannot be read waits; nobody has nothing to lose', async () => {
  await queueDistribution('pregnant_woman', '2026-07-15', [{}]);
  expect(await somethingWaits()).toBe(true);
  // A supervisor has borrowed the phone who is a worker at centre 12.
  await run('INSERT INTO vl_awc_awc_user (awc_id) VALUES (13)');
  // The day is still queued, but the session's centre 12 isn't the 13 stored here, so its records
  // don't count.
  expect(await somethingWaits()).toBe(false);
  await run('UPDATE vl_awc_awc_user SET awc_id = 12');
  await run(
    `INSERT INTO vl_common_table (type, syncAction, customTwo, timeStamp)
       VALUES ('thr_hcm_module', 3, 'pregnant_woman', ${dayjs('2026-07-15').unix()})`,
  );
  // The inserted record has the day's group and date and `syncAction` 3, which moves the day from
  // waiting to refused.
  expect(await somethingWaits()).toBe(false);
  // With the day gone, only the failing read can make the next answer true.
  await removeQueuedDay('pregnant_woman', '2026-07-15');

  await dropTables();
  expect(await somethingWaits()).toBe(true);
  await removeSession();
  // Without a session the answer is settled before any table is read, so the dropped tables no
  // longer matter.
  expect(await somethingWaits()).toBe(false);
});
