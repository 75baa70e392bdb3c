import { removeSession, writeSession } from '../core/session';
import { appStore, purgeState } from '../core/store/appStore';
import { dbase, prepareTables } from '../storage/mainDatabase';
import { chooseDayState } from './dayState';
import { aWhile } from '../platform/waitForTests';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));
jest.mock('../platform/diskSpace', () => ({ freeDiskSpace: jest.fn(async () => Infinity) }));
jest.mock('../core/request', () => ({ ...jest.requireActual('../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../core/request').postSealed;

test('an opening that goes out after midnight names the day on which it was chosen', async () => {
  await writeSession({ awc_id: 12 } as any);
  await prepareTables();
  jest.useFakeTimers({ now: new Date('2026-07-15T23:59:59'), advanceTimers: true });
  const sent = new Promise(resolve => postSealed.mockImplementationOnce(async (_, body) => resolve(body)));
  const chosen = chooseDayState(true, '');
  jest.setSystemTime(new Date('2026-07-16T00:00:01'));
  await chosen.then(() => sent).finally(jest.useRealTimers);
  expect(await sent).toMatchObject({ date: '2026-07-15', time: '23:59:59' });
  appStore.dispatch(purgeState());
});

test.each([
  ['full', () => dbase.statement(({ run }) => run('PRAGMA query_only = 1'))],
  ['nearly full', () => jest.requireMock('../platform/diskSpace').freeDiskSpace.mockResolvedValue(0)],
])('on a %s phone the day is open once the back end has accepted it, and not before', async (_, fill) => {
  await writeSession({ awc_id: 12 } as any);
  await prepareTables();
  await fill();
  const open = async () => [await chooseDayState(true, ''), appStore.getState().user.isAWCOpenState];

  postSealed.mockResolvedValue({ error: true, data: { status_code: 899 } });
  expect(await open()).toEqual([false, 'NOTSET']);
  const accepted = { error: false, data: { status_code: 200 } };
  const signedOut = new Promise(resolve =>
    postSealed.mockImplementationOnce(async () => {
      await removeSession().then(resolve);
      return accepted;
    }),
  );
  // Nobody is left to hear of it, and whoever signs in next finds the day as it was.
  void open();
  await signedOut.then(() => aWhile(50));
  expect(appStore.getState().user.isAWCOpenState).toBe('NOTSET');
  await writeSession({ awc_id: 12 } as any);
  postSealed.mockResolvedValue(accepted);
  expect(await open()).toEqual([true, '1']);
  await dbase.statement(({ run }) => run('PRAGMA query_only = 0'));
  appStore.dispatch(purgeState());
});
