import { onSignOut, resetUser } from './signOut';
import { appStore } from './store/appStore';
import { sessionValue } from './store/sharedValue';
import { apiInfo } from './store/userSlice';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));

test('a save that ends after the sign-out tells the sign-in page nothing', async () => {
  const beginSave = () => appStore.dispatch(apiInfo({ apicall: true, overLayDisplay: true }));
  beginSave();
  onSignOut({ wipe: jest.fn().mockImplementationOnce(beginSave) });
  await resetUser();
  appStore.dispatch(apiInfo({ apicall: false, error: true, errorMsg: '401' }));
  expect(appStore.getState().user.apiInfo.overLayDisplay).toBe(false);
});

test('the next worker finds nothing of what a feature held for the last', async () => {
  const numbers = sessionValue<string[]>([]);
  numbers.set(['234567890123']);
  await resetUser();
  expect(numbers.get()).toEqual([]);
});
