import { act, renderHook } from '@testing-library/react-native';
import { appConfig } from '../../core/config';
import { Api, postSealed } from '../../core/request';
import { captureFace } from '../../identity';
import { beneficiaryFromBackEnd, refreshPerson, renewCategory } from '../../storage/cache/lists';
import { ekycOutcome } from '../../ui/media/ekycOutcome';
import { EKYC_RULE } from './failures';
import { askEkycOfNumber } from './requests';
import { loadStoredPhoto, loadStoredVector } from './storedFace';
import { useAadhaarMatch } from './useAadhaarMatch';

jest.mock('../../identity/capture/captureFace');
jest.mock('../../platform/files', () => ({ documentsFolder: 'documents', fileExists: async () => false }));
jest.mock('../../platform/pictures', () => ({ shrinkJpeg: async (photo: string) => `small ${photo}` }));
jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({
  beneficiaryFromBackEnd: jest.fn(),
  refreshPerson: jest.fn(),
  renewCategory: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../../ui/hooks/connection', () => ({ useIsOnline: () => true, useOnReconnect: () => undefined }));
jest.mock('./storedFace');

beforeEach(() => jest.clearAllMocks());

const answer = (data: object, more = {}) => jest.mocked(postSealed).mockResolvedValue({ error: false, data, ...more } as any);
const back = `${appConfig.EKYC_INITIATE_URL}ekyc/redirect?`;
const failed = (reason: string) => ({ end: 'failed', reason });

test.each([
  [appConfig.LOCKER_CANCEL_PAGE, { end: 'cancelled' }],
  ['https://sign-on.example/page?status=Success', undefined],
  [`${back}code=1`, undefined],
  [`${back}status_message=GENDER+MISMATCH`, undefined],
  [`${back}status=Success`, { end: 'success' }],
  [`${back}message=Verification+successful`, { end: 'success' }],
  [`${back}status=failed&status_message=Aadhar+not+matched`, failed('aadhaar_mismatch')],
  [`${back}id=1&status=Failed&status_message=Aadhaar+not+matched`, failed('aadhaar_mismatch')],
  [`${back}status=Failed&status_message=eKYC+not+completed`, failed('not_completed')],
  [`${back}status=Failed&status_message=eKYC+photo+not+available`, failed('photo_not_available')],
  [`${back}status=Failed&status_message=AGE+OUT+OF+RANGE`, failed('gender_mismatch')],
  [`${back}status=Failed&status_message=user+cancelled`, failed('generic')],
])('the eKYC at %s', (address, outcome) => expect(ekycOutcome(address, EKYC_RULE)).toEqual(outcome));

test.each([
  [{ beneficiary_type: 'pregnant_woman', aadhar_flag: 'F' }, undefined],
  [{ beneficiary_type: 'children_6m_3y', aadhar_flag: 'F' }, 'FATHER'],
  [{ beneficiary_type: 'children_0m_6m', aadhar_flag: 'S' }, 'MOTHER'],
])('the eKYC of %j names the parent %s, and a refusal is told in words', async (record, parent) => {
  answer({}, { error: true, errors: { number: ['Too often', { message: 'Try later' }] } });
  await expect(askEkycOfNumber({ id: 7, ...record }, '1')).rejects.toThrow('Too often\nTry later');
  expect((jest.mocked(postSealed).mock.calls[0][1] as any).parent_relation).toBe(parent);
});

test('a recapture overtakes the stored face that is still on its way; an outage is no verdict, and a match without its answer is one', async () => {
  const mother = { id: 7, beneficiary_type: 'lactating_mother', profile_self_photo_path: 'a.jpg', profile_self_vector_path: 'a.txt' };
  let vectorArrives = (_: string) => {};
  jest.mocked(loadStoredPhoto).mockResolvedValue('stored');
  jest.mocked(loadStoredVector).mockReturnValue(new Promise(resolve => (vectorArrives = resolve)));
  jest.mocked(captureFace).mockResolvedValue({ type: 'image', photo: 'fresh', vector: [2] });
  const { result } = await renderHook(() => useAadhaarMatch(mother, { ekycPhoto: 'ekyc', ekycPhotoPath: 'e.jpg' }));
  await act(async () => undefined);
  expect(result.current.page).toMatchObject({ captured: { photo: 'stored' }, canVerify: false });

  await act(async () => void result.current.page.onRecapture());
  await act(async () => vectorArrives('[1]'));
  answer({ code: 20001 });
  await act(async () => void result.current.page.onVerify());
  const [[url, body]] = jest.mocked(postSealed).mock.calls;
  expect([url, body]).toMatchObject([Api.NON_AADHAAR_FACE_MATCH, { profile_image: 'small fresh', vector_image: [2], frs_exists: 0 }]);
  expect(body).not.toHaveProperty('profile_image_path');
  expect(result.current.page.step).toBe('failed');

  answer({ status_code: 502 }, { error: true });
  await act(async () => void result.current.page.onVerify());
  expect(result.current.page.step).toBe('compare');

  jest.mocked(beneficiaryFromBackEnd).mockResolvedValue({ id: 7, aadhar_verified: 'verified_success' });
  await act(async () => void result.current.page.onVerify());
  expect(result.current.showsSuccess).toBe(true);
  expect(postSealed).toHaveBeenCalledTimes(2);
  expect(refreshPerson).toHaveBeenLastCalledWith('lactating_mother', 7);
  expect(renewCategory).toHaveBeenLastCalledWith('children_0m_6m');
});

test('a stored photo whose address is not to be had has failed, so that it can be asked for again', async () => {
  answer({ status_code: 502, message: 'Resting' }, { error: true });
  await expect(jest.requireActual('./storedFace').loadStoredPhoto({ id: 7, profile_self_photo_path: 'a.jpg' }, true)).rejects.toThrow(
    'Resting',
  );
});
