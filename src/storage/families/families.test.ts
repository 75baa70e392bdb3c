/*
 * Runs the families' storage and uploads against a test database, with the back end played by a
 * mocked `postSealed`. A test typically records or stores a family, changes it, runs
 * `syncFamilies`, and then compares the order of the posts with what `allFamilies` still holds.
 * The answers, the mock and the table are shared by the tests and set back before each one. An
 * answer queued with a `Once` call is used up before the standing one, so the moment of queuing
 * decides which post receives it.
 */
import { Api } from '../../core/request';
import { writeSession } from '../../core/session';
import { sleep } from '../../core/timing';
import { dbase, prepareTables } from '../mainDatabase';
import {
  addFamilyMember,
  allFamilies,
  deleteFromFamily,
  insertFamilyHead,
  isRefused,
  listedFamilies,
  removeRefusedMember,
  type FamilyHeadRecord,
} from './families';
import { renewFamilies } from './familyLists';
import { syncFamilies } from './familyUploads';

jest.mock('../../platform/openSqlite', () => require('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
// The rest of the request module stays real, so `Api` gives the same addresses here as in the code
// under test.
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const accepted = (data?: unknown) => ({ error: false, data: { status_code: 200, data } });
const refused = { error: true, data: { status_code: 422, message: 'Not allowed' } };

/**
 * Without an `id` the family counts as one that the back end hasn't registered. `rest` is spread
 * last and so overrides the defaults.
 */
const head = (family_id: string, rest: object = {}): FamilyHeadRecord => ({ family_id, category: 'SC', members: [], ...rest });
const ofServer = {
  id: 91,
  members: [
    { id: 92, name: 'Ravi' },
    { id: 93, name: 'Rani' },
  ],
  family_number: 4,
};

/** What the back end has answered with; a test replaces single answers. */
const answers: Record<string, unknown> = {};
/** Everything that was posted, as "what: whom". */
const posts = () =>
  postSealed.mock.calls.map(([url, body]) => {
    // A list as body becomes the names in it, with "head" for a record that has no name; another
    // body becomes its id. Two members posted together read "save Ravi,Rani", a deletion "delete
    // 92", and a request without an id just "fetch".
    const what = Object.entries({ save: Api.FAMILY_SAVE, delete: Api.FAMILY_MEMBER_DELETE_V1, fetch: Api.FAMILY_MEMBER_LIST });
    return `${what.find(([, address]) => address === url)?.[0]} ${body.length ? body.map((one: any) => one.name ?? 'head') : (body.id ?? '')}`.trim();
  });

/** One family as the server sent it, or one recorded here. */
async function storeFamily(family: FamilyHeadRecord) {
  // The queued answer goes to the list request of `renewFamilies`. Clearing the mock afterwards
  // forgets that post but keeps the standing answers, so `posts()` begins with what the test
  // itself causes.
  postSealed.mockResolvedValueOnce(accepted([family]));
  await renewFamilies();
  postSealed.mockClear();
}
/**
 * `parent_id` is '1' when the head is deleted and '2' for a member; 91 is the head's id in
 * `ofServer`.
 */
const deletion = (id: number, parent_id: '1' | '2') => ({ head_id: 91, id, parent_id, family_id: 'A' });

beforeEach(async () => {
  // Tests overwrite single entries of this shared object, so all three are put back.
  Object.assign(answers, {
    [Api.FAMILY_SAVE]: accepted([{ id: 91 }]),
    [Api.FAMILY_MEMBER_DELETE_V1]: accepted(),
    [Api.FAMILY_MEMBER_LIST]: accepted(head('A', ofServer)),
  });
  // The reset also drops queued answers that an earlier test left unused. `answers` is read at the
  // time of the post, so a test can still change an entry later.
  postSealed.mockReset().mockImplementation(async url => answers[url]);
  await writeSession({ awc_id: 12 } as any);
  await prepareTables();
  await dbase.transaction(statements => statements.run('DELETE FROM vl_common_table'));
});

test('a family recorded offline goes on after the last accepted step and registers nobody twice', async () => {
  await insertFamilyHead(head('A', { family_number: 7 }));
  await addFamilyMember('A', { name: 'Ravi' });
  await addFamilyMember('A', { name: 'Rani' });
  expect((await allFamilies())[0].syncAction).toBe('hm');

  // Only the first post, the head's, is accepted. The members are then refused together and tried
  // one by one, which leaves 'm' of the 'hm' that waited.
  postSealed.mockResolvedValueOnce(answers[Api.FAMILY_SAVE]).mockResolvedValue(refused);
  await syncFamilies();
  expect(posts()).toEqual(['save head', 'save Ravi,Rani', 'save Ravi', 'save Rani']);
  // The id 91 from the head's answer has reached the waiting members, along with the head's family
  // number and category.
  expect((await allFamilies())[0]).toMatchObject({
    syncAction: 'm',
    head: { id: 91 },
    newMembers: [
      { name: 'Ravi', head_id: 91, family_number: 7, category: 'SC' },
      { name: 'Rani', head_id: 91 },
    ],
  });

  postSealed.mockReset().mockImplementation(async url => answers[url]);
  // The second round begins with the members: a further "save head" here would register the family
  // twice.
  await syncFamilies();
  expect(posts()).toEqual(['save Ravi,Rani', 'fetch']);
  expect(await allFamilies()).toMatchObject([{ syncAction: '', head: ofServer, newMembers: [] }]);
});

test.each<[string, () => Promise<void>, string[], object[]]>([
  ['a new member', () => addFamilyMember('A', { name: 'Gita' }), ['save Gita', 'fetch'], [{ syncAction: '' }]],
  ['a deleted member', () => deleteFromFamily(deletion(92, '2')), ['delete 92', 'fetch'], [{ syncAction: '' }]],
  ['a deleted head', () => deleteFromFamily(deletion(91, '1')), ['delete 91'], []],
  [
    'a deleted and a new member',
    async () => {
      await deleteFromFamily(deletion(92, '2'));
      await addFamilyMember('A', { name: 'Gita' });
    },
    ['save Gita', 'delete 92', 'save head', 'fetch'],
    [{ syncAction: '' }],
  ],
])('%s is sent and the family fetched anew', async (_, change, expected, left) => {
  // The family comes from the server, so nothing of it waits and each expected post stems from the
  // change alone.
  await storeFamily(head('A', ofServer));
  await change();
  await syncFamilies();
  expect(posts()).toEqual(expected);
  expect(await allFamilies()).toMatchObject(left);
});

test('a refused save waits on as it is; a refused deletion is told and not tried again', async () => {
  await storeFamily(head('A', ofServer));
  answers[Api.FAMILY_SAVE] = refused;
  await addFamilyMember('A', { name: 'Gita' });
  await syncFamilies();
  expect(posts()).toEqual(['save Gita']);
  expect(await allFamilies()).toMatchObject([{ syncAction: 'm', newMembers: [{ name: 'Gita' }], objection: 'Not allowed' }]);

  answers[Api.FAMILY_SAVE] = accepted();
  answers[Api.FAMILY_MEMBER_DELETE_V1] = refused;
  await deleteFromFamily(deletion(92, '2'));
  // A new change clears the objection to the earlier save.
  expect(await allFamilies()).toMatchObject([{ objection: null }]);
  // Two rounds run, but the refused deletion is posted once. The first "save Gita" in the list
  // below is from the round before, as the calls weren't cleared.
  await syncFamilies();
  await syncFamilies();
  expect(posts()).toEqual(['save Gita', 'save Gita', 'delete 92', 'fetch']);
  // The member that the back end keeps is back on the phone too.
  expect(await allFamilies()).toMatchObject([{ syncAction: '', refusal: { message: 'Not allowed' }, head: ofServer }]);
});

test('a refused member holds up neither the others of her family nor the deletions, and can be given up', async () => {
  await storeFamily(head('A', ofServer));
  for (const name of ['Gita', 'Mohan', 'Sita']) await addFamilyMember('A', { name, mmid: name });
  await deleteFromFamily(deletion(92, '2'));
  // Any save that includes Mohan is refused, so the joint one fails as well, and only the single
  // saves show who is at fault.
  postSealed.mockImplementation(async (url, body) =>
    url === Api.FAMILY_SAVE && body.some(({ name }: any) => name === 'Mohan') ? refused : answers[url],
  );
  await syncFamilies();
  expect(posts()).toEqual(['save Gita,Mohan,Sita', 'save Gita', 'save Mohan', 'save Sita', 'delete 92', 'save Mohan']);
  expect(await allFamilies()).toMatchObject([
    { syncAction: 'm', newMembers: [{ name: 'Mohan' }], deletions: [], objection: 'Not allowed' },
  ]);

  // The head's `members` include those still waiting to be sent, so head and members together
  // cover everybody who can be refused.
  const [family] = await allFamilies();
  const refusedOnes = [family.head, ...family.head.members].filter(person => isRefused(family, person));
  expect(refusedOnes).toMatchObject([{ name: 'Mohan' }]);
  await removeRefusedMember('A', refusedOnes[0]);
  await storeFamily(head('A', ofServer));
  expect(await allFamilies()).toMatchObject([{ syncAction: '', head: ofServer, newMembers: [] }]);
});

test('a family that was refused as a whole can be given up person by person', async () => {
  await insertFamilyHead({ ...head('B', {}), id: undefined, members: [] });
  for (const name of ['Gita', 'Mohan']) await addFamilyMember('B', { name, mmid: name });
  answers[Api.FAMILY_SAVE] = refused;
  await syncFamilies();
  const refusedOnes = async () =>
    (await allFamilies()).flatMap(one => [one.head, ...one.head.members].filter(person => isRefused(one, person)));
  expect(await refusedOnes()).toHaveLength(3);
  for (const left of [2, 1]) {
    // The head comes first in the list, so taking the last person removes the members before her:
    // three refused, then two, then the head alone.
    await removeRefusedMember('B', (await refusedOnes()).at(-1)!);
    expect(await refusedOnes()).toHaveLength(left);
  }
});

test("a deletion that meets the session's end waits on, and the one accepted before it isn't sent again", async () => {
  await storeFamily(head('A', ofServer));
  await deleteFromFamily(deletion(92, '2'));
  await deleteFromFamily(deletion(93, '2'));
  // The first deletion is accepted. During the second the session is replaced and the answer is
  // 401, which must leave the deletion waiting, unlike the 422 of a refusal.
  postSealed.mockResolvedValueOnce(accepted()).mockImplementationOnce(async () => {
    await writeSession({ awc_id: 12, signInId: 'the next' } as any);
    return { error: true, data: { status_code: 401 } };
  });
  await syncFamilies();

  await syncFamilies();
  expect(posts()).toEqual(['delete 92', 'delete 93', 'delete 93', 'fetch']);
});

test('on a slow line no second round sends a family that is still under way', async () => {
  await storeFamily(head('A', ofServer));
  for (const id of [92, 93, 94]) await deleteFromFamily(deletion(id, '2'));
  // Faked only after the family is stored, so that the setup runs on real time.
  jest.useFakeTimers();
  postSealed.mockImplementation(url => sleep(60_000).then(() => answers[url]));
  const run = syncFamilies();
  // Four posts of 60 seconds take 240,000 ms; the 600,000 ms leave ample time for an unwanted
  // second round to show. The real timers return even if this fails, or later tests would hang on
  // the fake ones.
  await jest.advanceTimersByTimeAsync(600_000).finally(jest.useRealTimers);
  await run;
  expect(posts()).toEqual(['delete 92', 'delete 93', 'delete 94', 'fetch']);
});

test('steps of a family that a full phone cannot note are not sent again', async () => {
  // With `query_only` on, SQLite refuses writes but still answers reads, which is how a full phone
  // is imitated.
  const isFull = (full: boolean) => dbase.statement(({ run }) => run(`PRAGMA query_only = ${full}`));
  await insertFamilyHead(head('A'));
  await addFamilyMember('A', { name: 'Ravi' });
  await isFull(true);
  // Two rounds run while nothing can be written and a third once it can. Together they may send
  // each step only once.
  await syncFamilies();
  await syncFamilies();
  await isFull(false);
  await syncFamilies();
  expect(posts()).toEqual(['save head', 'save Ravi', 'fetch']);
  // The second post is Ravi's, and it carries the id that the head's answer gave.
  expect(postSealed.mock.calls[1][1]).toMatchObject([{ name: 'Ravi', head_id: 91 }]);

  await deleteFromFamily(deletion(91, '1'));
  postSealed.mockClear();
  await isFull(true);
  await syncFamilies();
  await syncFamilies();
  await isFull(false);
  await syncFamilies();
  expect(posts()).toEqual(['delete 91']);
  expect(await allFamilies()).toEqual([]);
});

test('a member added while the head or another member is under way is sent next, with the id that the head was given', async () => {
  await insertFamilyHead(head('A'));
  for (const name of ['Ravi', 'Rani']) {
    // Each answer first adds the next member: Ravi while the head is being saved, Rani while Ravi
    // is. The single round below has to pick up both.
    postSealed.mockImplementationOnce(async () => {
      await addFamilyMember('A', { name });
      return accepted([{ id: 91 }]);
    });
  }
  await syncFamilies();
  expect(posts()).toEqual(['save head', 'save Ravi', 'save Rani', 'fetch']);
  // Calls 1 and 2 are the two member saves; the first record of each body is looked at.
  expect(postSealed.mock.calls.slice(1, 3).map(([, [member]]) => member.head_id)).toEqual([91, 91]);
});

test("the back end's list replaces only what doesn't wait, and brings no family twice", async () => {
  await storeFamily(head('old'));
  await insertFamilyHead(head('waiting'));
  const families = async () => (await allFamilies()).map(family => `${family.head.family_id} ${family.syncAction}`.trim());

  postSealed.mockResolvedValueOnce(refused);
  await expect(renewFamilies()).rejects.toBeTruthy();
  expect(await families()).toEqual(['old', 'waiting h']);

  // A family is recorded while the list is on its way, so the list can't know of it and must not
  // remove it. "waiting" is in the list too, yet stays a single entry with its 'h'.
  postSealed.mockImplementationOnce(async () => {
    await insertFamilyHead(head('recorded meanwhile'));
    return accepted([head('waiting'), head('new')]);
  });
  await renewFamilies();
  expect(await families()).toEqual(['waiting h', 'recorded meanwhile h', 'new']);
});

test('a member saved after a late list joins her family, and is not taken when the family is gone', async () => {
  await storeFamily(head('A', ofServer));
  // The same family arrives a second time, and the member added afterwards must still find it by
  // its `family_id`.
  await storeFamily(head('A', ofServer));
  await addFamilyMember('A', { name: 'Gita' });
  expect(await allFamilies()).toMatchObject([{ newMembers: [{ name: 'Gita' }] }]);
  await expect(addFamilyMember('B', { name: 'Mohan' })).rejects.toBeTruthy();
});

test.each<[string, () => Promise<unknown>, unknown[]]>([
  [
    'a member who was added and sent',
    () => addFamilyMember('A', { name: 'Gita' }),
    [{ syncAction: '', head: { members: [{ name: 'Gita' }] } }],
  ],
  ['the end of a family that was deleted', () => deleteFromFamily(deletion(91, '1')), []],
])('%s outlives a list that was asked for before', async (_, change, expected) => {
  await storeFamily(head('A', { ...ofServer, members: [] }));
  answers[Api.FAMILY_MEMBER_LIST] = accepted(head('A', { ...ofServer, members: [{ id: 94, name: 'Gita' }] }));
  // The change is made and sent in full while the list is under way. This answer was queued for
  // the list request and is used up by it, so the posts of the inner round get the standing ones.
  // The list then arrives with the state from before the change: without Gita, or with the deleted
  // family.
  postSealed.mockImplementationOnce(async () => {
    await change();
    await syncFamilies();
    return accepted([head('A', { ...ofServer, members: [] })]);
  });
  await renewFamilies();
  expect(await allFamilies()).toMatchObject(expected);
});

test("a row that can't be opened takes no other family out of the list", async () => {
  await insertFamilyHead(head('A'));
  // B isn't stored yet, so the update without a condition spoils A's row alone.
  await dbase.transaction(statements => statements.run("UPDATE vl_common_table SET dataOne = 'torn'"));
  await insertFamilyHead(head('B'));
  // The spoiled row stays in the list with an undefined head, and B is still read.
  expect((await listedFamilies()).map(family => family.head()?.family_id)).toEqual([undefined, 'B']);
});
