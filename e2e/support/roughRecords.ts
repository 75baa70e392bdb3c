import type { Page } from '@playwright/test';
import type { Backend } from './backend';

export type Save = (given: { day: string; number: number; face: string; meeting: number }) => Promise<string | undefined>;

interface Kind {
  /** Runs inside the app, as its screens do it, and names what the worker then takes for saved. */
  save: Save;
  /** The endpoint that takes it. */
  key: string;
  /** The records that a request to it carries, by the same names. */
  carried(body: any): string[];
  /** The day has one such record, which a second save would replace. */
  oncePerDay?: true;
  /** No list gives it back, or only the newest: it has arrived with a request that the back end accepted. */
  unlisted?: true;
  /** Whose it is, by the number of the save. A newer one of the same person takes the place of one that waits. */
  person?(number: number): number;
}

const villager = (number: number) => 80001 + (number % 8);

/** Who has an id is only being corrected. */
const newPeople = (parentId: string) => (people: any[]) => people.filter(one => one.parent_id === parentId && !one.id).map(one => one.name);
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
    // A save sends the day's earlier marks along.
    carried: body => [`${body.date} ${body.awc_beneficiary_zovorad.at(-1).id}`],
    async save({ day, number }) {
      const { app } = window as any;
      const { list = [], changes, isOfDay } = (await app('dailyActivityChecklist')(day)) ?? {};
      const marks = isOfDay ? { list, changes } : { list: list.map((one: any) => ({ ...one, amh_flag: '' })), changes: [] };
      const absent = marks.list.filter((one: any) => !one.amh_flag);
      const child = absent[number % absent.length];
      if (!child) return undefined;
      await app('saveAttendance')(day, app('mark')(marks, child, 'A', true));
      return `${day} ${child.id}`;
    },
  },
  activity: {
    key: 'GET_AWC_ACTIVITY_V2',
    carried: body => [body.date],
    oncePerDay: true,
    async save({ day }) {
      const { app } = window as any;
      const activities = await app('loadActivities', 'submitActivities')(day);
      // A sign-out at this moment leaves nothing to tick.
      if (activities.length === 0) return undefined;
      return (await app('submitActivities')(day, activities, new Set([1]))) ? day : undefined;
    },
  },
  centrePhoto: {
    key: 'SAVE_AWC_PHOTO',
    carried: body => [body.base64_image],
    oncePerDay: true,
    unlisted: true,
    async save({ day }) {
      const { app } = window as any;
      await app('saveCentrePhoto')({ date: day, base64_image: btoa(day), isApiCall: false });
      return btoa(day);
    },
  },
  ration: {
    key: 'SET_HCM_THR5',
    carried: body => body.data.map((entry: any) => `${body.data_entered_date} ${entry.beneficiary_id}`),
    async save({ day, number }) {
      const { app } = window as any;
      const category = 'children_3y_6y';
      const terms = { category, today: day, setting: [], stockTypeOf: () => undefined, checksFaces: true };
      const open = (app('rationListOf')(category) ?? []).filter((row: any) => app('isOffered')(row, 'hcm', terms));
      const row = open[number % open.length];
      if (!row) return undefined;
      const { type } = await app('saveEntries')(category, [app('entryOf', 'HCM_TYPES')(row, { kind: 'hcm' }, terms)], 600);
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
    carried: body => (body.age_unit ? [body.name] : []),
    async save({ number }) {
      const { app } = window as any;
      const name = `Munna ${number}`;
      await app('addBeneficiary')({ name, b_uniqueid: name, gender: 'M', age: 4, age_unit: 'year' }, 'GET_ORPHAN_FORM');
      return name;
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
      const families = (await app('familyDataList')()).filter(({ head }: any) => !head.name.startsWith('Alone'));
      const family_id = families[number % families.length]?.head.family_id;
      if (!family_id) return undefined;
      await app('insertHeadMembers')(family_id, { name, family_id, mmid: name, parent_id: '2' });
      app('sendIfOnline')();
      return name;
    },
  },
  memberDeletion: {
    key: 'FAMILY_MEMBER_DELETE_V1',
    carried: deleted('2'),
    async save({ number }) {
      const { app } = window as any;
      const head = (await app('familyDataList')()).find(({ head }: any) => head.name === 'Large')?.head;
      const member = head?.members.find(({ name }: any) => name === `Leaver ${number}`);
      if (!member) return undefined;
      await app('deleteHeadMembers')({ head_id: head.id, id: member.id, parent_id: '2', family_id: head.family_id, name: member.name });
      return member.name;
    },
  },
  headDeletion: {
    key: 'FAMILY_MEMBER_DELETE_V1',
    carried: deleted('1'),
    async save({ number }) {
      const { app } = window as any;
      const head = (await app('familyDataList')()).find(({ head }: any) => head.name === `Alone ${number}`)?.head;
      if (!head) return undefined;
      await app('deleteHeadMembers')({ head_id: head.id, id: head.id, parent_id: '1', family_id: head.family_id, name: head.name });
      return head.name;
    },
  },
  facePhoto: {
    key: 'THR_UPLOAD_IMAGE_V1',
    carried: body => [body.profile_image],
    unlisted: true,
    person: villager,
    async save({ number, face }) {
      const { app } = window as any;
      const photo = btoa(`Photo ${number}`);
      return (await app('thrHcmImageClick')(app('photoRecord')({ id: 80001 + (number % 8) }, { photo, vector: face }))) ? photo : undefined;
    },
  },
  parent: {
    key: 'NON_BENEFICIARY_PROFILE_SAVE',
    carried: body => [body.aadhar_number],
    unlisted: true,
    person: villager,
    async save({ number }) {
      const { app } = window as any;
      const aadhar_number = `${500_000_000_000 + number}`;
      // Its row is written before it is sent, and no screen waits for the answer.
      void app('sendParentRecord')({ beneficiary_id: 80001 + (number % 8), nb_aadhaar_flag: 'FATHER', aadhar_number });
      await app('dbase').transaction(async () => undefined);
      return aadhar_number;
    },
  },
};

/** Gives the centre somebody to delete at each of these steps: a member of its large family, or a head who lives alone. */
export const surveyFamilies = (page: Page, leavers: number[], alone: number[]) =>
  page.evaluate(
    async ([leavers, alone]) => {
      const { app } = window as any;
      const save = async (people: object[]) => (await app('postSealed')(app('Api').FAMILY_SAVE, people)).data.data;
      const [large] = await save(['Large', ...alone.map(number => `Alone ${number}`)].map(name => ({ name, family_id: name, parent_id: '1' })));
      await save(leavers.map(number => ({ name: `Leaver ${number}`, head_id: large.id, parent_id: '2' })));
      await app('deleteUpdatedHeadListing')();
    },
    [leavers, alone],
  );

/** What the back end has, by kind and in the words of the saves; twice what it has twice. Deletions aren't among it. */
export async function arrived(page: Page, backend: Backend, days: string[]): Promise<Record<string, string[]>> {
  const found = await page.evaluate(async days => {
    const { app } = window as any;
    const { awc_id } = await app('readSession')();
    const ask = async (key: string, body: object): Promise<any> => (await app('postSealed')(app('Api')[key], { awc_id, ...body })).data.data;
    const names = (people: any[]) => people.map(one => one.name);
    const families: any[] = await ask('FAMILY_LIST', {});
    const found: Record<string, string[]> = {
      ...{ open: [], attendance: [], activity: [], ration: [] },
      registration: names(await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'pregnant_woman' })),
      orphan: names(await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'Orphan' })),
      head: names(families),
      member: families.flatMap(one => names(one.members)),
    };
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

  const accepted = (await backend.log()).filter(({ status }) => status === 200);
  for (const [kind, { key, carried, unlisted }] of Object.entries(KINDS)) {
    if (unlisted) found[kind] = [...new Set(accepted.filter(entry => entry.key === key).flatMap(({ body }) => carried(body)))];
  }
  return found;
}
