import { act, renderHook } from '@testing-library/react-native';
import { heldCharges, loadCharges, type Charge } from '../../accounts';
import { setLanguage } from '../../core/i18n';
import { network } from '../../core/network';
import { postSupervision } from '../../core/request';
import { singleDispatch } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { scheduleChanged } from '../charge';
import { useCharges, useSchedule } from './useSchedule';

let mockIsShown = true;
jest.mock('../../ui/screenShown', () => ({ useScreenShown: () => mockIsShown, useIsInFront: () => () => mockIsShown }));
jest.mock('../../accounts', () => ({ ...jest.requireActual('../../accounts/roles/charges'), WORKER: 'AWW', loadCharges: jest.fn() }));
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSupervision: jest.fn() }));
jest.mock('../../core/toast');
jest.mock('./requests', () => ({ getDailyStatusRecords: jest.fn() }));

const answerOf = (first_name: string) => ({
  failed: false,
  status: 200,
  message: '',
  data: { getTodaysScheduledVisitData: [{ first_name }] },
});
const asked = () => jest.mocked(postSupervision).mock.calls.length;
const settle = () => act(async () => undefined);

async function openHome(charges: Charge[]) {
  jest.clearAllMocks();
  singleDispatch.setCurrentUserRole('SECTOR_LEVEL_USER');
  heldCharges.set([]);
  jest.mocked(loadCharges).mockImplementation(async () => {
    heldCharges.set(charges);
    return charges;
  });
  jest.mocked(postSupervision).mockResolvedValue(answerOf('first'));
  const home = renderHook(() => {
    useCharges();
    return useSchedule();
  });
  await settle();

  const show = async (isShown: boolean) => {
    mockIsShown = isShown;
    home.rerender({});
    await settle();
  };
  /** Leaves the home, and comes back after `meanwhile`. */
  const comeBack = async (meanwhile?: () => unknown) => {
    await show(false);
    await act(async () => meanwhile?.());
    await show(true);
  };
  return { comeBack, schedule: () => home.result.current };
}

test('the schedule is asked for again after a change, a switch, another language and a failure, and not at every return', async () => {
  const { comeBack, schedule } = await openHome([{ role_name: 'SECTOR_LEVEL_USER' }]);
  const refuse = () =>
    jest.mocked(postSupervision).mockResolvedValueOnce({ failed: true, status: 899, message: 'Network is not reachable.' });
  const returns: [(() => unknown) | undefined, number][] = [
    [undefined, 0],
    [scheduleChanged, 1],
    [() => singleDispatch.setCurrentUserRole('SECTOR_ADDITIONAL_1'), 1],
    [() => setLanguage('hi'), 1],
    [() => refuse() && schedule().reload(), 2],
    [undefined, 0],
  ];
  for (const [meanwhile, times] of returns) {
    const before = asked();
    await comeBack(meanwhile);
    expect([meanwhile, asked() - before]).toEqual([meanwhile, times]);
  }
  // What was there stays, and is asked for once more when the network returns.
  refuse();
  await act(schedule().reload);
  expect(schedule().data?.getTodaysScheduledVisitData).toHaveLength(1);
  expect(schedule().fault).toBe('Network is not reachable.');
  for (const isOnline of [false, true]) await act(async () => network.set(isOnline));
  expect(schedule().fault).toBeUndefined();
  expect(showError).not.toHaveBeenCalled();
  expect(loadCharges).toHaveBeenCalledTimes(1);
});

test('an empty list of charges is asked for once a focus', async () => {
  const { comeBack } = await openHome([]);
  expect(loadCharges).toHaveBeenCalledTimes(1);
  await comeBack();
  expect(loadCharges).toHaveBeenCalledTimes(2);
});

test('an answer that is older than a change of the schedule is dropped', async () => {
  const { schedule } = await openHome([{ role_name: 'SECTOR_LEVEL_USER' }]);
  let answerLate!: (reply: unknown) => void;
  jest.mocked(postSupervision).mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)) as never);
  void act(() => void schedule().reload());
  jest.mocked(postSupervision).mockResolvedValue(answerOf('left'));
  await act(async () => scheduleChanged());
  await act(async () => answerLate(answerOf('ended')));
  expect(schedule().data?.getTodaysScheduledVisitData).toEqual([{ first_name: 'left' }]);
  expect(asked()).toBe(3);
});
