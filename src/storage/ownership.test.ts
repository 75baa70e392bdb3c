import dayjs from 'dayjs';
import { encrypt } from '../core/config';
import { queueDistribution, queuedDays } from './cache/distributionQueue';
import { cache, readList, replaceList } from './cache/cacheDatabase';
import { dbase, prepareTables } from './mainDatabase';
import { claimPhone, prepareTablesFor, wipeRecords } from './ownership';
import { addBeneficiary } from './registrations/queue';

jest.mock('../platform/openSqlite', () => jest.requireActual('./sqliteForTests'));
jest.mock('../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));

const sql = <Row = any>(text: string): Promise<Row[]> => dbase.transaction(statements => statements.all<Row>(text));
const registrations = () => sql('SELECT syncAction FROM add_benificiary');

/** A centre's phone with one registration and one ration day that wait, and things that needn't outlive a session. */
async function phoneOfCentre(awcId: number) {
  await claimPhone(awcId);
  await dbase.transaction(async statements => {
    await statements.run("UPDATE vl_awc_awc_user SET mobile_number = 'x', data = 'y'");
    await statements.run("INSERT INTO add_benificiary (syncAction, awcId, theData) VALUES ('add', ?, ?)", [awcId, encrypt('{}')]);
    await statements.run("INSERT INTO add_benificiary (syncAction, awcId) VALUES ('3', ?)", [awcId]);
    await statements.run("INSERT INTO vl_last_login_flag (date, data) VALUES ('a', 'b')");
  });
  await queueDistribution('pregnant_woman', '2026-07-15', [{ id: 1 }]);
  await replaceList('beneficiaryList_pregnant_woman', [{ id: 1, name: 'Asha' }]);
}

beforeEach(async () => {
  await claimPhone(-1);
  await prepareTables();
  await sql('DELETE FROM vl_awc_awc_user');
});

test('a sign-out that nobody chose keeps what the back end lacks, and nothing else, for the centre’s next sign-in', async () => {
  await phoneOfCentre(1001);
  // A new version of the app has this table still to make, and the phone is full.
  await sql('DROP TABLE logs');
  await wipeRecords();

  expect(await registrations()).toEqual([{ syncAction: 'add' }, { syncAction: '3' }]);
  expect(await sql('SELECT * FROM vl_last_login_flag')).toEqual([]);
  expect(await sql('SELECT mobile_number, data FROM vl_awc_awc_user')).toEqual([{ mobile_number: '', data: '' }]);
  expect(await readList('beneficiaryList_pregnant_woman')).toEqual([]);

  // A supervisor borrows the phone.
  await claimPhone(0);
  await wipeRecords();
  await claimPhone(1001);
  expect(await registrations()).toHaveLength(2);
  expect(await queuedDays()).toHaveLength(1);
});

test('a worker who leaves by choice leaves nothing behind but what still waits', async () => {
  await phoneOfCentre(1001);
  await wipeRecords({ leavesRefused: true });
  expect(await registrations()).toEqual([{ syncAction: 'add' }]);

  await sql('DELETE FROM add_benificiary');
  await sql(
    `INSERT INTO vl_common_table (type, syncAction, customTwo, timeStamp)
       VALUES ('thr_hcm_module', 3, 'pregnant_woman', ${dayjs('2026-07-15').unix()})`,
  );
  await wipeRecords({ leavesRefused: true });
  expect(await registrations()).toEqual([]);
  expect(await queuedDays()).toEqual([]);
});

test('what is saved while the phone is being emptied stays for the next sign-in', async () => {
  await claimPhone(1001);
  const isDone = { value: false };
  const wipe = wipeRecords().then(() => (isDone.value = true));
  let saved = 0;
  while (!isDone.value) {
    saved += 1;
    await queueDistribution('pregnant_woman', `2026-07-${saved}`, [{}]);
    await addBeneficiary({ name: 'Asha' }, 'PregnantWoman');
  }
  await wipe;
  await claimPhone(1001);
  expect(await queuedDays()).toHaveLength(saved);
  // The session is gone first, and the records are the centre's all the same.
  expect(await sql('SELECT 1 FROM add_benificiary WHERE awcId = 1001')).toHaveLength(saved);
});

test('another centre that signs in finds nothing of it but the languages, also when its first try failed', async () => {
  await phoneOfCentre(1001);
  await wipeRecords();
  await sql("INSERT INTO vl_translation (language, data) VALUES ('hi', '')");
  jest.spyOn(cache, 'delete').mockRejectedValueOnce(new Error('database is locked'));
  await expect(claimPhone(1002)).rejects.toThrow('locked');
  await claimPhone(1002);

  expect(await registrations()).toEqual([]);
  expect(await queuedDays()).toEqual([]);
  expect(await sql('SELECT language FROM vl_translation')).toEqual([{ language: 'hi' }]);
});

test('an owner that a full phone could not note at the sign-in is noted with the tables', async () => {
  await prepareTablesFor(1001);
  await queueDistribution('pregnant_woman', '2026-07-15', [{ id: 1 }]);
  await claimPhone(1002);
  expect(await queuedDays()).toEqual([]);
});
