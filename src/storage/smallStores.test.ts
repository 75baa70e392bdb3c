import dayjs from 'dayjs';
import { writeSession } from '../core/session';
import { forgetSessionValues } from '../core/store/sharedValue';
import { keyValueStore } from '../platform/keyValueStore';
import { getFaceLogData, insertFaceLog, syncFaceMatches } from './faceLog';
import { storedHomeVisits, storeHomeVisits } from './homeVisitLists';
import { noteLoginReport, owesLoginReport } from './lastLogin';
import { dbase, prepareTables } from './mainDatabase';
import { removeOldDays } from './sync/cleanUp';
import { storedTranslations, storeTranslations } from './translations';

jest.mock('../platform/openSqlite', () => require('./sqliteForTests'));
jest.mock('../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../core/request', () => ({
  ...jest.requireActual('../core/request'),
  getOpened: jest.fn(),
  postSealed: jest.fn(),
}));
const { getOpened, postSealed }: Record<string, jest.Mock> = jest.requireMock('../core/request');

const run = (sql: string, values: (string | number)[] = []) => dbase.transaction(statements => statements.run(sql, values));

beforeAll(async () => {
  await writeSession({ awc_id: 12 } as any);
  await keyValueStore.setItem('timeStampDate', JSON.stringify({ tDate: dayjs().format('YYYY-MM-DD'), data: {} }));
  await prepareTables();
});

test('only the languages that are missing are fetched, however many rows the others have', async () => {
  const askedFor = () => getOpened.mock.calls.map(([, { lang }]) => lang);
  getOpened.mockImplementation(async (_, { lang }) =>
    lang === 'hi' ? { error: true, data: { status_code: 500 } } : { error: false, data: { data: { Home: `${lang} home` } } },
  );
  const atStart = storeTranslations();
  // As a sign-in does.
  forgetSessionValues();
  await Promise.all([atStart, storeTranslations()]);
  expect(askedFor()).toHaveLength(22);
  expect(await storedTranslations('ta')).toEqual({ Home: 'ta home' });
  expect(await storedTranslations('hi')).toBeUndefined();

  await run("INSERT INTO vl_translation (language, data) SELECT language, data FROM vl_translation WHERE language = 'ta'");
  getOpened.mockClear();
  await storeTranslations();
  expect(askedFor()).toEqual(['hi']);
});

test('home-visit lists are good for the day on which they were stored', async () => {
  const visits = { due_total_count: 1, data: [{ id: 5 }] };
  const lists = { today: visits, upcoming: visits, late: visits };
  await storeHomeVisits(lists, 'pregnant_woman');
  expect(await storedHomeVisits('pregnant_woman')).toEqual(lists);
  expect(await storedHomeVisits('lactating_mother')).toBeNull();

  await run('UPDATE home_visit_list SET timeStamp = ?', [dayjs().subtract(1, 'day').format('DDMMYYYY')]);
  expect(await storedHomeVisits('pregnant_woman')).toBeNull();
});

test('a login is reported once a day for each worker', async () => {
  await noteLoginReport('2026-05-04', 9876543210);
  expect(await owesLoginReport('2026-05-04', 9876543210)).toBe(false);
  expect(await owesLoginReport('2026-05-05', 9876543210)).toBe(true);
  expect(await owesLoginReport('2026-05-04', 9876543211)).toBe(true);
});

test('a face match is reported once, and goes after the next day', async () => {
  const match = {
    beneficiary_id: 7,
    face_verified_status: true,
    unique_id: '177788990012',
    face_verified_date: '2026-05-04 10:00:00',
    more_info: { phone_number: '9876543210' },
    net_status: 'none',
  };
  await insertFaceLog(match, 'Asha');
  postSealed.mockResolvedValueOnce({ error: true, data: { status_code: 500, message: 'Try later' } });
  await syncFaceMatches();
  expect(await getFaceLogData()).toMatchObject([{ benefName: 'Asha', isSync: '3', issueMsg: 'Try later', logdata: match }]);

  postSealed.mockResolvedValue({ error: false, data: { status_code: 200 } });
  await syncFaceMatches();
  await syncFaceMatches();
  expect(postSealed).toHaveBeenCalledTimes(2);

  const yesterday = dayjs().startOf('day').subtract(1, 'day');
  await run('UPDATE logs SET unq_id = ?', [yesterday.unix()]);
  await removeOldDays();
  expect(await getFaceLogData()).toHaveLength(1);
  await run('UPDATE logs SET unq_id = ?', [yesterday.unix() - 1]);
  await removeOldDays();
  expect(await getFaceLogData()).toEqual([]);
});
