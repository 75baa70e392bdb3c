import { network } from '../../core/network';
import { removeSession, writeSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { apiInfo } from '../../core/store/userSlice';
import { storedChecklist } from '../../storage/day/checklist';
import { dbase, dropTables, prepareTables } from '../../storage/mainDatabase';
import { saveAttendance } from './save';

jest.mock('../../platform/openSqlite', () => jest.requireActual('../../storage/sqliteForTests'));
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
const postSealed: jest.Mock = jest.requireMock('../../core/request').postSealed;

const present = { beneficiary_id: 1, amh_flag: 'A' };
const save = () => saveAttendance('2026-07-15', { list: [present], changes: [present] });

test.each([false, true])('what the phone could not store is neither sent nor called saved (online: %s)', async isOnline => {
  postSealed.mockReset().mockResolvedValue({ error: false, data: { status_code: 200 } });
  await writeSession({ awc_id: 12 } as any);
  network.set(isOnline);
  appStore.dispatch(apiInfo({ apicall: false }));
  await dropTables();
  await expect(save()).rejects.toThrow();
  expect(postSealed).not.toHaveBeenCalled();
  expect(appStore.getState().user.apiInfo.isSuccess).toBeUndefined();

  await prepareTables();
  await save();
  expect(appStore.getState().user.apiInfo).toMatchObject(isOnline ? { apicall: true } : { isSuccess: 'dataUpdated' });
});

test('attendance that is still being stored when the session ends covers no sign-in page', async () => {
  await writeSession({ awc_id: 12 } as any);
  network.set(true);
  appStore.dispatch(apiInfo({ apicall: false }));
  await prepareTables();
  let endWriting!: () => void;
  const writing = new Promise<void>(resolve => (endWriting = resolve));
  void dbase.transaction(() => writing);
  void save();
  await removeSession();
  endWriting();
  await storedChecklist('2026-07-15');
  await new Promise(setImmediate);
  expect(appStore.getState().user.apiInfo.apicall).toBe(false);
});
