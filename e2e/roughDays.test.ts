import { expect, test } from './support';
import { chance, FAULTS, GIVEN, REFUSED, roughPhone, watchTrips, type Trip } from './support/roughPhone';
import { arrived, giveUpRefused, KINDS, registerOrphan, subjectOf, surveyFamilies, type Save } from './support/roughRecords';

/*
 * Days on which everything goes wrong, drawn by chance: the line drops, answers get lost, the app is closed in the middle
 * of a save, the session ends, the phone is full, its clock is a month ahead, a record is refused. Afterwards the back end
 * must have all that the phone called saved, and have it once; of what the worker changed, it must hold the last. More of
 * them: ROUGH_DAYS=5,6,7,8 npx playwright test -c e2e roughDays
 */
const SEEDS = (process.env.ROUGH_DAYS ?? '4,42').split(',').map(Number);
const WORKER = '9000000002';
const SUPERVISOR = '9000000004';
/** After them comes a Sunday, on which the centre stays closed. */
const DAYS = ['2026-07-15', '2026-07-16', '2026-07-17', '2026-07-18'];
/** Where the one whom a deletion names is listed. */
const DELETED_FROM: Record<string, string> = { memberDeletion: 'member', headDeletion: 'head' };

/** The back end may know a repeat and hide it, so the requests count: none may follow one that the phone knew accepted. */
const wasRepeated = (trips: Trip[], madeAt: (body: any) => string = () => '') =>
  trips.some(({ status, body }, place) => status === 200 && trips.slice(place + 1).some(later => madeAt(later.body) === madeAt(body)));

/** A deletion that fails is given up: the person is back, and the worker is told. An ended session tells her nothing. */
const wasToldFailed = (trips: Trip[]) => trips.some(({ status }) => status !== 200 && status !== 401);

for (const seed of SEEDS) {
  test(`what the phone called saved on rough days reaches the back end once (${seed})`, async ({ page, backend, phone }) => {
    test.slow();
    const dice = chance(seed);
    const rough = roughPhone(dice, page, backend, phone);
    const tripsTo = await watchTrips(page);
    const kinds = Object.keys(KINDS);
    const steps = dice.shuffled([...kinds, 'ration']);
    const changed = kinds.filter(kind => KINDS[kind].replaces);
    const stepsOf = (wanted: string) => steps.flatMap((kind, number) => (kind === wanted ? [number] : []));

    const days = DAYS.slice(0, 1);
    async function nextDay() {
      if (days.length === DAYS.length) return;
      days.push(DAYS[days.length]);
      await backend.state({ now: `${days.at(-1)}T10:00:00+05:30` });
      await phone.setClock(`${days.at(-1)}T10:00:00+05:30`);
      await rough.wake();
    }
    async function clockIsWrongForOneStart() {
      const now = `${days.at(-1)}T10:00:00+05:30`;
      await phone.setClock(now.replace('-07-', '-08-'));
      await rough.start();
      await phone.setClock(now);
      await rough.start();
    }
    /** What the Logout button asks first; it sends all that waits, orphans too. */
    const recordsWait = () => page.evaluate(() => (window as any).app('recordsWait')());
    const tryLogout = async () => (await recordsWait()) || page.evaluate(() => (window as any).app('resetUser')({ leavesRefused: true }));

    await rough.begin(WORKER);
    await page.waitForFunction(() => (window as any).app('rationListOf')('children_3y_6y')?.length, null, {
      polling: 250,
      timeout: 60_000,
    });
    await surveyFamilies(page, stepsOf('memberDeletion'), stepsOf('headDeletion'));
    const orphan = await registerOrphan(page);
    // On every third of these days the phone takes its time to write, too.
    const isSlow = seed % 3 === 0;
    if (isSlow) await rough.slowDown(100);

    /** In the order made; without a name the worker can't tell whether it was saved. */
    const saves: { kind: string; name?: string }[] = [];
    const tried = new Set<string>();
    async function save(kind: string, number: number) {
      const name = await rough.save(KINDS[kind].save, { day: days.at(-1)!, number, orphan });
      saves.push({ kind, name });
    }
    for (const [number, kind] of steps.entries()) {
      const troubles = rough.troubles(KINDS[kind].key);
      await dice.pick([...troubles, nextDay, tryLogout, clockIsWrongForOneStart, () => giveUpRefused(page)])();
      const day = days.at(-1)!;
      if (KINDS[kind].oncePerDay && tried.has(kind + day)) continue;
      tried.add(kind + day);
      await save(kind, number);
    }

    if (isSlow) await rough.slowDown(0);
    // The line is down, and she changes what waits. When it is back, the first request of each kind still fails.
    await phone.goOffline();
    for (const [place, kind] of [...changed, ...changed].entries()) await save(kind, steps.length + place);
    await phone.goOnline();
    await backend.rules(...changed.map(kind => ({ key: KINDS[kind].key, times: 1, status_code: 500 })));
    // A request that met a sign-out would hold it up.
    await page.evaluate(() =>
      Promise.race([(window as any).app('fullSync')({ byHand: true }), new Promise(later => setTimeout(later, 5000))]),
    );

    await rough.calmDown();
    const allIsSent = expect(async () => {
      await rough.staySignedIn();
      await rough.wake();
      expect(await recordsWait(), 'something still waits').toBe(false);
    });
    await allIsSent.toPass({ intervals: [500], timeout: 15_000 }).catch(async () => {
      // A request that met a sign-out is never answered, and holds its queue until its time is up.
      await page.clock.fastForward(250_000);
      await allIsSent.toPass({ intervals: [500], timeout: 60_000 });
    });

    const saved = saves.filter(({ name }) => name);
    const found = await arrived(page, backend, days);
    const log = await backend.log();
    const faults: string[] = [];
    for (const [kind, { key, carried, replaces, sendsEarlier, madeAt }] of Object.entries(KINDS)) {
      const sent = await tripsTo(key);
      const answers = log.filter(entry => entry.key === key && entry.body);
      const ofKind = saves.filter(one => one.kind === kind).map(({ name }) => name);
      for (const [place, name] of ofKind.entries()) {
        if (!name) continue;
        const isSame = (other?: string) => other === name || (replaces && other && subjectOf(other) === subjectOf(name));
        const isLast = !ofKind.slice(place + 1).some(isSame);
        const trips = sent.filter(({ body }) => carried(body).includes(name));
        const held = found[DELETED_FROM[kind] ?? kind].filter(isSame);
        // Then the worker was told, and could give it up.
        const isRefused = answers.findLast(({ body }) => carried(body).includes(name))?.status === REFUSED;
        const story = `${kind} ${name}, answered with [${trips.map(({ status }) => status ?? 'closed')}]`;
        if (DELETED_FROM[kind]) {
          if (held.length > 0 && !wasToldFailed(trips)) faults.push(`lost: ${story}`);
        } else if (isLast && !held.includes(name) && !isRefused) {
          // What the phone didn't call saved may have taken its place all the same.
          const isUnsaved = (other: string) => isSame(other) && !ofKind.includes(other);
          const isReplaced = ofKind.slice(place + 1).includes(undefined) && sent.some(({ body }) => carried(body).some(isUnsaved));
          if (!isReplaced) faults.push(`${held.length > 0 ? `overwritten by the older ${held}` : 'lost'}: ${story}`);
        }
        const isSavedOnce = ofKind.indexOf(name) === ofKind.lastIndexOf(name);
        // Who has had her meal is offered no second one.
        if (!replaces && !isSavedOnce && !answers.some(({ status }) => status === REFUSED)) faults.push(`taken again: ${story}`);
        if (held.length > 1 || (isSavedOnce && !sendsEarlier && wasRepeated(trips, madeAt))) faults.push(`doubled: ${story}`);
      }
    }
    test.info().annotations.push({ type: 'saved', description: saved.map(({ kind }) => kind).join() });
    expect(faults).toEqual([]);
    expect(saved.length, 'saves that went through').toBeGreaterThan((steps.length + changed.length) / 3);
  });
}

const storeVisit: Save = async ({ number, meeting }) => {
  const { app } = window as any;
  const [type, beneficiary_name] = [number === 0 ? 'Infra Visit' : 'Checklist', `Visit ${number}`];
  await app('storeVisit')({ visit_id: meeting, type, beneficiary_name, categoryParentId: '1', data: {} });
  return beneficiary_name;
};

for (const seed of process.env.ROUGH_DAYS ? SEEDS : SEEDS.slice(0, 1)) {
  test(`the visits that a supervisor stored on a rough day all go with the meeting's end (${seed})`, async ({ page, backend, phone }) => {
    const dice = chance(seed);
    const rough = roughPhone(dice, page, backend, phone);
    await rough.begin(SUPERVISOR);

    const saved = [await page.evaluate(storeVisit, { ...GIVEN, day: '', number: 0 })];
    for (let number = 1; number <= 5; number++) {
      await dice.pick(rough.troubles('save_visit_data'))();
      saved.push(await rough.save(storeVisit, { day: '', number }));
    }
    const end = () => page.evaluate(id => (window as any).app('endMeeting')(id), GIVEN.meeting);
    await backend.rules({ key: 'save_visit_data', ...dice.pick(FAULTS) });
    const hasEnded = await rough.unlessSignedOut(
      end().then(
        () => true,
        () => false,
      ),
    );

    await rough.calmDown();
    if (!hasEnded) await expect(() => rough.staySignedIn().then(end)).toPass({ intervals: [250], timeout: 30_000 });
    const accepted = (await backend.log('save_visit_data')).filter(({ status }) => status === 200);
    const sent: string[] = accepted.flatMap(({ body }) => body.visit_data.map((visit: any) => visit.beneficiary_name));
    test.info().annotations.push({
      type: 'saved',
      description: saved
        .filter(Boolean)
        .map(() => 'visit')
        .join(),
    });
    for (const name of saved.filter(Boolean))
      expect(
        sent.filter(one => one === name),
        name,
      ).toHaveLength(1);
  });
}
