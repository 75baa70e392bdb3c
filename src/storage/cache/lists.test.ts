import dayjs from 'dayjs';
import { network } from '../../core/network';
import { Api, correctInTurn } from '../../core/request';
import { removeSession, writeSession } from '../../core/session';
import { onSignOut, resetUser } from '../../core/signOut';
import { addSlice, appStore } from '../../core/store/appStore';
import { addWatcher } from '../../core/store/watchers';
import { keyValueStore } from '../../platform/keyValueStore';
import { storedChecklist } from '../day/checklist';
import { noteRations } from '../day/rationRecords';
import feature from '../feature';
import { dbase, dropTables, prepareTables } from '../mainDatabase';
import { cache, readList, replaceList, type ListRecord } from './cacheDatabase';
import { clearListCache, fetchDataRequest, updateDataRequest, type FetchRequest, type UpdateRequest } from './dataSlice';
import { queueDistribution, removeQueuedDay, type DistributionType } from './distributionQueue';
import {
  addRecord,
  askForDailyStatus,
  askForList,
  askForRationLists,
  dropDailyStatus,
  keepSentEntries,
  listOf,
  refreshPerson,
  rationListOf,
  recordOf,
  removeRecord,
  renewCategory,
  renewRationList,
  showSavedEntries,
} from './lists';
import { restoreLists } from './lastRun';
import { forgetLists } from './listState';
import { setFaceKeeper } from './listWatchers';
import { savePerson } from './savePerson';
import { syncRations } from './sendDistribution';
import { aWhile } from '../../platform/waitForTests';

jest.mock('../../platform/openSqlite', () => require('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request/calls').postSealed;

const screen = 'beneficiaryList_pregnant_woman';
const asha = { id: 7, name: 'Asha' };
const meena = { id: 3, name: 'Meena' };
const sita = { id: 5, name: 'Sita' };

const reply = (data: unknown) => ({ error: false, data: { status_code: 200, data } });
const refusal = { error: true, data: { status_code: 500, message: 'Server error' }, errors: null };

const ended = async () => {
  do await new Promise(setImmediate);
  while (appStore.getState().data.loading[screen]);
  // The day's mark follows the list.
  await new Promise(setImmediate);
};
async function fetchList(request: Partial<FetchRequest> = {}) {
  appStore.dispatch(fetchDataRequest({ screen, listKey: 'pregnant_woman', ...request }));
  await ended();
}
async function update(how: UpdateRequest['how'], id: UpdateRequest['id']) {
  appStore.dispatch(updateDataRequest({ screen, how, id }));
  await ended();
}
const shown = () => appStore.getState().data.data[screen];
/** What a phone shows that was started again without network. */
async function shownAfterRestart() {
  network.set(false);
  appStore.dispatch(clearListCache());
  await fetchList();
  return shown();
}

beforeAll(() => {
  feature.slices.forEach(slice => addSlice(slice));
  feature.watchers.forEach(addWatcher);
});

beforeEach(async () => {
  forgetLists();
  await keyValueStore.clear();
  await writeSession({ awc_id: 12 } as any);
  await replaceList(screen, [asha, meena]);
  appStore.dispatch(clearListCache());
  network.set(true);
  postSealed.mockReset().mockResolvedValue(reply([sita]));
});

afterEach(() => jest.useRealTimers());

const later = String(Date.now() + 60_000);
const earlier = String(Date.now() - 60_000);
const midnight = String(dayjs().add(1, 'day').startOf('day').valueOf());

test.each([
  ['the first opening', true, false, null, reply([sita]), [sita], midnight],
  ['a later opening of the day', true, false, later, reply([sita]), [asha, meena], later],
  ['the first opening of the next day', true, false, earlier, reply([sita]), [sita], midnight],
  ["an expiry that isn't a number", true, false, 'soon', reply([sita]), [sita], midnight],
  ['a refresh', true, true, later, reply([sita]), [sita], midnight],
  ['an opening offline', false, false, earlier, reply([sita]), [asha, meena], earlier],
  ['a refresh offline', false, true, null, reply([sita]), [asha, meena], null],
  ['a list that the back end says is empty', true, false, earlier, reply([]), [], midnight],
  ['a refused request', true, false, earlier, refusal, [asha, meena], earlier],
  ['a refused first request', true, false, null, refusal, [asha, meena], null],
  ['a refused refresh', true, true, later, refusal, [asha, meena], null],
])('%s shows and keeps the right list', async (_, online, refresh, expiry, answer, expected, expiryAfter) => {
  if (expiry) await keyValueStore.setItem(`api_expiry_${screen}`, expiry);
  network.set(online);
  postSealed.mockResolvedValue(answer);

  await fetchList({ refresh });

  expect(shown()).toEqual(expected);
  const kept = await keyValueStore.getItem(`api_expiry_${screen}`);
  if (expiryAfter === midnight) expect(Math.abs(Number(kept) - Number(midnight))).toBeLessThan(1000);
  else expect(kept).toBe(expiryAfter);
  expect(await shownAfterRestart()).toEqual(expected);
});

test('a refused refresh ends on a full phone too, and the next opening asks again', async () => {
  await keyValueStore.setItem(`api_expiry_${screen}`, later);
  const removal = jest.spyOn(keyValueStore, 'removeItem').mockRejectedValue(new Error('database or disk is full'));
  postSealed.mockResolvedValueOnce(refusal);
  await askForList('pregnant_woman', { refresh: true });
  expect(shown()).toEqual([asha, meena]);
  await askForList('pregnant_woman');
  expect(shown()).toEqual([sita]);
  removal.mockRestore();
});

describe('while the first list is on its way', () => {
  let answer: (list: ListRecord[]) => void;
  const settled = () => aWhile(50);

  beforeEach(async () => {
    await replaceList(screen, []);
    const list = new Promise<ListRecord[]>(resolve => (answer = resolve));
    const request = { screen, listKey: 'pregnant_woman' } as const;
    appStore.dispatch(fetchDataRequest({ ...request, apiCall: () => list }));
    await settled();
    appStore.dispatch(fetchDataRequest(request));
    await settled();
  });

  test('a second opening goes on loading instead of showing an empty list', async () => {
    expect(shown()).toBeUndefined();
    expect(appStore.getState().data.loading[screen]).toBe(true);
    answer([sita]);
    await ended();
    expect(shown()).toEqual([sita]);
  });

  test('openings that wait for the database deliver the answer once, not a copy each', async () => {
    const delivered = new Set<unknown>();
    const stop = appStore.subscribe(() => shown() && delivered.add(shown()));
    let free = () => {};
    void cache.transaction(() => new Promise<void>(resolve => (free = resolve)));
    answer([sita]);
    await settled();
    const openings = [askForList('pregnant_woman'), askForList('pregnant_woman')];
    await settled();
    free();
    await Promise.all(openings);
    stop();
    expect([...delivered]).toEqual([[sita]]);
  });

  test('who leaves as the first list of all arrives takes nobody along', async () => {
    forgetLists();
    await cache.statement(({ run }) => run(`DROP TABLE "${screen}_data"`));
    let arrive = () => {};
    postSealed.mockReturnValueOnce(new Promise(resolve => (arrive = () => resolve(reply([asha, meena])))));
    const opening = askForList('pregnant_woman');
    await settled();
    const removal = removeRecord('pregnant_woman', 7);
    arrive();
    await Promise.all([opening, removal]);
    expect(shown()).toEqual([meena]);
    expect(await readList(screen)).toEqual([meena]);
  });

  test('the day is not yet marked, so that an app that is closed now asks again', async () => {
    expect(await keyValueStore.getItem(`api_expiry_${screen}`)).toBeNull();
    answer([sita]);
    await settled();
    expect(await keyValueStore.getItem(`api_expiry_${screen}`)).not.toBeNull();
  });

  test('a sign-out drops it, so that the next centre never sees it', async () => {
    forgetLists();
    answer([sita]);
    await settled();
    expect(shown()).toBeUndefined();
    expect(await readList(screen)).toEqual([]);
    expect(await keyValueStore.getItem(`api_expiry_${screen}`)).toBeNull();
  });
});

describe('on a slow line', () => {
  const type = 'pregnant_woman';
  const renamed = { id: 3, name: 'Meena Devi' };
  let answerLate: () => void;
  /** The next request is answered with what the back end held when it was asked. */
  const isLate = () => {
    const answered = new Promise<void>(resolve => (answerLate = resolve));
    postSealed.mockImplementationOnce((_, { beneficiary_id }) =>
      answered.then(() => reply(beneficiary_id ? [asha, meena].filter(({ id }) => id === beneficiary_id) : [asha, meena])),
    );
  };
  const begins = () => aWhile(50);
  const leaves = () => removeRecord(type, 7);

  beforeEach(() =>
    postSealed.mockImplementation(async (_, { beneficiary_id }) =>
      reply(beneficiary_id ? [beneficiary_id === 3 ? renamed : asha] : [sita]),
    ),
  );

  test.each<[string, () => Promise<unknown>, () => Promise<unknown>, ListRecord[]]>([
    ["the day's list keeps off who has left", () => askForList(type), leaves, [meena]],
    ['a refresh keeps off who has left', () => askForList(type, { refresh: true }), leaves, [meena]],
    [
      "the day's list keeps who has left and come back",
      () => askForList(type),
      () => leaves().then(() => addRecord(type, 7)),
      [asha, meena],
    ],
    ["the day's list keeps a new name", () => askForList(type), () => refreshPerson(type, 3), [asha, renamed]],
    ['her old record keeps a new name', () => refreshPerson(type, 3), () => refreshPerson(type, 3), [asha, renamed]],
    ["an old list doesn't replace a newer one", () => askForList(type, { refresh: true }), async () => renewCategory(type), [sita]],
  ])('%s', async (_, ask, change, expected) => {
    isLate();
    const asked = ask();
    await begins();
    await change();
    await begins();
    answerLate();
    await asked;
    expect(shown()).toEqual(expected);
    expect(await shownAfterRestart()).toEqual(expected);
  });

  test('an older list that is opened meanwhile goes on loading', async () => {
    await askForList(type);
    isLate();
    renewCategory(type);
    await begins();
    await askForList(type);
    expect([shown(), appStore.getState().data.loading[screen]]).toEqual([[sita], true]);
    answerLate();
    await ended();
    expect(shown()).toEqual([asha, meena]);
  });

  test('a sign-out lets go of a list on its way: the next worker has neither its spinner nor its fault', async () => {
    await replaceList(screen, []);
    isLate();
    const asked = askForList(type);
    await begins();
    forgetLists();
    network.set(false);
    await askForList(type);
    expect(shown()).toEqual([]);
    answerLate();
    await asked;
    expect(appStore.getState().data.error[screen]).toBeNull();
  });
});

test("the old charge's daily status doesn't pass for the new one's, which outlives a restart", async () => {
  const status = () => appStore.getState().data.data.SSAWCSTATUS_LIST;
  const restart = () => {
    appStore.dispatch(clearListCache());
    return restoreLists();
  };
  await askForDailyStatus(async () => [asha], true);
  let answerOld = (_: ListRecord[]) => {};
  const old = askForDailyStatus(() => new Promise(resolve => (answerOld = resolve)), false);
  await new Promise(setImmediate);
  await dropDailyStatus();
  answerOld([asha]);
  await old;
  await restart();
  expect(status()).toBeUndefined();
  await askForDailyStatus(async () => [meena], false);
  await restart();
  expect(status()).toEqual([meena]);
});

test('records without an id get one that later changes find them by', async () => {
  await fetchList({ apiCall: async () => [{ name: 'Radha' }, { id: '9', name: 'Gita' }] as ListRecord[] });

  const [radha, gita] = shown()!;
  expect(gita).toEqual({ id: '9', name: 'Gita' });
  await update('remove', radha.id!);
  expect(shown()).toEqual([gita]);
});

test.each<[UpdateRequest['how'], number, ListRecord[]]>([
  ['remove', 7, [meena]],
  ['refresh', 7, [sita, meena]],
  ['add', 5, [sita, asha, meena]],
])('to "%s" somebody changes the list shown and the stored one', async (how, id, expected) => {
  await fetchList({ apiCall: async () => [asha, meena] });
  await update(how, id);
  expect(shown()).toEqual(expected);
  expect((await shownAfterRestart())?.map(({ name }) => name)).toEqual(expected.map(({ name }) => name));
});

describe('while a change is being written', () => {
  const type = 'pregnant_woman';
  const mark = () => keyValueStore.getItem(`api_expiry_${screen}`);
  const renamed = { id: 3, name: 'Meena Devi' };
  /** As a slow phone writes, and a slow line answers. */
  let goOn: () => void;
  afterEach(() => goOn());
  beforeEach(async () => {
    forgetLists();
    await keyValueStore.setItem(`api_expiry_${screen}`, later);
    await askForList(type);
    const pause = new Promise<void>(resolve => (goOn = resolve));
    postSealed.mockImplementation(async (url, { beneficiary_id }) => {
      if (url !== Api.BENEFICIARY_DETAILS) return reply([sita]);
      await pause;
      return reply([beneficiary_id === 3 ? renamed : asha]);
    });
  });
  const listsAsked = () => postSealed.mock.calls.filter(([url]) => url === Api.GET_BENEFICIARY_LIST).length;

  test('an app that is closed asks for the list again, and one that goes on does not', async () => {
    const changes = [refreshPerson(type, 3), refreshPerson(type, 7)];
    await aWhile(50);
    expect(await mark()).toBeNull();
    await askForList(type);
    goOn();
    await Promise.all([...changes, removeRecord(type, 7)]);
    await aWhile(50);
    expect(await mark()).toBe(later);
    await askForList(type);
    expect(listsAsked()).toBe(0);
    expect(shown()).toEqual([renamed]);
  });

  test('a list that is known to be wrong stays so', async () => {
    const change = refreshPerson(type, 3);
    network.set(false);
    renewCategory(type);
    goOn();
    await change;
    await aWhile(50);
    expect(await mark()).toBeNull();
  });

  test('who is taken back at once is in the list', async () => {
    const change = refreshPerson(type, 3);
    void cache.transaction(() => aWhile(50));
    const changes = [change, removeRecord(type, 7), addRecord(type, 7)];
    goOn();
    await Promise.all(changes);
    expect(
      shown()
        ?.map(({ id }) => id)
        .sort(),
    ).toEqual([3, 7]);
  });
});

describe('a save about a person', () => {
  const type = 'pregnant_woman';
  const renamed = { id: 7, name: 'Asha Devi' };
  const rowOf = ({ id, name }: ListRecord) => ({ id, name });
  let atBackEnd: ListRecord[];
  let answersDetails: boolean;
  /** What the back end makes of a save, and says to it. */
  let answerSave: () => unknown;
  const save = (options = {}) => savePerson({ beneficiary_type: type, id: 7 }, 'SAVE', { name: 'Asha Devi' }, undefined, options);
  const marks = () => Promise.all([screen, `thrHcmList_${type}`].map(list => keyValueStore.getItem(`api_expiry_${list}`)));

  beforeEach(async () => {
    forgetLists();
    atBackEnd = [asha, meena];
    answersDetails = true;
    postSealed.mockImplementation(async (url, { beneficiary_id }) => {
      if (url === 'SAVE') return answerSave();
      if (url === Api.BENEFICIARY_DETAILS && !answersDetails) return refusal;
      if (url === Api.AWC_DETAILS) return reply(atBackEnd);
      return reply(beneficiary_id ? atBackEnd.filter(({ id }) => id === beneficiary_id) : atBackEnd);
    });
    await dropTables();
    await prepareTables();
    await askForList(type);
    await askForRationLists({ types: [type] });
  });

  const off = { moves: 'off' };
  const back = { moves: 'back' };
  const no = { error: true, data: { status_code: 422, message: 'No' }, errors: null };
  test.each<[string, object, ListRecord[], object, ListRecord[]]>([
    ['changes her in both lists', {}, [renamed, meena], reply(null), [renamed, meena]],
    ['does so when its answer is lost', {}, [renamed, meena], refusal, [renamed, meena]],
    ['takes her off when it is refused because she has gone', {}, [meena], no, [meena]],
    ['that moves her off takes her off, though the back end is still at it', off, [asha, meena], reply(null), [meena]],
    ['that moves her off and is refused leaves her', off, [asha, meena], no, [asha, meena]],
    ['that moves her off, as somebody has before, takes her off', off, [meena], no, [meena]],
    ['that moves her back leaves her in', back, [asha, meena], reply(null), [asha, meena]],
  ])('%s', async (_, options, now, answer, register) => {
    answerSave = () => {
      atBackEnd = now;
      return answer;
    };
    expect(await save(options)).toBe(answer);
    await aWhile(50);
    expect(shown()).toEqual(register);
    expect(rationListOf(type)?.map(rowOf)).toEqual(now);
  });

  test('shows whom it adds to another category', async () => {
    answerSave = () => reply(null);
    await save({ alsoIn: ['lactating_mother'] });
    await aWhile(50);
    expect(listOf('lactating_mother')).toEqual([asha, meena]);
  });

  test('leaves no list good for the day while it is under way', async () => {
    let arrive = () => {};
    answerSave = () => new Promise(resolve => (arrive = () => resolve(reply(null))));
    expect(await marks()).toEqual([midnight, midnight]);
    const saving = save();
    await aWhile(50);
    expect(await marks()).toEqual([null, null]);
    arrive();
    await saving;
    await aWhile(50);
    expect(await marks()).toEqual([midnight, midnight]);
  });

  test.each([
    ['her', true, {}, '7'],
    ['another woman', false, {}, '8'],
    ['an infant whom it changes too', true, { alsoIn: ['children_0m_6m'] }, '8'],
  ])('is awaited by a correction of %s: %s', async (_, isAwaited, options, about) => {
    let arrive = () => {};
    answerSave = () => new Promise(resolve => (arrive = () => resolve(reply(null))));
    const saving = save(options);
    const correct = jest.fn(async () => undefined);
    const correcting = correctInTurn(about, async () => undefined, correct);
    await aWhile(50);
    expect(correct).toHaveBeenCalledTimes(isAwaited ? 0 : 1);
    arrive();
    await Promise.all([saving, correcting]);
  });

  test('asks nothing for the next worker when its answer comes after the sign-out', async () => {
    answerSave = () => removeSession().then(() => reply(null));
    postSealed.mockClear();
    await save({ outlivesSession: true });
    await aWhile(50);
    expect(postSealed.mock.calls.map(([url]) => url)).toEqual(['SAVE']);
  });

  test.each<[string, ListRecord[], boolean, ListRecord[], ListRecord[] | undefined]>([
    ['who is gone leaves all lists', [meena], true, [meena], [meena]],
    ['she stays in the register while nobody can tell, until it is opened again', [meena], false, [asha, meena], undefined],
  ])('%s', async (_, now, answers, register, attendance) => {
    atBackEnd = now;
    answersDetails = answers;
    expect(await refreshPerson(type, 7)).toBe(answers);
    await aWhile(50);
    expect(shown()).toEqual(register);
    expect(rationListOf(type)?.map(rowOf)).toEqual(now);
    expect((await storedChecklist(dayjs().format('YYYY-MM-DD')))?.list).toEqual(attendance);
    await askForList(type);
    expect(shown()).toEqual(now);
  });

  test('she is back at the next opening when the back end had lost her for a moment only', async () => {
    atBackEnd = [meena];
    await refreshPerson(type, 7);
    atBackEnd = [asha, meena];
    await askForList(type);
    expect(shown()).toEqual([asha, meena]);
  });

  test('the ration list is fetched in the background', async () => {
    await refreshPerson(type, 7);
    const [, , { inBackground }] = postSealed.mock.calls.findLast(([url]) => url === Api.GET_HCM_THR);
    expect(inBackground()).toBe(true);
  });
});

test('a removal that the stored list refuses stores the list anew without the record', async () => {
  await fetchList({ apiCall: async () => [asha, meena] });
  await cache.transaction(statements => statements.run(`DROP TABLE "${screen}_data"`));

  await update('remove', 7);

  expect(shown()).toEqual([meena]);
  expect(await shownAfterRestart()).toEqual([meena]);
});

test('nobody is found by a missing id', async () => {
  await fetchList({ apiCall: async () => [{ name: 'Radha' }] as ListRecord[] });
  expect(recordOf('pregnant_woman', undefined, 'beneficiary_id')).toBeUndefined();
});

test('a type from outside makes no request and no table', async () => {
  const type = 'x" (a); DROP TABLE "y';
  await askForList(type, { refresh: true });
  expect(await addRecord(type, 5)).toBe(false);
  await expect(queueDistribution('x' as DistributionType, '2026-07-15', [{}])).rejects.toThrow();
  expect(postSealed).not.toHaveBeenCalled();
  expect(appStore.getState().data.loading).toEqual({});
});

test('a fetched ration list counts the entries that wait or were refused and those saved while it came, but none that it knows', async () => {
  const day = dayjs().format('YYYY-MM-DD');
  const entry = (beneficiary_id: number) =>
    ({ beneficiary_id, data_entered_date: day, thr_selected: 1, thr_provided: '7', hcm_provided: 0, pkt: 1 }) as const;
  const totals = () => rationListOf('pregnant_woman')!.map(row => row.total_snp);
  await prepareTables();
  await queueDistribution('pregnant_woman', day, [entry(1), entry(2)]);
  await noteRations('pregnant_woman', [entry(1), entry(2)], []);
  const rows = [1, 2, 3, 4].map(id => ({ id, beneficiary_id: id, total_snp: 7, last_data_entered_date: id === 2 ? day : '' }));
  postSealed.mockResolvedValue(reply(rows)).mockImplementationOnce(async () => {
    showSavedEntries('pregnant_woman', [entry(3)]);
    return reply(rows);
  });

  await askForRationLists({ types: ['pregnant_woman'], refresh: true });
  expect(totals()).toEqual([14, 7, 14, 7]);

  await dbase.transaction(statements => statements.run('UPDATE vl_common_table SET syncAction = 3'));
  await askForRationLists({ types: ['pregnant_woman'], refresh: true });
  expect(totals()).toEqual([14, 7, 7, 7]);
});

describe('after a restart', () => {
  const type = 'pregnant_woman';
  const day = dayjs().format('YYYY-MM-DD');
  const entry = (beneficiary_id: number) =>
    ({ beneficiary_id, data_entered_date: day, thr_selected: 0, thr_provided: 0, hcm_provided: 1, pkt: 0 }) as const;
  const rows = [1, 2, 3].map(id => ({ id, beneficiary_id: id }));
  const meals = () => rationListOf(type)?.map(row => row.hcm_provided ?? 0);
  async function restart() {
    forgetLists();
    appStore.dispatch(clearListCache());
    await restoreLists();
  }
  beforeEach(() => removeQueuedDay(type, day));

  test('whoever got a meal is still served, also when the list came late or is asked for by nobody', async () => {
    let answer = () => {};
    postSealed.mockResolvedValue(reply(rows));
    await askForRationLists({ types: [type], refresh: true });
    postSealed.mockReturnValueOnce(new Promise(resolve => (answer = () => resolve(reply(rows)))));
    const late = askForRationLists({ types: [type], refresh: true });
    await aWhile(50);
    showSavedEntries(type, [entry(1)]);
    // Nobody waits for a database that is storing faces.
    let goOn = () => {};
    void cache.transaction(() => new Promise<void>(resolve => (goOn = resolve)));
    await keepSentEntries(type, [entry(1)]);
    const notes = () => keyValueStore.entriesOf('sentRations.');
    const [[name, note]] = await notes();
    answer();
    goOn();
    await late;
    await aWhile(50);
    expect(await notes()).toEqual([]);
    await restart();
    expect(meals()).toEqual([1, 0, 0]);

    // Closed before that.
    await replaceList('thrHcmList_pregnant_woman', rows);
    await keyValueStore.setItem(name, note);
    // First from the note, then from the rows.
    for (let start = 0; start < 2; start += 1) {
      await restart();
      expect(meals()).toEqual([1, 0, 0]);
      expect(await notes()).toEqual([]);
    }
    await queueDistribution(type, day, [entry(2)]);
    await restart();
    expect(meals()).toEqual([1, 1, 0]);
  });

  test('a list that has never come is not taken for an empty one', async () => {
    await replaceList(screen, []);
    await restart();
    expect(shown()).toBeUndefined();
  });

  test('what an earlier version had stored of the meals is taken over, and the back end is asked again', async () => {
    await replaceList('thrHcmList_pregnant_woman', rows);
    await replaceList(screen, [asha]);
    await keyValueStore.setItem('root.data.data.thrHcmList_pregnant_woman', JSON.stringify([{ ...rows[0], hcm_provided: 1 }]));
    await keyValueStore.setItem(`root.data.data.${screen}`, JSON.stringify([meena]));
    await keyValueStore.setItem('api_expiry_thrHcmList_pregnant_woman', later);
    // The screens don't wait until that is stored.
    let goOn = () => {};
    const { removeEntriesOf } = keyValueStore;
    const removal = jest.spyOn(keyValueStore, 'removeEntriesOf').mockImplementation(async start => {
      await new Promise<void>(resolve => (goOn = resolve));
      await removeEntriesOf(start);
    });
    const restarted = restart();
    await aWhile(50);
    const atOnce = meals();
    goOn();
    await restarted;
    removal.mockRestore();
    expect(atOnce).toEqual([1]);
    expect(meals()).toEqual([1]);
    expect(shown()).toEqual([asha]);
    expect(await keyValueStore.entriesOf('')).toEqual([['user_session', expect.anything()]]);
  });
});

test("under a wrong clock another month's totals don't take the place of this one's", async () => {
  const ask = () => askForRationLists({ types: ['pregnant_woman'], refresh: true });
  postSealed.mockResolvedValue(reply([{ ...sita, total_snp: 30 }]));
  await ask();
  const phoneDay = dayjs().format('YYYY-MM-DD');
  await keyValueStore.setItem('timeStampDate', JSON.stringify({ tDate: '2026-07-15 10:00:00', data: {}, phoneDay }));
  postSealed.mockResolvedValue(reply([{ ...sita, total_snp: 0 }]));
  await ask();
  expect(rationListOf('pregnant_woman')).toMatchObject([{ total_snp: 30 }]);
});

test("who joins while the day's ration list is on its way is on it today", async () => {
  postSealed.mockResolvedValue(reply([asha, sita])).mockImplementationOnce(async () => {
    await renewRationList('pregnant_woman');
    await aWhile(50);
    return reply([asha]);
  });

  await askForRationLists({ types: ['pregnant_woman'] });
  await askForRationLists({ types: ['pregnant_woman'] });
  expect(rationListOf('pregnant_woman')).toMatchObject([asha, sita]);
  expect(postSealed).toHaveBeenCalledTimes(2);
});

test('a ration that is accepted during a sign-out leaves the next worker her list', async () => {
  const types = ['pregnant_woman'] as const;
  let accept = (_: unknown) => {};
  const accepted = new Promise(resolve => (accept = resolve));
  postSealed.mockImplementation(async url => (url === Api.SET_HCM_THR5 ? accepted : reply([sita])));
  await askForRationLists({ types });
  await queueDistribution(types[0], dayjs().format('YYYY-MM-DD'), [{ beneficiary_id: 5 }]);
  const syncing = syncRations();
  await aWhile(50);
  onSignOut({
    wipe() {
      accept(reply(null));
      return aWhile(50);
    },
  });
  await resetUser();
  await syncing;

  await writeSession({ awc_id: 13 } as any);
  postSealed.mockResolvedValue(reply([meena]));
  await askForRationLists({ types });
  expect(rationListOf(types[0])).toMatchObject([meena]);
});

describe('while the faces of a ration list are on their way', () => {
  const type = 'pregnant_woman';
  const open = (options = {}) => askForRationLists({ types: [type], ...options });
  let faces: ((haveCome: boolean) => void)[];
  beforeEach(() => {
    forgetLists();
    faces = [];
    setFaceKeeper(async rows => ({ rows, isWhole: false, fetchMissing: () => new Promise(resolve => faces.push(resolve)) }));
  });
  afterAll(() => setFaceKeeper(async rows => ({ rows, isWhole: true, fetchMissing: async () => true })));

  const nothing = async () => undefined;
  const endDay = () =>
    jest.useFakeTimers({ now: dayjs().add(1, 'day').toDate(), doNotFake: ['setTimeout', 'setImmediate', 'nextTick', 'queueMicrotask'] });
  async function renewLater() {
    network.set(false);
    await renewRationList(type);
    network.set(true);
  }
  async function renew() {
    await renewRationList(type);
    await aWhile(50);
    expect(faces).toHaveLength(2);
  }

  test.each<[string, 'day' | 'refresh', boolean, boolean, () => unknown]>([
    ['once they have come', 'day', true, false, nothing],
    ['when one may still be had', 'day', false, true, nothing],
    ['once they have come', 'refresh', true, false, nothing],
    ['when one may still be had', 'refresh', false, true, nothing],
    ['when somebody has changed meanwhile', 'day', true, true, renew],
    ['when somebody has changed without a network', 'day', true, true, renewLater],
    ['after a sign-out', 'day', true, true, forgetLists],
    ['on the next day', 'day', true, true, endDay],
  ])("%s (the %s's list; all have come: %s) the next opening asks the back end: %s", async (_, reason, haveCome, asks, meanwhile) => {
    const refresh = reason === 'refresh';
    // The list had come in the morning.
    if (refresh) await keyValueStore.setItem(`api_expiry_thrHcmList_${type}`, later);
    await open({ refresh });
    expect(rationListOf(type)).toMatchObject([sita]);
    await meanwhile();
    faces[0](haveCome);
    await aWhile(50);
    postSealed.mockClear();
    // As a restart does.
    forgetLists();
    await open();
    expect(postSealed).toHaveBeenCalledTimes(asks ? 1 : 0);
  });

  const loseNetwork = async () => [false, true].forEach(network.set);
  const fiveMinutes = async () => void jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  test.each<[string, number, boolean, () => Promise<unknown>]>([
    ['each opening', 2, false, nothing],
    ['the tracker', 0, true, nothing],
    ['the tracker, five minutes later,', 1, true, fiveMinutes],
    ['the tracker, after a gap in the network,', 1, true, loseNetwork],
    ['the tracker, after a restart,', 1, true, async () => forgetLists()],
  ])('%s asks for the list: %i times in two', async (_, times, isAhead, meanwhile) => {
    await keyValueStore.setItem(`api_expiry_thrHcmList_${type}`, later);
    await open({ refresh: true });
    await meanwhile();
    await open({ isAhead });
    await open({ isAhead });
    expect(faces).toHaveLength(1 + times);
    jest.restoreAllMocks();
  });
});

test.each([
  ['the next day', '2026-06-29', '2026-06-30', { total_snp: 30, limitReached: true }],
  ['the next month', '2026-06-30', '2026-07-01', { total_snp: 0, limitReached: false }],
])('a ration list that arrives on %s marks nobody as served and is asked for again', async (_, day, next, counted) => {
  jest.useFakeTimers({
    now: dayjs(`${day}T23:59`).toDate(),
    doNotFake: ['setTimeout', 'clearTimeout', 'setImmediate', 'nextTick', 'queueMicrotask'],
  });
  postSealed.mockImplementationOnce(async () => {
    jest.setSystemTime(dayjs(`${next}T00:01`).toDate());
    return reply([{ ...sita, total_snp: 30, limitReached: true, thr_provided: 7 }]);
  });
  await askForRationLists({ types: ['pregnant_woman'] });
  expect(rationListOf('pregnant_woman')).toMatchObject([{ ...sita, ...counted, thr_provided: 0 }]);
  await askForRationLists({ types: ['pregnant_woman'] });
  expect(rationListOf('pregnant_woman')).toMatchObject([sita]);
  expect(postSealed).toHaveBeenCalledTimes(2);
});
