import { enterRole } from '../accounts';
import { joinFeature } from '../core/feature';
import { persistor } from '../core/store/persistence';
import { keyValueStore } from '../platform/keyValueStore';
import { aWhile } from '../platform/waitForTests';
import { switchRole } from './charge';

jest.mock('../platform/openSqlite', () => require('../storage/sqliteForTests'));

test("an app that is closed while the officer changes her charge doesn't keep the old one's figures for the new one", async () => {
  joinFeature(jest.requireActual('../accounts/feature').default);
  await persistor.start();
  enterRole('PROJECT_LEVEL_USER');
  await persistor.flush();
  const figuresGoodUntil = 'api_expiry_SSAWCSTATUS_LIST';
  await keyValueStore.setItem(figuresGoodUntil, '1');

  // It is closed after its first write.
  const { setItem, removeItem } = keyValueStore;
  let writes = 0;
  const isClosed = () => (writes += 1) > 1;
  const never = new Promise<void>(() => undefined);
  jest.spyOn(keyValueStore, 'setItem').mockImplementation((...entry) => (isClosed() ? never : setItem(...entry)));
  jest.spyOn(keyValueStore, 'removeItem').mockImplementation((...keys) => (isClosed() ? never : removeItem(...keys)));
  void switchRole('PROJECT_ADDITIONAL_1');
  await aWhile(50);
  expect(await keyValueStore.getItem('root.auth')).toContain('PROJECT_LEVEL_USER');
  expect(await keyValueStore.getItem(figuresGoodUntil)).toBeNull();
});
