import { encrypt } from '../core/config';
import { queueDistribution, queuedDays } from './cache/distributionQueue';
import { readList, replaceList } from './cache/cacheDatabase';
import { dbase, prepareTables } from './mainDatabase';
import { claimPhone, wipeRecords } from './ownership';

jest.mock('../platform/openSqlite', () => jest.requireActual('./sqliteForTests'));
jest.mock('../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));

const sql = <Row = any>(text: string): Promise<Row[]> => dbase.transaction(statements => statements.all<Row>(text));
const registrations = () => sql('SELECT syncAction FROM add_benificiary');

/** A centre's phone with one registration and one ration day that wait, and things that needn't outlive a session. */
async function phoneOfCentre(awcId: number) {
  await claimPhone(awcId);
  await dbase.transaction(async statements => {
    await statements.run('INSERT INTO vl_awc_awc_user (awc_id, mobile_number, data) VALUES (?, ?, ?)', [awcId, 'x', 'y']);
    await statements.run("INSERT INTO add_benificiary (syncAction, awcId, theData) VALUES ('add', ?, ?)", [awcId, encrypt('{}')]);
    await statements.run("INSERT INTO add_benificiary (syncAction, awcId) VALUES ('3', ?)", [awcId]);
    await statements.run("INSERT INTO forms_beneficiary (type, data) VALUES ('a', 'b')");
  });
  await queueDistribution('pregnant_woman', '2026-07-15', [{ id: 1 }]);
  await replaceList('beneficiaryList_pregnant_woman', [{ id: 1, name: 'Asha' }]);
}

beforeEach(async () => {
  await claimPhone(-1);
  await prepareTables();
  await sql('DELETE FROM vl_awc_awc_user');
});

test('a sign-out that nobody chose keeps what waits, and nothing else, for the next sign-in of the centre', async () => {
  await phoneOfCentre(1001);
  await wipeRecords();

  expect(await registrations()).toEqual([{ syncAction: 'add' }]);
  expect(await sql('SELECT * FROM forms_beneficiary')).toEqual([]);
  expect(await sql('SELECT mobile_number, data FROM vl_awc_awc_user')).toEqual([{ mobile_number: '', data: '' }]);
  expect(await readList('beneficiaryList_pregnant_woman')).toEqual([]);

  await claimPhone(1001);
  expect(await registrations()).toHaveLength(1);
  expect(await queuedDays()).toHaveLength(1);
});

test('another centre that signs in finds nothing of it', async () => {
  await phoneOfCentre(1001);
  await wipeRecords();
  await claimPhone(1002);

  expect(await registrations()).toEqual([]);
  expect(await queuedDays()).toEqual([]);
});
