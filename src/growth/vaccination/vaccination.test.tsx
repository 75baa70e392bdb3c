import { act, render } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Provider } from 'react-redux';
import { postSealed } from '../../core/request';
import { addSlice, appStore } from '../../core/store/appStore';
import { addWatcher } from '../../core/store/watchers';
import { earliestVaccination } from './schedule';
import { askRegistry, uwinSlice, uwinWatcher } from './uwinSlice';
import { UWinVaccination } from './UWinVaccination';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('../../ui/Screen', () => ({ Screen: require('react-native').View }));
jest.mock('../../ui/screenShown', () => ({ useScreenShown: () => mockIsInFront, useIsInFront: () => () => mockIsInFront }));

let mockIsInFront = true;

beforeAll(() => {
  addSlice(uwinSlice);
  addWatcher(uwinWatcher);
});
beforeEach(() => void jest.useFakeTimers());

test.each([
  ['2026-07-05', '2026-07-05'],
  ['2020-01-01', '2026-04-17'],
  [null, '2026-07-15'],
])('who was born on %s may have been vaccinated from %s', (dob, earliest) =>
  expect(earliestVaccination(dob, dayjs('2026-07-15'), dayjs('2026-04-17T10:00'))).toEqual(dayjs(earliest)),
);

test("the registry's record is never another child's", async () => {
  const replies: ((reply: any) => void)[] = [];
  const post = jest.mocked(postSealed).mockImplementation(() => new Promise(resolve => replies.push(resolve)));
  const record = () => appStore.getState().uwin.getDataUwin;
  const open = (number?: string | number | null) => (askRegistry(number), jest.advanceTimersByTimeAsync(500));
  const answer = (place: number, data: unknown) => (replies[place]({ error: false, data: { data } }), jest.advanceTimersByTimeAsync(0));

  await open('91000000000001');
  await open('91000000000002');
  await answer(1, [{ vaccinations: [{ vaccine_name: 'BCG' }] }]);
  await answer(0, [{ vaccinations: [{ vaccine_name: 'Of the first' }] }]);
  expect(record()).toEqual({ isSuccess: true, 0: { vaccine_name: 'BCG' } });

  for (const none of ['', undefined, null, 0]) {
    await open(none);
    expect(record()).toEqual({});
  }
  await open('91000000000003');
  await answer(2, []);
  expect(record().isSuccess).toBe(false);
  expect(post.mock.calls.map(([, body, options]) => ({ ...body, ...options }))).toEqual(
    ['91-0000-0000-0001', '91-0000-0000-0002', '91-0000-0000-0003'].map(health_id => ({ health_id, lang: 'en' })),
  );
});

test("after a message's profile the registry is asked again for the child whose vaccinations are on show", async () => {
  const post = jest.mocked(postSealed).mockResolvedValue({ error: false, data: {} } as any);
  const page = () => (
    <Provider store={appStore}>
      <UWinVaccination />
    </Provider>
  );
  askRegistry('91000000000004');
  const { rerender } = render(page());
  const show = (isInFront: boolean) => {
    mockIsInFront = isInFront;
    rerender(page());
    return act(() => jest.advanceTimersByTimeAsync(500));
  };
  await show(false);
  act(() => askRegistry('91000000000005'));
  await show(true);
  expect(post).toHaveBeenLastCalledWith(expect.anything(), { health_id: '91-0000-0000-0004' }, expect.anything());
});
