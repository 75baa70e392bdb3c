import dayjs from 'dayjs';
import { postSealed } from '../../core/request';
import { addSlice, appStore } from '../../core/store/appStore';
import { addWatcher } from '../../core/store/watchers';
import { earliestVaccination } from './schedule';
import { askRegistry, uwinSlice, uwinWatcher } from './uwinSlice';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));

test.each([
  ['2026-07-05', '2026-07-05'],
  ['2020-01-01', '2026-04-17'],
  [null, '2026-07-15'],
])('who was born on %s may have been vaccinated from %s', (dob, earliest) =>
  expect(earliestVaccination(dob, dayjs('2026-07-15'), dayjs('2026-04-17T10:00'))).toEqual(dayjs(earliest)),
);

test("the registry's record is never another child's", async () => {
  jest.useFakeTimers();
  addSlice(uwinSlice);
  addWatcher(uwinWatcher);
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
  jest.useRealTimers();
});
