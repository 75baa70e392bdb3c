import type { Page } from '@playwright/test';
import { expect, signIn, test, welcome } from './support';
import type { Rule } from './support/backend';
import { openInsides } from './support/insides';

/*
 * Days on which everything goes wrong, drawn by chance: the line drops, answers get lost, the app is closed in the middle
 * of a save, the session ends. Afterwards the back end must have all that the phone called saved, and have it once. More
 * of them: ROUGH_DAYS=5,6,7,8 npx playwright test -c e2e roughDays
 */
const SEEDS = (process.env.ROUGH_DAYS ?? '4,42').split(',').map(Number);
const STEPS = 16;
const WORKER = '9000000002';

/** Always the same numbers for the same seed, from 0 up to 1. */
function chance(seed: number) {
  let state = seed * 7919;
  const next = () => (state = (state * 48271) % 2147483647) / 2147483647;
  return { next, below: (end: number) => Math.floor(next() * end), pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)] };
}

/** Each runs inside the app, as its screens do it, and tells what the worker then takes for saved. */
const SAVES: Record<string, (given: { day: string; number: number }) => Promise<string | undefined>> = {
  async open({ day }) {
    const { app } = window as any;
    if (app('appStore').getState().user.isAWCOpenState !== 'NOTSET') return undefined;
    return (await app('chooseDayState')(true, '')) ? day : undefined;
  },
  async attendance({ day, number }) {
    const { app } = window as any;
    const { list = [], changes, isOfDay } = (await app('dailyActivityChecklist')(day)) ?? {};
    const child = list[number % list.length];
    if (!child) return undefined;
    const marks = isOfDay ? { list, changes } : { list: list.map((one: any) => ({ ...one, amh_flag: '' })), changes: [] };
    await app('saveAttendance')(day, app('mark')(marks, child, 'A', true));
    return `${day} ${child.id}`;
  },
  async activity({ day }) {
    const { app } = window as any;
    const activities = await app('loadActivities')(day);
    if (activities.some(app('isPerformed'))) return undefined;
    return (await app('submitActivities')(day, activities, new Set([1]))) ? day : undefined;
  },
  async ration({ day, number }) {
    const { app } = window as any;
    const category = 'children_3y_6y';
    const terms = { category, today: day, setting: [], stockTypeOf: () => undefined, checksFaces: true };
    const open = (app('rationListOf')(category) ?? []).filter((row: any) => app('isOffered')(row, 'hcm', terms));
    const row = open[number % open.length];
    if (!row) return undefined;
    const { type } = await app('saveEntries')(category, [app('entryOf')(row, { kind: 'hcm' }, terms)], 1000);
    app('closeOverlay')();
    return type === 'sent' || type === 'queued' ? `${day} ${row.beneficiary_id}` : undefined;
  },
  async registration({ number }) {
    const { app } = window as any;
    const name = `Asha ${number}`;
    const request = { name, b_uniqueid: name, beneficiary_type: 'pregnant_woman', mobile: '9876543210', dob: '2001-03-08' };
    await app('addBeneficiary')(request, 'PregnantWoman');
    void app('syncRegistrations')();
    return name;
  },
};

const UPLOADS = ['SET_AWC_OPEN_STATUS', 'AWC_SET_DETAILS', 'GET_AWC_ACTIVITY_V2', 'CREATE_BENEFICIARY', 'GET_AWC_ACTIVITY', 'SET_HCM_THR5'];
const FAULTS: Omit<Rule, 'key'>[] = [
  { noAnswer: true },
  { loseAnswer: true },
  { httpStatus: 502 },
  { status_code: 500 },
  { delayMs: 1500 },
];

/** What the back end has, in the words of the saves; twice what it has twice. */
const arrived = (page: Page, days: string[]) =>
  page.evaluate(async days => {
    const { app } = window as any;
    const { awc_id } = await app('readSession')();
    const ask = async (key: string, body: object) =>
      (await app('postSealed')(app('Api')[key], { awc_id, ...body })).data.data;
    const women = await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'pregnant_woman' });
    const found = { open: [], attendance: [], activity: [], ration: [], registration: women.map((one: any) => one.name) } as Record<string, string[]>;
    for (const date of days) {
      if ((await ask('GET_AWCOPEN_STATUS', { date })).awc_opened === 1) found.open.push(date);
      const [first] = await ask('GET_AWC_ACTIVITY', { date });
      if (first.awc_activity_tracking[0]?.activity_performed === 1) found.activity.push(date);
      const children: any[] = await ask('AWC_DETAILS', { date });
      const rows: any[] = await ask('GET_HCM_THR', { beneficiary_type: 'children_3y_6y', date });
      found.ration.push(...rows.filter(one => one.hcm_provided === 1).map(one => `${date} ${one.id}`));
      found.attendance.push(...children.filter(one => one.amh_flag.includes('A')).map(one => `${date} ${one.id}`));
    }
    return found;
  }, days);

for (const seed of SEEDS) {
  test(`what the phone called saved on rough days reaches the back end once (${seed})`, async ({ page, context, backend, phone }) => {
    test.slow();
    const { next, below, pick } = chance(seed);
    const days = ['2026-07-15'];
    const saved: Record<string, Set<string>> = Object.fromEntries(Object.keys(SAVES).map(kind => [kind, new Set()]));

    const start = async () => {
      await page.goto('about:blank');
      await page.goto('/');
      await expect(welcome(page).or(page.getByRole('heading')).first()).toBeVisible();
    };
    const isSignedIn = () => page.evaluate(async () => Boolean(await (window as any).app('readSession')()));
    const wake = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    const troubles: (() => Promise<unknown>)[] = [
      phone.goOffline,
      phone.goOnline,
      start,
      wake,
      () => backend.state({ expireTokens: true }),
      () => backend.state({ expireTokens: true, refresh: 'refuse' }),
      ...FAULTS.map(fault => () => backend.rules({ key: pick(UPLOADS), times: 2, ...fault })),
      async () => {
        days.push(`2026-07-${15 + days.length}`);
        await phone.setClock(`${days.at(-1)}T10:00:00+05:30`);
        await backend.state({ now: `${days.at(-1)}T10:00:00+05:30` });
        await wake();
      },
    ];
    /** The identity provider still knows the worker and asks for nothing. */
    const signInAgain = async () => {
      await phone.goOnline();
      await backend.state({ refresh: 'normal' });
      await start();
      await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
      await page.getByRole('button', { name: 'LOGIN' }).click();
      await expect.poll(isSignedIn).toBe(true);
    };

    await openInsides(page);
    await context.setGeolocation({ latitude: 22.8352, longitude: 74.2551 });
    await page.goto('/');
    await signIn(page, WORKER);
    await expect(page.getByRole('button', { name: 'Open', exact: true })).toBeEnabled();

    for (let number = 1; number <= STEPS; number++) {
      await pick(troubles)();
      if (!(await isSignedIn())) await signInAgain();
      const kind = pick(Object.keys(SAVES));
      const saving = page.evaluate(SAVES[kind], { day: days.at(-1)!, number }).catch(() => undefined);
      if (next() < 0.2) {
        await page.waitForTimeout(below(100));
        await start();
      }
      const name = await saving;
      if (name) saved[kind].add(name);
    }

    await backend.rules();
    await backend.state({ refresh: 'normal' });
    await phone.goOnline();
    await start();
    await expect(async () => {
      if (!(await isSignedIn())) await signInAgain();
      await wake();
      const found = await arrived(page, days);
      for (const [kind, names] of Object.entries(saved)) {
        for (const name of names) expect(found[kind].filter(one => one === name), `${kind}: ${name}`).toHaveLength(1);
      }
    }).toPass({ timeout: 30_000 });
  });
}
