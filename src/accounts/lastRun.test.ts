import { joinFeature } from '../core/feature';
import { readSession, writeSession } from '../core/session';
import { onSignOut, resetUser } from '../core/signOut';
import { appStore } from '../core/store/appStore';
import { contextState } from '../core/store/contextStore';
import { keyValueStore } from '../platform/keyValueStore';
import accounts from './feature';
import { restoreRole, settleLastRun } from './lastRun';
import { appLogout, loginSuccess } from './slices';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));

joinFeature(accounts);
beforeEach(() => appStore.dispatch(appLogout()));

test('an app closed during a sign-in starts with nobody signed in, one closed after it with the worker', async () => {
  await writeSession({ awc_id: 12 } as any);
  await settleLastRun();
  expect(await readSession()).toBeNull();

  await writeSession({ awc_id: 12 } as any);
  appStore.dispatch(loginSuccess({ userdefaulteScreen: 'AWW' }));
  await settleLastRun();
  expect(await readSession()).toEqual({ awc_id: 12 });
});

test('an app closed during a sign-out goes on with it at the next start', async () => {
  let asClosed: [string, string][] = [];
  onSignOut({ wipe: async () => void (asClosed = await keyValueStore.entriesOf('')) });
  await keyValueStore.setItem('AWCOpenCloseData', '{"openClose":1}');
  await resetUser();
  for (const [key, value] of asClosed) await keyValueStore.setItem(key, value);
  expect(await keyValueStore.getItem('AWCOpenCloseData')).not.toBeNull();

  await settleLastRun();
  expect(await keyValueStore.getItem('AWCOpenCloseData')).toBeNull();
});

test('a sign-out takes the screens away before it empties the phone', async () => {
  let hadScreens = true;
  onSignOut({ wipe: () => (hadScreens = appStore.getState().auth.isLogin) });
  appStore.dispatch(loginSuccess({ userdefaulteScreen: 'AWW' }));
  await resetUser();
  expect(hadScreens).toBe(false);
});

test.each([
  ['', '', ''],
  ['AWW', 'SECTOR_LEVEL_USER', 'AWW'],
  ['SECTOR_LEVEL_USER', '', 'SECTOR_LEVEL_USER'],
  ['SECTOR_LEVEL_USER', 'SECTOR_ADDITIONAL_1', 'SECTOR_ADDITIONAL_1'],
  ['SECTOR_LEVEL_USER', 'AWW', 'SECTOR_LEVEL_USER'],
])('with the screens of "%s", and "%s" kept by an earlier version, a start goes on as "%s"', async (role, switched, expected) => {
  appStore.dispatch(loginSuccess({ userdefaulteScreen: role }));
  await keyValueStore.setItem('currentUserRole', switched);
  await restoreRole();
  expect([contextState().currentUserRole, appStore.getState().auth.userdefaulteScreen]).toEqual([expected, expected]);
});
