import { Api, getOpened, postSealed } from '../../core/request';
import { askForList } from '../../storage/cache/lists';
import { saveCentreUser } from './centreUsers';

jest.mock('../../core/request/calls', () => ({
  ...jest.requireActual('../../core/request/calls'),
  getOpened: jest.fn(),
  postSealed: jest.fn(),
}));
jest.mock('../../storage/cache/lists', () => ({ askForList: jest.fn() }));

const reply = (data: unknown) => ({ error: false, data: { status_code: 200, data }, statusText: '', errors: null });
const lost = { error: true, data: { status_code: 899, message: 'Network is not reachable.' }, statusText: '', errors: null };
const geeta = { name: 'Geeta', mobile_number: '9876500001', user_type_id: '2' };

test.each([
  ['a new user who is there is saved', geeta, { ...geeta, id: 7, user_type_id: 2 }, true],
  ['a changed one is', { ...geeta, id: '7' }, { ...geeta, id: 7 }, true],
  ["one who still has her old number isn't", { ...geeta, id: '7' }, { ...geeta, id: 7, mobile_number: '9876500002' }, false],
])('when the answer is lost, %s', async (_, values, held, isSaved) => {
  jest.mocked(askForList).mockClear();
  jest.mocked(postSealed).mockResolvedValue(lost);
  jest.mocked(getOpened).mockResolvedValue(reply([held]));
  expect(
    await saveCentreUser(values).then(
      () => true,
      () => false,
    ),
  ).toBe(isSaved);
  expect(jest.mocked(postSealed).mock.lastCall!.slice(0, 2)).toEqual(['id' in values ? Api.UPDATE_AWC_USER : Api.CREATE_AWC_USER, values]);
  expect(askForList).toHaveBeenCalledTimes(isSaved ? 1 : 0);
});
