import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Rule } from '../backend/dev/protocol';
import { expect, signIn, test, welcome } from './support';
import type { Backend } from './support/backend';
import type { Phone } from './support/phone';

/*
 * Days on which everything goes wrong, drawn by chance: the line drops, answers get lost, the app is closed in the middle
 * of a save, the session ends. Afterwards the back end must have all that the phone called saved, and have it once. More
 * of them: ROUGH_DAYS=5,6,7,8 npx playwright test -c e2e roughDays
 */
const SEEDS = (process.env.ROUGH_DAYS ?? '4,42').split(',').map(Number);
const STEPS = 20;
const WORKER = '9000000002';
const SUPERVISOR = '9000000004';
/** A face's vector, and the supervisor's meeting of today. */
const GIVEN = { face: readFileSync('backend/data/portraits/first.json', 'utf8'), meeting: 3 };

/** Always the same numbers for the same seed, from 0 up to 1. */
function chance(seed: number) {
  let state = seed * 7919;
  const next = () => (state = (state * 48271) % 2147483647) / 2147483647;
  return { next, below: (end: number) => Math.floor(next() * end), pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)] };
}

type Save = (given: { day: string; number: number; face: string; meeting: number }) => Promise<string | undefined>;

/** Each runs inside the app, as its screens do it, and tells what the worker then takes for saved. */
const SAVES: Record<string, Save> = {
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
    const activities = await app('loadActivities', 'submitActivities')(day);
    // A sign-out at this moment leaves nothing to tick.
    if (activities.length === 0 || activities.some(app('isPerformed'))) return undefined;
    return (await app('submitActivities')(day, activities, new Set([1]))) ? day : undefined;
  },
  async ration({ day, number }) {
    const { app } = window as any;
    const category = 'children_3y_6y';
    const terms = { category, today: day, setting: [], stockTypeOf: () => undefined, checksFaces: true };
    const open = (app('rationListOf')(category) ?? []).filter((row: any) => app('isOffered')(row, 'hcm', terms));
    const row = open[number % open.length];
    if (!row) return undefined;
    const { type } = await app('saveEntries')(category, [app('entryOf', 'HCM_TYPES')(row, { kind: 'hcm' }, terms)], 1000);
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
  async family({ number }) {
    const { app } = window as any;
    const name = `Head ${number}`;
    await app('insertFamilyHead')({ name, family_id: name, mmid: name, parent_id: '1', members: [] });
    app('sendIfOnline')();
    return name;
  },
  async member({ number }) {
    const { app } = window as any;
    const name = `Member ${number}`;
    const family_id = (await app('familyDataList')()).at(-1)?.head.family_id;
    if (!family_id) return undefined;
    await app('insertHeadMembers')(family_id, { name, family_id, mmid: name, parent_id: '2' });
    app('sendIfOnline')();
    return name;
  },
  async photo({ number, face }) {
    const { app } = window as any;
    const photo = btoa(`Photo ${number}`);
    return (await app('thrHcmImageClick')(app('photoRecord')({ id: 80001 + (number % 8) }, { photo, vector: face }))) ? photo : undefined;
  },
  async parent({ number }) {
    const { app } = window as any;
    const aadhar_number = `${500_000_000_000 + number}`;
    // Its row is written before it is sent, and no screen waits for the answer.
    void app('sendParentRecord')({ beneficiary_id: 80004, nb_aadhaar_flag: 'FATHER', aadhar_number });
    await app('dbase').transaction(async () => undefined);
    return aadhar_number;
  },
};

const storeVisit: Save = async ({ number, meeting }) => {
  const { app } = window as any;
  const [type, beneficiary_name] = [number === 0 ? 'Infra Visit' : 'Checklist', `Visit ${number}`];
  await app('storeVisit')({ visit_id: meeting, type, beneficiary_name, categoryParentId: '1', data: {} });
  return beneficiary_name;
};

const UPLOADS = [
  ...['SET_AWC_OPEN_STATUS', 'AWC_SET_DETAILS', 'GET_AWC_ACTIVITY_V2', 'GET_AWC_ACTIVITY', 'SET_HCM_THR5'],
  ...['CREATE_BENEFICIARY', 'FAMILY_SAVE', 'THR_UPLOAD_IMAGE_V1', 'NON_BENEFICIARY_PROFILE_SAVE', '*'],
];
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
    const families: any[] = await ask('FAMILY_LIST', {});
    found.family = families.map(one => one.name);
    found.member = families.flatMap(one => one.members.map((member: any) => member.name));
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

/** A newer photo or parent takes the place of the one before, so these count by the requests that the phone saw accepted. */
async function accepted(backend: Backend, key: string, field: string): Promise<string[]> {
  return (await backend.log(key)).filter(({ status }) => status === 200).map(({ body }) => body[field]);
}

/** A phone on a rough day: what can go wrong with it, and a save in the middle of that. */
function roughPhone(seed: number, page: Page, backend: Backend, phone: Phone, uploads: string[]) {
  const { next, below, pick } = chance(seed);
  const start = async () => {
    await page.goto('about:blank');
    await page.goto('/');
    await expect(welcome(page).or(page.getByTestId(/^route:/)).filter({ visible: true }).first()).toBeVisible();
  };
  const isSignedIn = () => page.evaluate(async () => Boolean(await (window as any).app('readSession')()));
  const wake = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

  /** The identity provider still knows the user and asks for nothing. */
  async function staySignedIn() {
    if (await isSignedIn()) return;
    await phone.goOnline();
    await backend.rules();
    await backend.state({ refresh: 'normal' });
    await start();
    await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
    await page.getByRole('button', { name: 'LOGIN' }).click();
    await expect.poll(isSignedIn).toBe(true);
  }

  return {
    pick,
    wake,
    staySignedIn,
    troubles: [
      phone.goOffline,
      phone.goOnline,
      start,
      wake,
      () => backend.state({ expireTokens: true }),
      () => backend.state({ expireTokens: true, refresh: 'refuse' }),
      ...FAULTS.map(fault => () => backend.rules({ key: pick(uploads), times: 2, ...fault })),
    ] as (() => Promise<unknown>)[],
    /** Now and then the app is closed before the save has ended. */
    async save(save: Save, day: string, number: number) {
      await staySignedIn();
      const saving = page.evaluate(save, { ...GIVEN, day, number }).catch(error => {
        // That is no trouble of the day: this journey has lost touch with the app's functions.
        expect.soft(error.message).not.toContain('TypeError');
        return undefined;
      });
      if (next() < 0.2) {
        await page.waitForTimeout(below(100));
        await start();
      }
      return saving;
    },
    async calmDown() {
      await backend.rules();
      await backend.state({ refresh: 'normal' });
      await phone.goOnline();
      await start();
    },
  };
}

for (const seed of SEEDS) {
  test(`what the phone called saved on rough days reaches the back end once (${seed})`, async ({ page, context, backend, phone }) => {
    test.slow();
    const rough = roughPhone(seed, page, backend, phone, UPLOADS);
    const days = ['2026-07-15'];
    const saved: Record<string, Set<string>> = Object.fromEntries(Object.keys(SAVES).map(kind => [kind, new Set()]));
    const nextDay = async () => {
      days.push(`2026-07-${15 + days.length}`);
      await phone.setClock(`${days.at(-1)}T10:00:00+05:30`);
      await backend.state({ now: `${days.at(-1)}T10:00:00+05:30` });
      await rough.wake();
    };

    await context.setGeolocation({ latitude: 22.8352, longitude: 74.2551 });
    await page.goto('/');
    await signIn(page, WORKER);
    await expect(page.getByRole('button', { name: 'Open', exact: true })).toBeEnabled();

    const kinds = Object.keys(SAVES);
    for (let number = 1; number <= STEPS; number++) {
      await rough.pick([...rough.troubles, nextDay])();
      // Each kind has its turn, and then chance decides.
      const kind = kinds[number - 1] ?? rough.pick(kinds);
      const name = await rough.save(SAVES[kind], days.at(-1)!, number);
      if (name) saved[kind].add(name);
    }

    await rough.calmDown();
    await expect(async () => {
      await rough.staySignedIn();
      await rough.wake();
      const found = await arrived(page, days);
      // The app may have been closed while such an answer was on its way; then the phone can't know, and sends again.
      found.photo = [...new Set(await accepted(backend, 'THR_UPLOAD_IMAGE_V1', 'profile_image'))];
      found.parent = [...new Set(await accepted(backend, 'NON_BENEFICIARY_PROFILE_SAVE', 'aadhar_number'))];
      for (const [kind, names] of Object.entries(saved)) {
        for (const name of names) expect(found[kind].filter(one => one === name), `${kind}: ${name}`).toHaveLength(1);
      }
      expect(await page.evaluate(() => (window as any).app('somethingWaits')()), 'something still waits').toBe(false);
    }).toPass({ timeout: 30_000 });
  });
}

for (const seed of process.env.ROUGH_DAYS ? SEEDS : SEEDS.slice(0, 1)) {
  test(`the visits that a supervisor stored on a rough day all go with the meeting's end (${seed})`, async ({ page, backend, phone }) => {
    const rough = roughPhone(seed, page, backend, phone, ['save_visit_data']);
    await page.goto('/');
    await signIn(page, SUPERVISOR);
    await expect(page.getByRole('button', { name: /Meena.*Debrief/ })).toBeVisible();

    const saved = [await page.evaluate(storeVisit, { ...GIVEN, day: '', number: 0 })];
    for (let number = 1; number <= 5; number++) {
      await rough.pick(rough.troubles)();
      saved.push(await rough.save(storeVisit, '', number));
    }
    const end = () => page.evaluate(id => (window as any).app('endMeeting')(id), GIVEN.meeting);
    await backend.rules({ key: 'save_visit_data', ...rough.pick(FAULTS) });
    await end().catch(() => undefined);

    await rough.calmDown();
    await expect(() => rough.staySignedIn().then(end)).toPass({ timeout: 30_000 });
    const { body } = (await backend.log('save_visit_data')).findLast(({ status }) => status === 200)!;
    const sent: string[] = body.visit_data.map((visit: any) => visit.beneficiary_name);
    for (const name of saved.filter(Boolean)) expect(sent.filter(one => one === name), name).toHaveLength(1);
  });
}
