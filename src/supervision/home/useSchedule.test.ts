import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { heldCharges, loadCharges, type Charge } from '../../accounts';
import { postSupervision } from '../../core/request';
import { singleDispatch } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { scheduleChanged } from '../charge';
import { forgetCharge } from '../chargeValue';
import { getDailyStatusRecords } from './requests';
import { useSchedule } from './useSchedule';

let mockIsShown = true;
jest.mock('../../ui/screenShown', () => ({ useScreenShown: () => mockIsShown }));
jest.mock('../../accounts', () => ({ ...jest.requireActual('../../accounts/roles/charges'), loadCharges: jest.fn() }));
jest.mock('../../core/request', () => ({ Api: {}, faultText: String, postSupervision: jest.fn() }));
jest.mock('../../core/toast');
jest.mock('../../storage/cache/lists', () => ({}));
jest.mock('./requests', () => ({ getDailyStatusRecords: jest.fn(), loadPendingRegistrations: jest.fn(async () => undefined) }));

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function openHome(charges: Charge[]) {
  jest.useFakeTimers();
  jest.clearAllMocks();
  singleDispatch.setCurrentUserRole('SECTOR_LEVEL_USER');
  heldCharges.set([]);
  scheduleChanged();
  jest.mocked(loadCharges).mockImplementation(async () => {
    heldCharges.set(charges);
    return charges;
  });
  jest.mocked(postSupervision).mockResolvedValue({ failed: false, status: 200, message: '' });
  const home = renderHook(() => {
    const [isWanted, setWanted] = useState(false);
    const { schedule } = useSchedule(isWanted, () => setWanted(false));
    return { schedule, setWanted };
  });
  await pass(1000);

  /** Leaves the home, and comes back after `meanwhile`. */
  const comeBack = async (meanwhile?: () => unknown, isWanted = false) => {
    mockIsShown = false;
    home.rerender({});
    await act(async () => meanwhile?.());
    mockIsShown = true;
    await act(async () => {
      home.result.current.setWanted(isWanted);
      home.rerender({});
    });
    await pass(0);
  };
  return Object.assign(comeBack, { shown: () => home.result.current.schedule });
}

test('the schedule is asked for when its stamp is reset, after a switch and at each tick, and not at every return', async () => {
  const comeBack = await openHome([{ role_name: 'SECTOR_LEVEL_USER' }]);
  const asked = () => jest.mocked(postSupervision).mock.calls.length;
  expect([asked(), jest.mocked(getDailyStatusRecords).mock.calls]).toEqual([1, [[false]]]);

  await comeBack();
  expect(asked()).toBe(1);
  await comeBack(scheduleChanged);
  expect(asked()).toBe(2);
  await comeBack(scheduleChanged, true);
  expect(asked()).toBe(3);
  // She has left the menu while the switch was being stored.
  await comeBack(forgetCharge);
  expect(asked()).toBe(4);

  jest.mocked(postSupervision).mockResolvedValue({ failed: true, status: 899, message: 'Network is not reachable.' });
  await pass(300_000);
  expect(asked()).toBe(5);
  expect(showError).not.toHaveBeenCalled();
  expect(loadCharges).toHaveBeenCalledTimes(1);
});

test('an empty list of charges is asked for once a focus', async () => {
  const comeBack = await openHome([]);
  await pass(60_000);
  expect(loadCharges).toHaveBeenCalledTimes(1);
  await comeBack();
  expect(loadCharges).toHaveBeenCalledTimes(2);
});

test('an answer that is older than a change of the schedule is dropped, and asked for once more', async () => {
  const comeBack = await openHome([{ role_name: 'SECTOR_LEVEL_USER' }]);
  const meetings = (first_name: string) => ({
    failed: false,
    status: 200,
    message: '',
    data: { getTodaysScheduledVisitData: [{ first_name }] },
  });
  const answerLate = () => {
    let answer!: (reply: unknown) => void;
    jest.mocked(postSupervision).mockReturnValueOnce(new Promise(resolve => (answer = resolve)) as never);
    return () => act(async () => answer(meetings('ended')));
  };
  const [answerTick, answerReturn] = [answerLate(), answerLate()];
  jest.mocked(postSupervision).mockResolvedValue(meetings('left') as never);
  await pass(300_000);
  await comeBack(scheduleChanged);
  await answerTick();
  expect(comeBack.shown()).toEqual({});

  // The answer to another save comes while she looks at the home.
  await act(async () => scheduleChanged());
  await answerReturn();
  expect(comeBack.shown()?.getTodaysScheduledVisitData).toEqual([{ first_name: 'left' }]);
  expect(postSupervision).toHaveBeenCalledTimes(4);
});
