import { resetUser } from './signOut';
import { appStore } from './store/appStore';
import { contextState, singleDispatch } from './store/contextStore';
import { apiInfo } from './store/userSlice';

jest.mock('../platform/openSqlite', () => jest.requireActual('../storage/sqliteForTests'));

test('a save that ends after the sign-out tells the sign-in page nothing', async () => {
  appStore.dispatch(apiInfo({ apicall: true, overLayDisplay: true }));
  await resetUser();
  appStore.dispatch(apiInfo({ apicall: false, error: true, errorMsg: '401' }));
  expect(appStore.getState().user.apiInfo.overLayDisplay).toBe(false);
});

test("the next worker finds neither a parent's Aadhaar number nor the last centre's counts", async () => {
  singleDispatch.setSelfAadhaarData([{ relation_with_child: 'FATHER', aadhar_number: '234567890123', beneficiary_id: 7 }]);
  singleDispatch.setHomeVisitCountDue(4);
  await resetUser();
  expect(contextState()).toMatchObject({ selfAadhaarData: [], homeVisitDueCount: 0 });
});
