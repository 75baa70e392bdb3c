import { ssencrypt } from '../../core/config';
import { http } from '../../core/request/http';
import { scheduleChanges } from '../charge';
import type { Meeting } from '../meetDetails';
import { areProblemsComplete, withPair, type Debrief } from './debrief/debrief';
import { dayMarks, scheduleVisit } from './planner/schedule';

jest.mock('../../core/request/http', () => ({ http: jest.fn() }));
jest.mock('../../platform/openSqlite', () => jest.requireActual('../../storage/sqliteForTests'));

const sealed = (reply: object) => ssencrypt(JSON.stringify(reply));

test.each([
  [200, { response_data: sealed({ data: {} }) }, undefined],
  [200, { isError: true, message: 'That day is a holiday.', response_data: sealed({}) }, 'That day is a holiday.'],
  [200, { isError: true, message: 'That day is a holiday.' }, 'That day is a holiday.'],
  [200, '<h1>Sign in to this network</h1>', 'Network is not reachable.'],
  [500, { response_data: sealed({ data: {} }) }, 'Something went wrong'],
])('scheduling that is answered with %s %o', async (status, body, fault) => {
  scheduleChanges.set(1);
  jest.mocked(http).mockResolvedValue({ status, body });
  expect(await scheduleVisit({ zone_id: 1, zone_name: '' }, '2026-07-15').catch(error => error.message)).toBe(fault);
  expect(scheduleChanges.get()).toBe(fault ? 1 : 2);
});

test('a day has two dots at most', () => {
  const visits = ['01T00:00:00Z', '02', '02T09:00:00Z', '02'].map(day => ({ meeting_date: `2026-07-${day}` }) as Meeting);
  expect(dayMarks(visits)).toEqual({ '2026-07-01': ['red'], '2026-07-02': ['red', 'green'] });
});

test('a debrief is complete with a pair on every point, and keeps what the phone does not know', () => {
  const problem = { _id: 'a', id: 1, name: 'No water' };
  const [pending, resolved] = ['Pending', 'Resolved'].map((status, id) => ({ id, status }));
  const point = { points_of_observation: 'Infra', problem: [problem] };
  const fetched = { version: 3, roomForImprovement: [point, point] } as Debrief;

  const half = withPair(withPair(fetched, 1, problem, pending), 1, problem, resolved);
  expect(half).toEqual({ version: 3, roomForImprovement: [point, { ...point, problem: [{ ...problem, answer: resolved, value: true }] }] });
  const records = [half, withPair(half, 0, problem, pending), { roomForImprovement: [] }, {}];
  expect(records.map(areProblemsComplete)).toEqual([false, true, true, false]);
});
