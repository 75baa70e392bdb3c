import * as fc from 'fast-check';
import { network } from '../../core/network';
import { Api } from '../../core/request';
import { writeSession } from '../../core/session';
import { forgetSessionValues } from '../../core/store/sharedValue';
import { pass } from '../../platform/waitForTests';
import { refreshChecklist, storedChecklist, type ChecklistEntry } from '../../storage/day/checklist';
import { today } from '../../storage/day/days';
import { dropTables, prepareTables } from '../../storage/mainDatabase';
import { writing } from '../../storage/sqliteForTests';
import { syncAttendance } from '../../storage/sync/dayUploads';
import { hasLetter, mark, marksOf, type Letter } from './letters';
import { saveAttendance } from './save';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../../storage/sqliteForTests'));
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const LETTERS: Letter[] = ['A', 'M'];
const day = today();
const lettersOf = (list: ChecklistEntry[]) => list.map(one => LETTERS.filter(letter => hasLetter(one, letter)).join(''));

/** Some things are over at once, and some are overtaken by all that follows. */
const turns = fc.constantFrom(0, 0, 1, 8, 60);
const request = fc.record({ there: turns, back: turns, isLost: fc.constantFrom(false, false, false, true) });

/** The letters as the worker submitted them last. */
let submitted: string[];

const steps = {
  async submit(which) {
    const marks = marksOf(await storedChecklist(day))!;
    expect(lettersOf(marks.list)).toEqual(submitted);
    const [entry, letter] = [marks.list[which % 2], LETTERS[which % 3 && 1]];
    const changed = mark(marks, entry, letter, !hasLetter(entry, letter));
    await saveAttendance(day, changed);
    submitted = lettersOf(changed.list);
  },
  refresh: () => void refreshChecklist(),
  sync: () => void syncAttendance(),
  loseNetwork: () => network.set(false),
  findNetwork: () => network.set(true),
  async endApp() {
    const { wait } = writing;
    writing.wait = () => Promise.reject(new Error('The app was ended'));
    await pass(200);
    writing.wait = wait;
    forgetSessionValues();
  },
} satisfies Record<string, (which: number) => unknown>;

type Moment = [keyof typeof steps, number, number];

async function play(moments: Moment[], requests: { there: number; back: number; isLost: boolean }[], writes: number[]) {
  let [asked, written, isCalm] = [0, 0, true];
  let atBackEnd: ChecklistEntry[] = [1, 2].map(beneficiary_id => ({ beneficiary_id, amh_flag: '', accept_nutrition: 1 }));
  submitted = ['', ''];
  writing.wait = () => pass(writes[(written += 1) % writes.length]);
  postSealed.mockImplementation(async (url: string, { awc_beneficiary_zovorad: changes }) => {
    const outage = { error: true, data: { status_code: 899 } };
    const { there, back, isLost } = requests[(asked += 1) % requests.length];
    await pass(there);
    if (!network.get()) return outage;
    if (url === Api.AWC_SET_DETAILS) {
      atBackEnd = atBackEnd.map(one => changes.find(({ beneficiary_id }: ChecklistEntry) => beneficiary_id === one.beneficiary_id) ?? one);
    }
    const data = atBackEnd;
    await pass(back);
    return network.get() && (isCalm || !isLost) ? { error: false, data: { status_code: 200, data } } : outage;
  });

  network.set(true);
  forgetSessionValues();
  await writeSession({ awc_id: 12 } as any);
  await dropTables();
  await prepareTables();
  await refreshChecklist();
  isCalm = false;
  for (const [step, which, pause] of moments) {
    await steps[step](which);
    await pass(pause);
  }
  isCalm = true;
  network.set(true);
  await pass(200);
  await syncAttendance();
  await refreshChecklist();
  const onPhone = marksOf(await storedChecklist(day))!.list;
  expect({ atBackEnd: lettersOf(atBackEnd), onPhone: lettersOf(onPhone) }).toEqual({ atBackEnd: submitted, onPhone: submitted });
}

test('after any day the back end and the phone hold the attendance that was submitted last', async () => {
  const step = fc.constantFrom(...(Object.keys(steps) as (keyof typeof steps)[]), 'submit', 'submit');
  const days = fc.asyncProperty(
    fc.array(fc.tuple(step, fc.nat(5), turns), { maxLength: 15, size: 'max' }),
    fc.array(request, { minLength: 5, maxLength: 15, size: 'max' }),
    fc.array(turns, { minLength: 1, maxLength: 5 }),
    play,
  );
  await fc.assert(days, { seed: 1, numRuns: Number(process.env.RUNS ?? 120) });
}, 600_000);
