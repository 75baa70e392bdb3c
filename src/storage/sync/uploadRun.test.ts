/*
 * Drives upload runs against the test SQLite database, with the request function mocked, and
 * checks which records were posted and which rows are left. Where timing matters, a test holds a
 * reply open, waits until the request has gone out, changes something meanwhile and then lets the
 * reply through. The last test does this with random timings and losses. What a run remembers
 * lives in the object that `uploadRun` returns, so a test of that memory must keep using the same
 * one.
 */
import * as fc from 'fast-check';
import { writeSession } from '../../core/session';
import { aWhile, pass } from '../../platform/waitForTests';
import { dbase, prepareTables } from '../mainDatabase';
import { writing } from '../sqliteForTests';
import { post, uploadRun, type UploadQueue } from './uploadRun';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
// Only the request is replaced: `post` still sorts these replies into accepted, refused and failed
// by its own rules.
jest.mock('../../core/request', () => ({ postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const accepted = { error: false, data: { status_code: 200 } };
const refused = { error: true, data: { status_code: 422, message: 'Name is missing' } };
/**
 * The status has to equal `NetworkErrorCode`, or the run wouldn't note the row as unreached and
 * the test about joining a run would fail.
 */
const unreachable = { error: true, data: { status_code: 899, message: 'Network is not reachable.' } };

const queue: UploadQueue = {
  kind: 'registration',
  centre: 'awcId',
  sealed: ['theData'],
  // 422 is listed, so `refused` turns a record down; 899, or a missing status read as 0, only
  // fails and leaves the row waiting.
  send: row => post('registrations', { record: row.theData }, [409, 422]),
  after: ({ outcome, message }) =>
    outcome === 'accepted' ? 'remove' : outcome === 'refused' ? { syncAction: '3', issueMsg: message } : undefined,
};

const add = (theData: string, awcId = 12) =>
  dbase.transaction(statements =>
    statements.run("INSERT INTO add_benificiary (theData, awcId, syncAction) VALUES (?, ?, 'add')", [theData, awcId]),
  );
const rows = () => dbase.statement(statements => statements.all('SELECT theData, syncAction, issueMsg FROM add_benificiary'));
/** Writes fail as they do on a full phone. */
const isFull = (full: boolean) => dbase.statement(({ run }) => run(`PRAGMA query_only = ${full}`));
const sent = () => postSealed.mock.calls.map(([, body]) => body.record);

/** A reply that the test gives when it wants to. */
function openReply() {
  // Set only once the mock is called, so a test must await `underWay` before it replies. The
  // implementation serves one request; later ones get the default reply.
  let reply!: (response: object) => void;
  postSealed.mockImplementationOnce(() => new Promise(resolve => (reply = resolve)));
  // Looks `reply` up when called; returning `reply` itself would hand out undefined, as no request
  // has been made yet.
  return (response: object) => reply(response);
}
/**
 * Counts all requests since the last reset, answered ones too. It polls with `setImmediate`, which
 * the test with fake timers leaves real.
 */
const underWay = async (count: number) => {
  while (postSealed.mock.calls.length < count) await new Promise(setImmediate);
};

beforeEach(async () => {
  // The reset also drops one-time replies that a test left unused, which would otherwise answer
  // the next test's requests.
  postSealed.mockReset().mockResolvedValue(accepted);
  await writeSession({ awc_id: 12 } as any);
  await prepareTables();
  await dbase.transaction(statements => statements.run('DELETE FROM add_benificiary'));
});

// The run reads the table again until nothing is new. 'later' still waits on the second reading,
// but its text equals what was tried, so it isn't posted twice.
test('a row goes when accepted, keeps its refusal, and waits on after any other reply', async () => {
  await add('good');
  await add('bad');
  await add('later');
  await add("another centre's", 13);
  postSealed.mockImplementation(async (_, { record }) => ({ good: accepted, bad: refused, later: unreachable })[record as 'good']);

  await uploadRun(queue).start();

  expect(sent().sort()).toEqual(['bad', 'good', 'later']);
  expect(await rows()).toEqual([
    { theData: 'bad', syncAction: '3', issueMsg: 'Name is missing' },
    { theData: 'later', syncAction: 'add', issueMsg: null },
    { theData: "another centre's", syncAction: 'add', issueMsg: null },
  ]);
});

test("a proxy's error page refuses nothing", async () => {
  await add('kept');
  postSealed.mockResolvedValue({ error: true, data: { message: 'Something went wrong' } });
  await uploadRun(queue).start();
  expect(await rows()).toEqual([{ theData: 'kept', syncAction: 'add', issueMsg: null }]);
});

test('triggers that fire together send each row once, with what was stored meanwhile', async () => {
  const run = uploadRun(queue);
  const reply = openReply();
  await add('first');
  const all = [run.start(), run.start()];
  await underWay(1);
  // Stored after the run has read its rows, so only its next reading, once 'first' is answered,
  // can find it.
  await add('second');
  all.push(run.start());
  reply(accepted);
  await Promise.all(all);
  expect(sent()).toEqual(['first', 'second']);
  expect(await rows()).toEqual([]);
});

test('who joins a run has sent again what found no network', async () => {
  // With one lane, 'slow' goes out only after the answer for 'unlucky' was noted. Two requests
  // under way therefore prove that the row counts as unreached.
  const run = uploadRun({ ...queue, atOnce: 1 });
  await add('unlucky');
  await add('slow');
  postSealed.mockResolvedValueOnce(unreachable);
  const reply = openReply();
  const first = run.start();
  await underWay(2);
  // Joining makes the run forget that it tried 'unlucky', so its next reading takes the row again.
  const joined = run.start();
  reply(accepted);
  await Promise.all([first, joined]);
  expect(sent()).toEqual(['unlucky', 'slow', 'unlucky']);
  expect(await rows()).toEqual([]);
});

test('a late reply leaves alone what was changed since', async () => {
  const reply = openReply();
  await add('old');
  const run = uploadRun(queue).start();
  await underWay(1);
  await dbase.transaction(statements => statements.run("UPDATE add_benificiary SET theData = 'new'"));
  // Must come before the reply: the deletion looks for 'old' and matches nothing, so the same run
  // then posts 'new', which has to fail for the row to stay.
  postSealed.mockResolvedValue(unreachable);
  reply(accepted);
  await run;
  expect(await rows()).toEqual([{ theData: 'new', syncAction: 'add', issueMsg: null }]);
});

test('a record that stands long in the line to the back end is sent once', async () => {
  // Faked before the run starts, so that a time limit set for the request would fire when the
  // clock jumps ten minutes. The functions left real keep the database and `underWay` going.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  const run = uploadRun(queue);
  const reply = openReply();
  await add('slow');
  const first = run.start();
  await underWay(1);
  jest.advanceTimersByTime(600_000);
  jest.useRealTimers();
  await aWhile(100);
  const second = run.start();
  await aWhile(100);
  reply(accepted);
  await Promise.all([first, second]);
  expect(sent()).toEqual(['slow']);
});

test('a phone without a free byte sends what waits, and what it then cannot delete goes out once', async () => {
  // The same two runs serve both rounds, because replies that couldn't be written are remembered
  // only inside them.
  const [registrations, attendance] = [
    uploadRun(queue),
    uploadRun({ ...queue, kind: 'attendance', centre: undefined, tellsAttempts: true }),
  ];
  await add('registration');
  await dbase.transaction(({ run }) => run("INSERT INTO daily_checklist (theData, syncData, isSync) VALUES ('attendance', '[1]', '0')"));
  const syncTwice = async () => {
    for (const run of [registrations, attendance, registrations, attendance]) await run.start();
  };
  await isFull(true);
  // The second start of each queue tries the failed deletion again, then counts the row as tried
  // and doesn't post it.
  await syncTwice();
  expect(sent()).toEqual(['registration', 'attendance']);
  expect(await rows()).toHaveLength(1);
  await isFull(false);
  await syncTwice();
  // Still two after eight starts: the first thing each run now does is write the remembered
  // deletion.
  expect(sent()).toHaveLength(2);
  expect(await rows()).toEqual([]);
});

test('records that a screen posts itself are stored at once, go in their order and are sent by nobody else', async () => {
  const run = uploadRun(queue);
  const reply = openReply();
  const saveAndPost = (record: string) =>
    run.postDirectly(
      async () => {
        // The returned text must be what the row holds in `theData`, since the run finds the row
        // to mark by it.
        await add(record);
        return record;
      },
      () => postSealed('registrations', { record }),
    );
  const all = [saveAndPost('first'), saveAndPost('second'), run.start()];
  await underWay(1);
  // Both rows are there while the first post is still open: storing doesn't wait for earlier
  // posts, only posting does.
  expect(await rows()).toHaveLength(2);
  reply(accepted);
  await Promise.all(all);
  expect(sent()).toEqual(['first', 'second']);
  expect(await rows()).toEqual([]);
});

test('on any day each record arrives as it was stored last, alone, and not again once that is known', async () => {
  const turns = fc.constantFrom(0, 0, 2, 10, 40);
  // 'on its way' never reaches the back end; 'answer' does, but the phone sees the same network
  // error and may rightly send again. Repeated choices are likelier: half of the requests lose
  // nothing.
  const request = fc.record({ there: turns, back: turns, lost: fc.constantFrom('', '', 'on its way', 'answer') });
  const moment = fc.record({
    step: fc.constantFrom('store', 'store', 'start', 'post'),
    name: fc.constantFrom('Asha', 'Ravi'),
    pause: turns,
  });

  const day = fc.asyncProperty(
    fc.array(moment, { maxLength: 12, size: 'max' }),
    fc.array(request, { minLength: 5, maxLength: 12, size: 'max' }),
    fc.array(turns, { minLength: 1, maxLength: 4 }),
    async (moments, requests, writes) => {
      let [asked, written, version] = [0, 0, 0];
      let isLossy = true;
      const [latest, arrived] = [new Map<string, string>(), new Map<string, string>()];
      const underWay = new Set<string>();
      const known = new Set<string>();
      // Collected and checked at the end, because an error thrown in the mock would be swallowed
      // by the run as a failed send.
      const faults: string[] = [];
      writing.wait = () => pass(writes[(written += 1) % writes.length]);
      postSealed.mockImplementation(async (_, { record }) => {
        const { there, back, lost } = requests[(asked += 1) % requests.length];
        const [name] = record.split(' ');
        if (underWay.has(name)) faults.push(`${record} beside another`);
        if (known.has(record)) faults.push(`${record} again`);
        underWay.add(name);
        await pass(there);
        // A late older form would overwrite the newer one here, say 'Asha 1' after 'Asha 2', and
        // `arrived` would then differ from `latest`.
        if (!isLossy || lost !== 'on its way') arrived.set(name, record);
        await pass(back);
        underWay.delete(name);
        if (isLossy && lost) return unreachable;
        known.add(record);
        return accepted;
      });

      const run = uploadRun(queue);
      const store = async (name: string) => {
        const record = `${name} ${(version += 1)}`;
        latest.set(name, record);
        // Matches any version of that name, so a waiting row is replaced and a new one is added
        // only when none is left: at most one row per name.
        const older = `${name} %`;
        const { changes } = await dbase.transaction(({ run }) =>
          run('UPDATE add_benificiary SET theData = ? WHERE theData LIKE ?', [record, older]),
        );
        if (changes === 0) await add(record);
        return record;
      };
      const all: Promise<unknown>[] = [];
      for (const { step, name, pause } of moments) {
        if (step === 'store') await store(name);
        if (step === 'start') all.push(run.start());
        if (step === 'post') {
          const stored = store(name);
          all.push(
            run.postDirectly(
              () => stored,
              async () => postSealed('registrations', { record: await stored }),
            ),
          );
          // The next moment may store the same name, and must find this row instead of adding a
          // second.
          await stored;
        }
        await pass(pause);
      }
      await Promise.all(all);
      // From here nothing is lost, so one more run has to deliver whatever still waits and empty
      // the table.
      isLossy = false;
      await run.start();
      expect(faults).toEqual([]);
      expect(arrived).toEqual(latest);
      expect(await rows()).toEqual([]);
    },
  );
  // The fixed seed repeats the same days each time; `RUNS` changes how many are tried.
  await fc.assert(day, { seed: 1, numRuns: Number(process.env.RUNS ?? 100) });
}, 600_000);
