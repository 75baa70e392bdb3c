import { act, renderHook } from '@testing-library/react-native';
import { Api } from '../../core/request';
import { storeHomeVisits, storedHomeVisits } from '../../storage/homeVisitLists';
import { prepareTables } from '../../storage/mainDatabase';
import { cardsOf } from './sections';
import { useCategoryVisits } from './useCategoryVisits';

jest.mock('../../platform/openSqlite', () => require('../../storage/sqliteForTests'));
jest.mock('../../platform/diskSpace', () => ({ freeDiskSpace: async () => Infinity }));
jest.mock('../../core/request', () => {
  const [postSave, postSealed] = [jest.fn(), jest.fn()];
  return { ...jest.requireActual('../../core/request'), postSave, postSealed };
});
const { postSave, postSealed }: Record<string, jest.Mock> = jest.requireMock('../../core/request');

const TODAY = '2026-07-15';
const row = (id: number) => ({ id, beneficiary_id: id, visit_dates: [{ visit_due_date: '2026-07-31' }] });

/** Opens the screen anew, with two visits due. */
async function openList() {
  const { result, unmount } = renderHook(() => useCategoryVisits('pregnant_woman'));
  await act(() => new Promise(setImmediate));
  const record = (place: number) => result.current.record(cardsOf(result.current.lists, 'today')[place], TODAY);
  return { record, unmount, due: () => result.current.lists!.today.data.map(({ id }) => id) };
}
const storedDue = async () => (await storedHomeVisits('pregnant_woman'))!.today.data.map(({ id }) => id);

beforeEach(async () => {
  await prepareTables();
  const none = { due_total_count: 0, data: [] };
  await storeHomeVisits({ today: { due_total_count: 3, data: [row(1), row(2), row(3)] }, upcoming: none, late: none }, 'pregnant_woman');
});

test('a visit whose answer comes late makes no other one due again', async () => {
  let answerFirst = (_reply: object) => {};
  postSave.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve))).mockResolvedValueOnce({ error: false, data: {} });
  const left = await openList();
  const first = left.record(0);
  left.unmount();

  const list = await openList();
  await act(() => list.record(1));
  answerFirst({ error: false, data: {} });
  await first;
  expect(list.due()).toEqual([1, 3]);
  expect(await storedDue()).toEqual([3]);
});

test.each([
  ['the phone had no time to note it', [{ id: 1, actual_visit_date: TODAY }], [2, 3]],
  ['another one made it on another day', [{ id: 1, actual_visit_date: '2026-07-12' }], undefined],
])('a visit that is refused since it is recorded counts when %s', async (_, completed, due) => {
  postSave.mockResolvedValueOnce({ error: true, data: { status_code: 409, message: 'Recorded already.' }, errors: null });
  postSealed.mockImplementation(async url => ({ error: false, data: { data: url === Api.HOMEVISIT_COMPLETED_LIST ? completed : {} } }));
  const list = await openList();
  const recording = act(() => list.record(0));
  await (due ? recording : expect(recording).rejects.toThrow('Recorded already.'));
  expect(await storedDue()).toEqual(due ?? [1, 2, 3]);
});
