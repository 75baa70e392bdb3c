/*
 * Runs the dashboard's counts against a mocked `postSealed`, so each test decides what the back
 * end answers and when. The first two tests mount `useFigures`, where counts load side by side and
 * the month can change under a running request; the last calls the pure functions with a fixed
 * day.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Api, postSealed } from '../../core/request';
import { bornInMonthOf, figuresOf } from './figures';
import { useFigures } from './useFigures';

// Only `postSealed` is replaced; `Api` stays real, so URLs compare as in the app.
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const post = jest.mocked(postSealed);

type Reply = Awaited<ReturnType<typeof postSealed>>;
const reply = (data: unknown) => ({ error: false, data: { data } }) as Reply;
const FAILURE = { error: true, data: {} } as Reply;

test('counts that arrive together keep each other, and a failed one is not shown as 0', async () => {
  post.mockImplementation(async url => (url === Api.GROWTH_MONITORING_PENDING_LIST ? reply([{}, {}]) : FAILURE));
  const { result } = renderHook(useFigures);
  await waitFor(() => expect(result.current).toMatchObject({ growthPending: 2, growthMeasured: null }));
});

test('an answer for a month that is no longer chosen changes nothing', async () => {
  // Held back, so that month 0 can be answered after month 1 has its count.
  let answerPrevious = (_: Reply) => {};
  post.mockImplementation(url =>
    url === Api.SAM_CHILDREN_LIST
      ? new Promise(resolve => (answerPrevious = resolve))
      : Promise.resolve(reply({ sam: [{}], underweight: [{}, {}] })),
  );
  const { result } = renderHook(useFigures);
  await act(async () => result.current.chooseMonth(0));
  expect(result.current.sam).toBeUndefined();
  await act(async () => result.current.chooseMonth(1));
  await act(async () => answerPrevious(reply({ result: [{}, {}, {}], filter: { month: 6, year: 2026 } })));

  expect(result.current.sam).toBe(1);
});

test('newborns are those of this month of this year, and girls and boys are told apart where known', () => {
  const born = (dob?: string, gender = 'F') => ({ dob, gender });
  // Three fall in July 2026. The `T` counts in the total only, and `born()` has no date and drops
  // out.
  const children = [born('2026-07-01'), born('2026-07-31', 'M'), born('2026-07-02', 'T'), born('2026-06-30'), born('2025-07-15'), born()];
  expect(figuresOf(bornInMonthOf(dayjs('2026-07-15'), children))).toEqual({ total: 3, girls: 1, boys: 1 });
});
