import { network } from '../../core/network';
import { Api } from '../../core/request';
import { writeSession } from '../../core/session';
import { addSlice, appStore } from '../../core/store/appStore';
import { addWatcher } from '../../core/store/watchers';
import { keyValueStore } from '../../platform/keyValueStore';
import { aWhile } from '../../platform/waitForTests';
import { dataSlice, fetchDataRequest } from '../cache/dataSlice';
import { forgetLists } from '../cache/listState';
import { dbase, prepareTables } from '../mainDatabase';
import { unsentRegistrations } from '../sync/unsentRecords';
import { addBeneficiary, heldCorrection, ORPHAN } from './queue';
import { keptRefusalText, syncRegistrations } from './uploads';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const reply = (status_code: number, message = '', errors: object | null = null) => ({
  error: status_code !== 200,
  data: { status_code, message },
  errors,
});

const listsAskedFor: string[] = [];
addSlice(dataSlice);
addWatcher({
  type: fetchDataRequest.type,
  mode: 'every',
  run: async ({ payload }) => void listsAskedFor.push(payload.screen),
});

const badge = () => appStore.getState().user.totalUnsyncHeaderBadgeCount.total_count;
const sent = () => postSealed.mock.calls.map(([, { name }]) => name);

beforeEach(async () => {
  forgetLists();
  postSealed.mockReset().mockResolvedValue(reply(200));
  listsAskedFor.length = 0;
  network.set(true);
  await writeSession({ awc_id: 12 } as any);
  await prepareTables();
  await dbase.transaction(statements => statements.run('DELETE FROM add_benificiary'));
});

test('triggers that fire together send each registration once, in order, and ask once for each changed list', async () => {
  let underWay = 0;
  postSealed.mockImplementation(async () => {
    expect(underWay++).toBe(0);
    await new Promise(setImmediate);
    underWay--;
    return reply(200);
  });
  await addBeneficiary({ name: 'Asha', beneficiary_type: 'pregnant_woman' }, 'PregnantWoman');
  await addBeneficiary({ name: 'Ravi', beneficiary_type: 'children_0m_6m' }, 'Children_0m_6m');
  await addBeneficiary({ name: 'Gita', beneficiary_type: 'pregnant_woman' }, 'PregnantWoman');
  await aWhile();
  expect(badge()).toBe(3);

  await Promise.all([syncRegistrations(), syncRegistrations(), syncRegistrations({ orphansToo: true })]);
  expect(sent()).toEqual(['Asha', 'Ravi', 'Gita']);
  expect(listsAskedFor).toEqual(['beneficiaryList_pregnant_woman', 'thrHcmList_pregnant_woman', 'beneficiaryList_children_0m_6m']);
  expect(badge()).toBe(0);
});

test('an app that is closed while registrations are being sent asks for their lists again', async () => {
  const lists = ['beneficiaryList_lactating_mother', 'thrHcmList_lactating_mother', 'beneficiaryList_children_0m_6m'];
  const good = async () => (await Promise.all(lists.map(list => keyValueStore.getItem(`api_expiry_${list}`)))).filter(Boolean).length;
  const isGoodDuring: number[] = [];
  postSealed.mockImplementation(async () => {
    await aWhile(50);
    isGoodDuring.push(await good());
    return reply(isGoodDuring.length === 1 ? 500 : 200);
  });
  for (const list of lists) await keyValueStore.setItem(`api_expiry_${list}`, String(Date.now() + 60_000));
  await addBeneficiary({ name: 'Asha', beneficiary_type: 'lactating_mother', children_details: [{}] }, 'LactatingWoman');
  await syncRegistrations();
  await aWhile(50);
  expect(await good()).toBe(3);

  await addBeneficiary({ name: 'Ravi', beneficiary_type: 'children_3y_6y' }, 'Childrend_3y_6y');
  await syncRegistrations();
  // The first is on no list yet while the second is under way.
  expect(isGoodDuring).toEqual([0, 0, 0]);
});

test('orphans go only when the worker starts the sync; offline nothing goes', async () => {
  await addBeneficiary({ name: 'Mohan' }, ORPHAN);
  await syncRegistrations();
  network.set(false);
  await syncRegistrations({ orphansToo: true });
  expect(sent()).toEqual([]);

  network.set(true);
  await syncRegistrations({ orphansToo: true });
  expect(sent()).toEqual(['Mohan']);
});

test.each([
  ['waits', reply(500)],
  ['was refused', reply(422, 'Invalid', {})],
])('an orphan’s second correction takes the place of the first that %s', async (_, answer) => {
  await addBeneficiary({ id: 5, name: 'Mohan' }, ORPHAN);
  await addBeneficiary({ id: 6, name: 'Sita' }, ORPHAN);
  postSealed.mockResolvedValue(answer);
  await syncRegistrations({ orphansToo: true });
  expect(await heldCorrection({ id: 5 })).toEqual({ id: 5, name: 'Mohan' });
  await addBeneficiary({ id: '5', name: 'Mohan Lal' }, ORPHAN);
  expect(badge()).toBe(2);
  postSealed.mockClear().mockResolvedValue(reply(200));
  await syncRegistrations({ orphansToo: true });
  expect(sent()).toEqual(answer.data.status_code === 500 ? ['Sita', 'Mohan Lal'] : ['Mohan Lal']);
  expect(await heldCorrection({ id: 5 })).toBeUndefined();
});

test.each([
  [
    'an invalid one',
    reply(422, 'Invalid', { name: { message: 'Name is missing' }, dob: { message: 'Too old' } }),
    '3',
    'Name is missing\nToo old',
  ],
  ['one that conflicts', reply(409, 'Already registered', {}), '3', 'Already registered'],
  ['one of a category that the centre lacks', reply(404, 'No such centre'), '3', 'No such centre'],
  ['one that the service failed on', reply(500, 'Try later'), 'add', ''],
  ['one without an answer', reply(899, 'Network is not reachable.'), 'add', ''],
])('%s stays with what the service said, and only a refused one is not sent again', async (_, answer, syncAction, text) => {
  postSealed.mockResolvedValue(answer);
  await addBeneficiary({ name: 'Asha', beneficiary_type: 'pregnant_woman' }, 'PregnantWoman');
  await syncRegistrations();
  await syncRegistrations();

  expect(sent()).toHaveLength(syncAction === '3' ? 1 : 2);
  expect(listsAskedFor).toEqual([]);
  const { beneficiary } = await unsentRegistrations();
  expect(beneficiary).toMatchObject([{ syncAction }]);
  expect(keptRefusalText(beneficiary[0].issueMsg)).toBe(text);
});

test('a beneficiary without Aadhaar is registered at the address for those', async () => {
  await addBeneficiary({ name: 'Asha', registration_mode: 'NON_AADHAAR' }, 'PregnantWoman');
  await addBeneficiary({ name: 'Gita', registration_mode: '' }, 'PregnantWoman');
  await syncRegistrations();
  expect(postSealed.mock.calls.map(([url]) => url)).toEqual([Api.CREATE_BENEFICIARY_NON_ADHAAR, Api.CREATE_BENEFICIARY]);
});
