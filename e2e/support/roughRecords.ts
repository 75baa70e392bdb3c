import type { Page } from '@playwright/test';
import type { Backend } from './backend';

/** What a save goes by; `orphan` is the one whose record is corrected. */
export interface Given {
  day: string;
  number: number;
  orphan?: number;
}

export type Save = (given: Given & { face: string; meeting: number }) => Promise<string | undefined>;

interface Kind {
  /** Runs inside the app, as its screens do it, and names what the worker then takes for saved. */
  save: Save;
  /** The endpoint that takes it. */
  key: string;
  /** The records that a request to it carries, by the same names. */
  carried(body: any): string[];
  /** The day has one such record, and the app offers no second. */
  oncePerDay?: true;
  /** Whose it is, and then its last word what was noted: a later save of the same day or person takes its place. */
  replaces?: true;
  /** No list gives it back: the back end holds what the last request that it accepted has brought. */
  unlisted?: true;
  /** A request brings the day's earlier records along. */
  sendsEarlier?: true;
  /** When the record was made, where two may say the same. */
  madeAt?(body: any): string;
}

/** The day or the person whose record it is. */
export const subjectOf = (name: string) => name.slice(0, name.lastIndexOf(' '));

/** Who has an id is only being corrected. */
const newPeople = (parentId: string) => (people: any[]) => people.filter(one => one.parent_id === parentId && !one.id).map(one => one.name);
const performedOf = (tracking: any[]) => tracking.filter(one => one.activity_performed === 1).map(one => one.activity_id);
const deleted = (parentId: string) => (body: any) => (body.parent_id === parentId ? [body.name] : []);

/** Every kind of record that can wait on a worker's phone. */
export const KINDS: Record<string, Kind> = {
  open: {
    key: 'SET_AWC_OPEN_STATUS',
    carried: body => [body.date],
    oncePerDay: true,
    async save({ day }) {
      const { app } = window as any;
      return (await app('chooseDayState')(true, '')) ? day : undefined;
    },
  },
  attendance: {
    key: 'AWC_SET_DETAILS',
    replaces: true,
    sendsEarlier: true,
    carried: body => body.awc_beneficiary_zovorad.map((child: any) => `${body.date} ${child.id} ${child.amh_flag.replace('H', '')}`),
    async save({ day, number }) {
      const { app } = window as any;
      const marks = app('marksOf')(await app('storedChecklist')(day)) ?? { list: [] };
      // Few, so that one who came has her snack noted later.
      const child = marks.list[number % 2];
      const letter = child?.amh_flag?.includes('A') ? 'M' : 'A';
      if (!child || child.amh_flag?.includes(letter)) return undefined;
      await app('saveAttendance')(day, app('mark')(marks, child, letter, true));
      return `${day} ${child.id} ${letter === 'M' ? 'MA' : 'A'}`;
    },
  },
  activity: {
    key: 'GET_AWC_ACTIVITY_V2',
    carried: body => [`${body.date} ${performedOf(body.awc_activity_tracking)}`],
    madeAt: body => body.time,
    replaces: true,
    async save({ day, number }) {
      const { app } = window as any;
      const activities = await app('loadActivities')(day);
      // A sign-out at this moment leaves nothing to tick.
      if (activities.length === 0) return undefined;
      const performed = number % 3 === 0 ? [1, 2] : [1 + (number % 2)];
      return (await app('submitActivities')(day, activities, new Set(performed))) ? `${day} ${performed}` : undefined;
    },
  },
  centrePhoto: {
    key: 'SAVE_AWC_PHOTO',
    carried: body => [`${body.date} ${body.base64_image}`],
    replaces: true,
    unlisted: true,
    async save({ day, number }) {
      const { app } = window as any;
      const base64_image = btoa(`Centre ${number}`);
      await app('saveCentrePhoto')({ date: day, base64_image, isApiCall: false });
      return `${day} ${base64_image}`;
    },
  },
  ration: {
    key: 'SET_HCM_THR5',
    carried: body => body.data.map((entry: any) => `${body.data_entered_date} ${entry.beneficiary_id}`),
    async save({ day, number }) {
      const { app } = window as any;
      const category = 'children_3y_6y';
      await app('askForRationLists')({ types: [category] });
      const terms = { category, today: day, setting: [], stockTypeOf: () => undefined, checksFaces: true };
      const open = (app('rationListOf')(category) ?? []).filter((row: any) => app('isOffered')(row, 'hcm', terms));
      const row = open[number % open.length];
      if (!row) return undefined;
      const { type } = await app('saveEntries')(category, [app('rationEntryOf')(row, { kind: 'hcm' }, terms)], 600);
      app('closeOverlay')();
      return type === 'sent' || type === 'queued' ? `${day} ${row.beneficiary_id}` : undefined;
    },
  },
  registration: {
    key: 'CREATE_BENEFICIARY',
    carried: body => (body.age_unit ? [] : [body.name]),
    async save({ number }) {
      const { app } = window as any;
      const name = `Asha ${number}`;
      const request = { name, b_uniqueid: name, beneficiary_type: 'pregnant_woman', mobile: '9876543210', dob: '2001-03-08' };
      await app('addBeneficiary')(request, 'PregnantWoman');
      void app('syncRegistrations')();
      return name;
    },
  },
  orphan: {
    key: 'CREATE_BENEFICIARY',
    carried: body => (body.age_unit && !body.id ? [body.name] : []),
    async save({ number }) {
      const { app } = window as any;
      const name = `Munna ${number}`;
      await app('addBeneficiary')({ name, b_uniqueid: name, gender: 'M', age: 4, age_unit: 'year' }, 'GET_ORPHAN_FORM');
      return name;
    },
  },
  correction: {
    key: 'CREATE_BENEFICIARY',
    carried: body => (body.age_unit && body.id ? [`${body.id} ${body.name}`] : []),
    replaces: true,
    async save({ number, orphan: id }) {
      const { app } = window as any;
      const name = `Corrected${number}`;
      await app('addBeneficiary')({ id, name, b_uniqueid: name, gender: 'M', age: 4, age_unit: 'year' }, 'GET_ORPHAN_FORM');
      return `${id} ${name}`;
    },
  },
  head: {
    key: 'FAMILY_SAVE',
    carried: newPeople('1'),
    async save({ number }) {
      const { app } = window as any;
      const name = `Head ${number}`;
      await app('insertFamilyHead')({ name, family_id: name, mmid: name, parent_id: '1', members: [] });
      app('sendIfOnline')();
      return name;
    },
  },
  member: {
    key: 'FAMILY_SAVE',
    carried: newPeople('2'),
    async save({ number }) {
      const { app } = window as any;
      const name = `Member ${number}`;
      const families = (await app('allFamilies')()).filter(({ head }: any) => !head.name.startsWith('Alone'));
      const family_id = families[number % families.length]?.head.family_id;
      if (!family_id) return undefined;
      await app('addFamilyMember')(family_id, { name, family_id, mmid: name, parent_id: '2' });
      app('sendIfOnline')();
      return name;
    },
  },
  memberDeletion: {
    key: 'FAMILY_MEMBER_DELETE_V1',
    carried: deleted('2'),
    async save({ number }) {
      const { app } = window as any;
      const head = (await app('allFamilies')()).find(({ head }: any) => head.name === 'Large')?.head;
      const member = head?.members.find(({ name }: any) => name === `Leaver ${number}`);
      if (!member) return undefined;
      await app('deleteFromFamily')({ head_id: head.id, id: member.id, parent_id: '2', family_id: head.family_id, name: member.name });
      return member.name;
    },
  },
  headDeletion: {
    key: 'FAMILY_MEMBER_DELETE_V1',
    carried: deleted('1'),
    async save({ number }) {
      const { app } = window as any;
      const head = (await app('allFamilies')()).find(({ head }: any) => head.name === `Alone ${number}`)?.head;
      if (!head) return undefined;
      await app('deleteFromFamily')({ head_id: head.id, id: head.id, parent_id: '1', family_id: head.family_id, name: head.name });
      return head.name;
    },
  },
  facePhoto: {
    key: 'THR_UPLOAD_IMAGE_V1',
    carried: body => [`${body.beneficiary_id} ${body.profile_image}`],
    replaces: true,
    unlisted: true,
    async save({ number, face }) {
      const { app } = window as any;
      const [id, photo] = [80001, btoa(`Photo ${number}`)];
      const record = app('photoRecord')({ id }, { photo, vector: face });
      const send = (outlivesSession: boolean) => app('postSealed')(app('Api').THR_UPLOAD_IMAGE_V1, record, { lang: 'en', outlivesSession });
      // Nobody hears the answer once she is signed out.
      const post = async () => (await app('withLimit')(app('postFacePhoto')(record, send), 10_000))?.error === false;
      return (await (app('isOnline')() ? post() : app('queueFacePhoto')(record))) ? `${id} ${photo}` : undefined;
    },
  },
  parent: {
    key: 'NON_BENEFICIARY_PROFILE_SAVE',
    carried: body => [`${body.beneficiary_id} ${body.aadhar_number}`],
    replaces: true,
    unlisted: true,
    async save({ number }) {
      const { app } = window as any;
      const [beneficiary_id, aadhar_number] = [80002, `${500_000_000_000 + number}`];
      // Its row is written before it is sent, and no screen waits for the answer.
      void app('sendParentRecord')({ beneficiary_id, nb_aadhaar_flag: 'FATHER', aadhar_number });
      const waiting = (await app('dbase').statement(({ all }: any) =>
        all("SELECT dataOne FROM vl_common_table WHERE type = 'PARENT_AADHAAR'"),
      )) as any[];
      // A full phone keeps nothing.
      return waiting.some(({ dataOne }) => app('unseal')(dataOne).aadhar_number === aadhar_number)
        ? `${beneficiary_id} ${aadhar_number}`
        : undefined;
    },
  },
};

/** Gives the centre an orphan whose record can be corrected. */
export const registerOrphan = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    const { app } = window as any;
    const child = { name: 'Known', b_uniqueid: 'Known', gender: 'M', age: 4, age_unit: 'year' };
    return (await app('postSealed')(app('Api').CREATE_BENEFICIARY, child)).data.data.beneficiary_id;
  });

/** The worker gives up what the back end has turned down, as among the pending records. */
export const giveUpRefused = (page: Page) =>
  page.evaluate(async () => {
    const { app } = window as any;
    await app('countUnsent')();
    for (const { kind, stamp, id, state } of app('generalRecords')(app('appStore').getState().user.totalUnsyncHeaderBadgeCount.arr)) {
      if (state !== 'refused') continue;
      await (kind === 'Benef' ? app('removeRegistration')(Number(id)) : app('removeRefused')(kind, stamp, id));
    }
  });

/** Gives the centre somebody to delete at each of these steps: a member of its large family, or a head who lives alone. */
export const surveyFamilies = (page: Page, leavers: number[], alone: number[]) =>
  page.evaluate(
    async ([leavers, alone]) => {
      const { app } = window as any;
      const save = async (people: object[]) => (await app('postSealed')(app('Api').FAMILY_SAVE, people)).data.data;
      const [large] = await save(
        ['Large', ...alone.map(number => `Alone ${number}`)].map(name => ({ name, family_id: name, parent_id: '1' })),
      );
      await save(leavers.map(number => ({ name: `Leaver ${number}`, head_id: large.id, parent_id: '2' })));
      await app('renewFamilies')();
    },
    [leavers, alone],
  );

/** What the back end has, by kind and in the words of the saves; twice what it has twice. Deletions aren't among it. */
export async function arrived(page: Page, backend: Backend, days: string[]): Promise<Record<string, string[]>> {
  const found = await page.evaluate(async days => {
    const { app } = window as any;
    const { awc_id } = await app('readSession')();
    const ask = async (key: string, body: object): Promise<any> =>
      (await app('postSealed')(app('Api')[key], { awc_id, ...body })).data.data;
    const names = (people: any[]) => people.map(one => one.name);
    const orphans: any[] = await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'Orphan' });
    const families: any[] = await ask('FAMILY_LIST', {});
    const found: Record<string, string[]> = {
      ...{ open: [], attendance: [], activity: [], ration: [] },
      registration: names(await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'pregnant_woman' })),
      orphan: names(orphans),
      correction: orphans.map(one => `${one.id} ${one.name}`),
      head: names(families),
      member: families.flatMap(one => names(one.members)),
    };
    for (const date of days) {
      if ((await ask('GET_AWCOPEN_STATUS', { date })).awc_opened === 1) found.open.push(date);
      const activities: any[] = await ask('GET_AWC_ACTIVITY', { date });
      const performed = activities.filter(one => one.awc_activity_tracking[0]?.activity_performed === 1).map(one => one.id);
      if (performed.length > 0) found.activity.push(`${date} ${performed}`);
      const children: any[] = await ask('AWC_DETAILS', { date });
      const rows: any[] = await ask('GET_HCM_THR', { beneficiary_type: 'children_3y_6y', date });
      found.ration.push(...rows.filter(one => one.hcm_provided === 1).map(one => `${date} ${one.id}`));
      found.attendance.push(
        ...children.filter(one => one.amh_flag.includes('A')).map(one => `${date} ${one.id} ${one.amh_flag.replace('H', '')}`),
      );
    }
    return found;
  }, days);

  const accepted = (await backend.log()).filter(({ status }) => status === 200);
  for (const [kind, { key, carried, unlisted }] of Object.entries(KINDS)) {
    const names = unlisted ? accepted.filter(entry => entry.key === key).flatMap(({ body }) => carried(body)) : [];
    if (unlisted) found[kind] = [...new Map(names.map(name => [subjectOf(name), name])).values()];
  }
  return found;
}
