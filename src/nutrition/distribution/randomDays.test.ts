import * as fc from 'fast-check';
import { network } from '../../core/network';
import { Api } from '../../core/request';
import { writeSession, type UserSession } from '../../core/session';
import { addSlice, appStore } from '../../core/store/appStore';
import { singleDispatch } from '../../core/store/contextStore';
import { forgetSessionValues } from '../../core/store/sharedValue';
import { addWatcher } from '../../core/store/watchers';
import { keyValueStore } from '../../platform/keyValueStore';
import { cache } from '../../storage/cache/cacheDatabase';
import { clearListCache } from '../../storage/cache/dataSlice';
import { restoreLists } from '../../storage/cache/lastRun';
import { askForList, askForRationLists, listOf, rationListOf } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { syncRations } from '../../storage/cache/sendDistribution';
import { today } from '../../storage/day/days';
import storage from '../../storage/feature';
import { dbase, prepareTables } from '../../storage/mainDatabase';
import type { ThrHcmEntry } from '../entry';
import { saveEntries } from './save';

/** A phone that dies once it has done this many more statements. */
const mockPhone = { livesFor: Infinity, done: 0 };
jest.mock('../../platform/openSqlite', () => ({
  openSqlite: async (name: string) => {
    const file = await jest.requireActual('../../storage/sqliteForTests').openSqlite(name);
    const mortal =
      (method: (...given: unknown[]) => unknown) =>
      async (sql: string, ...values: unknown[]) => {
        // Requests are on their way before the phone has written anything.
        await new Promise(setImmediate);
        mockPhone.done += 1;
        mockPhone.livesFor -= 1;
        // What a dead phone had begun to write is undone at its next start.
        if (mockPhone.livesFor < 0 && sql !== 'ROLLBACK') throw new Error('The phone is off');
        return method(sql, ...values);
      };
    return { ...file, execAsync: mortal(file.execAsync), runAsync: mortal(file.runAsync), getAllAsync: mortal(file.getAllAsync) };
  },
}));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../platform/alert');
jest.mock('../../ui/headers', () => ({ closeOverlay: jest.fn() }));
jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request/calls').postSealed;

const type = 'pregnant_woman';
type Woman = { id: number; beneficiary_id: number; name: string };
const woman = (id: number, name = `${id}`): Woman => ({ id, beneficiary_id: id, name });

/** What the back end holds, and its answers that are still on their way. */
let women: Map<number, Woman>;
let fed: Set<number>;
let answers: ((isLost?: boolean) => void)[];

const rationRow = (one: Woman) => ({ ...one, total_snp: fed.has(one.id) ? 1 : 0, last_data_entered_date: fed.has(one.id) ? today() : '' });
const requests: Record<string, (body: any) => unknown> = {
  [Api.GET_BENEFICIARY_LIST]: () => [...women.values()],
  [Api.BENEFICIARY_DETAILS]: ({ beneficiary_id }) => [women.get(beneficiary_id)].filter(Boolean),
  [Api.GET_HCM_THR]: () => [...women.values()].map(rationRow),
  [Api.SET_HCM_THR5]: ({ data }) => data.forEach((entry: ThrHcmEntry) => fed.add(Number(entry.beneficiary_id))),
  RENAME: ({ id, name }) => women.has(id) && women.set(id, woman(id, name)),
  REMOVE: ({ id }) => women.delete(id),
  ADD: ({ id }) => women.set(id, woman(id)),
};

/** Until neither the phone nor a promise moves any more. */
async function calm() {
  for (let still = 0, done = -1; still < 3; done = mockPhone.done) {
    await new Promise(setImmediate);
    still = done === mockPhone.done ? still + 1 : 0;
  }
}
async function answerAll(isLost = false) {
  for (await calm(); answers.length > 0; await calm()) answers.shift()!(isLost);
}

async function start() {
  forgetSessionValues();
  appStore.dispatch(clearListCache());
  mockPhone.livesFor = Infinity;
  await restoreLists();
}

beforeAll(() => {
  storage.slices.forEach(slice => addSlice(slice));
  storage.watchers.forEach(addWatcher);
  postSealed.mockImplementation((url, body) => {
    const outage = { error: true, data: { status_code: 899, message: 'Network is not reachable.' } };
    if (!network.get() || mockPhone.livesFor < 0) return Promise.resolve(outage);
    const data = requests[url]?.(body);
    return new Promise(resolve => answers.push(isLost => resolve(isLost ? outage : { error: false, data: { status_code: 200, data } })));
  });
});

/** Whom the worker was told to have got her meal, and whose removal has no answer yet. */
let served: Set<number>;
let leaving: Set<number>;
const her = (id: number) => ({ beneficiary_type: type, id });

const steps = {
  open: () => askForList(type),
  refresh: () => askForList(type, { refresh: true }),
  openRations: () => askForRationLists({ types: [type] }),
  rename: id => savePerson(her(id), 'RENAME', { id, name: `${id} Devi` }, { name: `${id} Devi` }),
  async remove(id) {
    leaving.add(id);
    await savePerson(her(id), 'REMOVE', { id }, undefined, { moves: 'off' });
    leaving.delete(id);
  },
  // An answer to her removal that comes only after her return takes her off the list once more, until the next day.
  takeBack: id => leaving.has(id) || savePerson(her(id), 'ADD', { id }, undefined, { moves: 'back' }),
  register: id => savePerson({}, 'ADD', { id: 4 + id }, undefined, { alsoIn: [type] }),
  async feed(id) {
    if (!rationListOf(type)?.some(row => row.id === id && !row.total_snp)) return;
    const entry = { beneficiary_id: id, data_entered_date: today(), thr_selected: 0, thr_provided: 0, hcm_provided: 1, pkt: 0 };
    const { type: outcome } = await saveEntries(type, [entry as ThrHcmEntry]);
    if (outcome !== 'notStored' && mockPhone.livesFor >= 0) served.add(id);
  },
  sync: () => syncRations(),
  goOffline: () => network.set(false),
  goOnline: () => network.set(true),
  answer: which => answers.splice(which % answers.length, 1)[0]?.(),
  loseAnswer: which => answers.splice(which % answers.length, 1)[0]?.(true),
  async die(statements) {
    mockPhone.livesFor = statements;
    await answerAll();
    mockPhone.livesFor = -1;
    await answerAll(true);
    await start();
  },
} satisfies Record<string, (which: number) => unknown>;

const expectServed = (whom = served) => {
  const open = rationListOf(type)?.filter(({ id, total_snp }) => whom.has(Number(id)) && !total_snp);
  expect(open ?? []).toEqual([]);
};

type Day = [keyof typeof steps, number][];

async function play(day: Day) {
  women = new Map([1, 2, 3].map(id => [id, woman(id)]));
  fed = new Set();
  served = new Set();
  leaving = new Set();
  answers = [];
  network.set(true);
  await start();
  await keyValueStore.clear();
  await Promise.all([cache, dbase].map(file => file.delete()));
  await prepareTables();
  await writeSession({ awc_id: 12, id: 34, signInId: 'hers' } as unknown as UserSession);

  for (const [step, which] of day) {
    // The phone may die in the middle of the step before.
    if (step !== 'die') await calm();
    // Of whom, which answer, or how long.
    const done = steps[step](['answer', 'loseAnswer', 'die'].includes(step) ? which : 1 + (which % 4));
    if (step === 'die') await done;
    expectServed();
  }
  await answerAll();
  network.set(true);
  void Promise.all([askForList(type), askForRationLists({ types: [type] })]);
  await answerAll();
  const names = (rows: { name?: string }[] = []) => rows.map(({ name }) => name).sort();
  expect(names(listOf(type))).toEqual(names([...women.values()]));
  expect(names(rationListOf(type))).toEqual(names([...women.values()]));
  expectServed();
  expectServed(fed);
}

/** `RUNS=5000` plays more days. */
test('on any day the lists end as the back end has them, and nobody is served twice', async () => {
  singleDispatch.setUserData({ awc_id: 12, id: 34 } as unknown as UserSession);
  const step = fc.tuple(fc.constantFrom(...(Object.keys(steps) as (keyof typeof steps)[])), fc.nat(11));
  const days = fc.asyncProperty(fc.array(step, { maxLength: 20 }), play);
  // The phone dies before it has noted that a save is on its way.
  const known = [
    ['open', 'answer', 'remove', 'die'],
    ['openRations', 'answer', 'feed', 'die'],
  ].map(names => [names.map(name => [name, 0]) as Day] as [Day]);
  await fc.assert(days, { seed: 1, numRuns: Number(process.env.RUNS ?? 60), examples: known });
}, 600_000);
