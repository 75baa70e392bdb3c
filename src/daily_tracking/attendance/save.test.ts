import { network } from '../../core/network';
import { writeSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { apiInfo } from '../../core/store/userSlice';
import { dropTables, prepareTables } from '../../storage/mainDatabase';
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
