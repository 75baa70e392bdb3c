import dayjs from 'dayjs';
import { writeSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { keyValueStore } from '../../platform/keyValueStore';
import { dbase, dropTables, prepareTables } from '../mainDatabase';
import { renewActivities } from './activities';
import { refreshChecklistAfterSave, refreshChecklistAtSignIn, storeChecklist, storedChecklist } from './checklist';
import { repeatActivities, storedActivities, storeDayRecord } from './dayRecords';
import { today } from './days';
import { askOpenState } from './openState';
import { centrePhotoOfToday, saveCentrePhoto } from './photos';
import { defaultStockSettings, getStockSettings } from './stockSettings';
import { openStateToday, receivedToday, summaryOfChecklist } from './summaries';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const answer = (data: unknown) => ({ error: false, data: { status_code: 200, data } });
const noAnswer = { error: true, data: { status_code: 899, message: 'Network is not reachable.' } };

beforeEach(async () => {
  postSealed.mockReset();
  await keyValueStore.clear();
  await writeSession({ awc_id: 12, id: 5, state_id: 8 } as any);
  await dropTables();
  await prepareTables();
});
afterEach(() => jest.useRealTimers());

describe('the day’s list', () => {
  const listed = async () => (await storedChecklist(today()))?.list;
  const fromBackEnd = [{ id: 1, amh_flag: 'H' }];
  const ticked = [{ id: 1, amh_flag: 'AH' }];
  const setFlag = (flag: number) => dbase.transaction(statements => statements.run('UPDATE daily_checklist SET isSync = ?', [flag]));

  test.each([refreshChecklistAfterSave, refreshChecklistAtSignIn])('a failed refresh changes nothing', async refresh => {
    postSealed.mockResolvedValueOnce(answer(fromBackEnd));
    await refresh();
    postSealed.mockResolvedValueOnce(noAnswer);
    expect(await refresh()).toBe(false);
    expect(await listed()).toEqual(fromBackEnd);
  });

  test('before its first refresh the phone holds no list, and a failed one makes none', async () => {
    postSealed.mockResolvedValueOnce(noAnswer);
    await refreshChecklistAtSignIn();
    expect(await storedChecklist(today())).toBeNull();
  });

  test.each([
    ['waits', 0, ticked],
    ['was turned down', 3, ticked],
    ['was sent before', 2, fromBackEnd],
  ])('a refresh of a day that %s', async (_, flag, expected) => {
    await storeChecklist(today(), () => ({ list: ticked, changes: ticked }));
    await setFlag(flag);
    postSealed.mockResolvedValueOnce(answer(fromBackEnd));
    await refreshChecklistAfterSave();
    expect(await listed()).toEqual(expected);
  });

  test.each([
    ['changed', () => storeChecklist(today(), () => ({ list: ticked, changes: [] }))],
    ['sent', () => setFlag(2)],
  ])('what was %s since the question went out outlives the answer', async (_, meanwhile) => {
    await storeChecklist(today(), () => ({ list: ticked, changes: ticked }));
    postSealed.mockImplementationOnce(async () => {
      await meanwhile();
      return answer(fromBackEnd);
    });
    await refreshChecklistAfterSave();
    expect(await listed()).toEqual(ticked);
  });

  test.each([
    ['in their order', [0, 1]],
    ['the other way round', [1, 0]],
  ])('of two answers that come %s the later question’s holds', async (_, order) => {
    const answers: (() => void)[] = [];
    for (const list of [fromBackEnd, []]) {
      postSealed.mockImplementationOnce(() => new Promise(resolve => answers.push(() => resolve(answer(list)))));
    }
    const asked = [refreshChecklistAfterSave(), refreshChecklistAfterSave()];
    while (answers.length < 2) await new Promise(setImmediate);
    for (const one of order) {
      answers[one]();
      await asked[one];
    }
    expect(await listed()).toEqual([]);
  });

  test('a day without a change never waits to be sent', async () => {
    await storeChecklist(today(), () => ({ list: ticked, changes: [] }));
    const rows = await dbase.transaction(statements => statements.all('SELECT isSync FROM daily_checklist'));
    expect(rows).toEqual([{ isSync: '1' }]);
  });

  test('a new day starts from the centre’s latest list', async () => {
    postSealed.mockResolvedValueOnce(answer(fromBackEnd));
    await refreshChecklistAfterSave();
    const tomorrow = dayjs().add(1, 'day').format('YYYY-MM-DD');
    expect(await storedChecklist(tomorrow)).toEqual({ list: fromBackEnd, changes: [], isOfDay: false });
  });
});

describe('the day’s records', () => {
  const open = (awc_opened: number, atLoading: boolean) =>
    storeDayRecord({ awc_id: 12, zovorad_type: 'opened_zovorad', date: today(), awc_opened, atLoading });

  test('the worker’s entry replaces what was loaded, and no load replaces it while it waits', async () => {
    await open(0, true);
    await open(1, false);
    await open(0, true);
    expect(await openStateToday()).toEqual({ isSet: true, openClose: 1 });
  });

  test('what was entered and sent since the question went out outlives the answer', async () => {
    const submitted = { id: 3, name: 'Songs', activity_performed: 1, activity_id: 3, isSave: true } as const;
    const answers = [answer({ awc_opened: 0 }), answer([{ id: 3, name: 'Songs', awc_activity_tracking: [{}] }])];
    postSealed.mockImplementation(async () => {
      const day = { awc_id: 12, date: today(), atLoading: false };
      await storeDayRecord({ ...day, zovorad_type: 'activity', awc_activity_tracking: [submitted] });
      await open(1, false);
      await dbase.transaction(statements => statements.run('UPDATE vl_awc_beneficiary SET sync_status = 2'));
      return answers.shift();
    });
    await askOpenState();
    expect(await openStateToday()).toEqual({ isSet: true, openClose: 1 });
    await renewActivities();
    expect((await storedActivities(12, today()))?.[0].awc_activity_tracking[0].activity_performed).toBe(1);
  });

  test('an upload prepares the next three days, also over the turn of the year', async () => {
    jest.useFakeTimers({ now: new Date(2026, 11, 31, 10), doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
    await repeatActivities(12, [{ id: 3, name: 'Songs', activity_performed: 1, activity_id: 3, isSave: true }]);
    const stored = await storedActivities(12, '2027-01-03');
    expect(stored?.[0].awc_activity_tracking[0]).toMatchObject({ name: 'Songs', activity_performed: 0 });
    expect(await storedActivities(12, '2027-01-04')).toBeNull();
  });

  test.each([
    ['the back end says open', null, answer({ awc_opened: '1' }), 1],
    ['the back end says nothing yet', null, answer({}), null],
    ['nobody answers', null, noAnswer, null],
    ['a known day gets an empty answer', 0, answer({ awc_opened: null }), 0],
    ['a known day gets no answer', 1, noAnswer, 1],
    ['a known day is told otherwise', 0, answer({ awc_opened: 1 }), 1],
  ])('%s', async (_, known, response, expected) => {
    if (known !== null) {
      await keyValueStore.setItem('AWCOpenCloseData', JSON.stringify({ openClose: known, date: today() }));
    }
    postSealed.mockResolvedValueOnce(response);
    const { success } = await askOpenState();
    expect(success).toBe(!response.error);
    expect(JSON.parse((await keyValueStore.getItem('AWCOpenCloseData'))!)).toEqual({ openClose: expected, date: today() });
  });

  test('a choice that waits to be sent wins over any answer', async () => {
    await open(1, false);
    postSealed.mockResolvedValueOnce(answer({ awc_opened: 0 }));
    expect((await askOpenState()).data.awc_opened).toBe(1);
    expect(await openStateToday()).toEqual({ isSet: true, openClose: 1 });
  });
});

test('a second photo of the centre takes the place of the first and waits again', async () => {
  const photo = { base64_image: 'first', isApiCall: true } as Parameters<typeof saveCentrePhoto>[0];
  await saveCentrePhoto(photo);
  await saveCentrePhoto({ ...photo, base64_image: 'second', isApiCall: false });
  expect((await centrePhotoOfToday())?.base64_image).toBe('second');
  const rows = await dbase.transaction(statements => statements.all('SELECT syncAction FROM vl_common_table'));
  expect(rows).toEqual([{ syncAction: '0' }]);
});

test('shares of a day: texts with two decimals, and whole numbers for the snack among those who accept it', () => {
  const list = [
    { amh_flag: 'AMH', accept_nutrition: 1 },
    { amh_flag: 'AM', accept_nutrition: '1' },
    { amh_flag: 'M', accept_nutrition: 0 },
    { accept_nutrition: 1 },
  ];
  expect(summaryOfChecklist(list)).toMatchObject({
    totalData: 4,
    attendance: { total: 2, percentage: '50.00' },
    hcm: { total: 1, percentage: '25.00' },
    ms: { total: 2, percentage: 66, filteredMStotal: 3 },
  });
  expect(summaryOfChecklist([{ amh_flag: 'M', accept_nutrition: 0 }]).ms.percentage).toBe(0);
});

test('a day without a list and one with an empty list are told apart', async () => {
  expect(await receivedToday()).toMatchObject({ message: 'awaiting data from master list', attendance: { percentage: 0 } });
  await storeChecklist(today(), () => ({ list: [], changes: [] }));
  expect(await receivedToday()).toMatchObject({ message: 'No AMH data found' });
});

test('without an answer the state’s own quantities stay, and the built-in ones only stand in', async () => {
  const setting = () => appStore.getState().user;
  postSealed.mockResolvedValue(noAnswer);
  await getStockSettings();
  expect(setting()).toMatchObject({ stockSetting: defaultStockSettings(8), isDefaultStockSetting: true });

  const ofState = { stock_setting_masterCount: [{ beneficiary_category: 'pregnant_woman', hcm_qty_per_day: 125 }] };
  postSealed.mockResolvedValueOnce(answer(ofState));
  await getStockSettings();
  await getStockSettings();
  expect(setting()).toMatchObject({ stockSetting: ofState, isDefaultStockSetting: false });
});
