import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { appNavigation } from '../core/navigation';
import { Api, postSealed } from '../core/request';
import type { UserSession } from '../core/session';
import { singleDispatch } from '../core/store/contextStore';
import { showError } from '../core/toast';
import { refreshPerson, removeRecord, renewCategory } from '../storage/cache/lists';
import { DELETE, REPORT_DEATH, type ListAction } from './menu/listMenus';
import { Popup } from './menu/Popup';
import { MigrateProfile } from './outcome/MigrateProfile';

jest.mock('../core/request', () => {
  const postSealed = jest.fn();
  return { ...jest.requireActual('../core/request'), postSealed, postSave: (url: string, body: object) => postSealed(url, body) };
});
jest.mock('../core/toast', () => ({ ...jest.requireActual('../core/toast'), showError: jest.fn() }));
jest.mock('../platform/network', () => ({ isConnectedNow: async () => true }));
jest.mock('../storage/cache/lists', () => ({
  listOf: jest.fn(),
  refreshPerson: jest.fn(),
  removeRecord: jest.fn(),
  renewCategory: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../ui/headers', () => ({ Header: () => null }));

const her = { id: 7, beneficiary_id: 70, beneficiary_type: 'pregnant_woman', name: 'Rani', mobile: '9876500001', aadhar_flag: 'S' };

const answer = (error: boolean) =>
  jest.mocked(postSealed).mockResolvedValue({ error, data: { message: 'Refused' }, statusText: '', errors: null });
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
async function press(...texts: string[]) {
  for (const text of texts) {
    fireEvent.press(screen.getByText(text));
    await wait(100);
  }
}

async function confirm(entry: ListAction, props: Partial<Parameters<typeof Popup>[0]>) {
  render(<Popup item={her} screenName="PregnantWomen" entries={[entry]} onClose={jest.fn()} {...props} />);
  await press(entry.title, 'Yes', 'Yes');
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date('2026-07-15T10:00:00') });
  singleDispatch.setUserData({ id: 5, awc_id: 12 } as UserSession);
});

test.each([
  [true, { marked: [], told: [['Deletion request not complete. Please try again after some time.']] }],
  [false, { marked: [[7]], told: [] }],
])('a deletion that is refused: %s', async (isRefused, outcome) => {
  answer(isRefused);
  const markDeleted = jest.fn();
  render(<Popup item={her} screenName="PregnantWomen" entries={[DELETE]} markDeleted={markDeleted} onClose={jest.fn()} />);
  await press(DELETE.title, 'Yes');
  expect(postSealed).toHaveBeenCalledWith(Api.DELETE_BENEFICIARY, expect.objectContaining({ b_id: 7, b_request_aww_id: 5, b_awcid: 12 }));
  expect({ marked: markDeleted.mock.calls, told: jest.mocked(showError).mock.calls }).toEqual(outcome);
  expect(refreshPerson).toHaveBeenCalledWith('pregnant_woman', 7);
});

test.each([
  [
    { isRefused: false, isOnProfile: false },
    { sent: 1, removed: [['pregnant_woman', 7]], back: 0, told: [] },
  ],
  [
    { isRefused: false, isOnProfile: true },
    { sent: 1, removed: [['pregnant_woman', 7]], back: 1, told: [] },
  ],
  [
    { isRefused: true, isOnProfile: true },
    { sent: 2, removed: [], back: 0, told: [['Refused'], ['Refused']] },
  ],
])('a death confirmed twice with %j ends in %j', async ({ isRefused, isOnProfile }, outcome) => {
  answer(isRefused);
  const goBack = jest.spyOn(appNavigation, 'goBack');
  await confirm(REPORT_DEATH, { isOnProfile });
  expect(postSealed).toHaveBeenCalledWith(Api.BENEFICIARY_DECEASED, expect.objectContaining({ beneficiary_id: 7, mobile_no: her.mobile }));
  expect({
    sent: jest.mocked(postSealed).mock.calls.length,
    removed: jest.mocked(removeRecord).mock.calls,
    back: goBack.mock.calls.length,
    told: jest.mocked(showError).mock.calls,
  }).toEqual(outcome);
});

describe('the end of a pregnancy', () => {
  const open = (lmp: string) => {
    const params = { beneficiary: { ...her, lmp }, screenName: 'PregnantWomen' };
    render(<MigrateProfile navigation={{} as never} route={{ name: 'MigrateProfile', params }} />);
  };
  const pickToday = async () => {
    fireEvent.press(screen.getByRole('button', { name: /Delivery Date/ }));
    await press('15', 'OK');
  };

  test('an outcome takes the place of a delivery date, and leads back to the list', async () => {
    answer(false);
    const goToList = jest.spyOn(appNavigation, 'goToList');
    open('2025-11-15');
    await pickToday();
    await press('Still Birth', 'MIGRATE');
    expect(screen.getByText(/to inactive\?/)).toBeVisible();
    await press('OK');
    expect(jest.mocked(postSealed).mock.calls).toEqual([
      [
        Api.MIGRATE_BENEFICIARY,
        {
          ...{ form: 1, beneficiary_type: 'pregnant_woman', id: 7, awc_id: 12, migrate_profile_block: 'still_birth', delivery_date: '' },
          ...{ abortion_within_20_weeks: 0, abortion_after_20_weeks: 0, still_birth: 1, miscarriage: 0 },
        },
      ],
    ]);
    expect(jest.mocked(removeRecord).mock.calls).toEqual([['pregnant_woman', 7]]);
    await wait(4000);
    expect(goToList).toHaveBeenCalledWith('PregnantWomen');
  });

  test("a delivery leads to the newborn's registration", async () => {
    answer(false);
    const navigate = jest.spyOn(appNavigation, 'navigate');
    open('2025-11-15');
    await pickToday();
    await press('MIGRATE', 'OK');
    expect(jest.mocked(renewCategory).mock.calls).toEqual([['lactating_mother']]);
    await wait(6000);
    const beneficiary = expect.objectContaining({ dob: '2026-07-15', mother_name: 'Rani' });
    expect(navigate).toHaveBeenCalledWith('Children_0m_6m', { fromMigrationScreen: true, beneficiary });
  });

  test('before seven months there is no delivery', () => {
    open('2026-02-15');
    expect(screen.getByText(/only 5 months pregnant/)).toBeVisible();
    expect(screen.getByRole('button', { name: /Delivery Date/ })).toBeDisabled();
  });
});
