import { act, renderHook } from '@testing-library/react-native';
import { Api, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { captureFace } from '../../identity';
import { beneficiaryFromBackEnd } from '../../storage/cache/lists';
import { useScreenFailure } from '../../ui/hooks/failures';
import { nomineeDraft, registrationDraft } from '../draft';
import { saveNominee, startNominee } from '../nominee/requests';
import { NOMINEE, REGISTRATION } from './roads';
import { useFaceMatch } from './face/useFaceMatch';
import { NO_FACE } from './transaction';
import { useOtp } from './useOtp';

jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../core/encryptedItems', () => {
  const items = new Map();
  return {
    getEncryptedItem: async (key: string) => items.get(key),
    setEncryptedItem: async (key: string, value: unknown) => items.set(key, value),
    removeEncryptedItem: async (key: string) => items.delete(key),
  };
});
jest.mock('../../core/toast');
jest.mock('../../identity/capture/captureFace');
jest.mock('../../storage/cache/lists', () => ({
  beneficiaryFromBackEnd: jest.fn(),
  refreshPerson: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(postSealed).mockReset();
  jest.mocked(showError).mockClear();
});

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each([
  ['"Invalid OTP."', { status_code: 422, message: 'Invalid OTP.' }, null, { saysIncorrect: true, canVerify: true }, []],
  ['another refusal', { status_code: 422, message: 'Expired' }, null, { saysIncorrect: true, canVerify: false }, []],
  [
    'errors',
    { status_code: 422, message: 'Invalid OTP.' },
    { otp: { message: 'Too often' } },
    { saysIncorrect: true, canVerify: false },
    [['Too often']],
  ],
  ['a lost network', { status_code: 899, message: 'No network' }, null, { saysIncorrect: false, canVerify: true }, [['No network']]],
  ["a proxy's error page", { message: 'Gone wrong' }, null, { saysIncorrect: false, canVerify: true }, [['Gone wrong']]],
])('an OTP, pressed twice and answered with %s', async (_, data, errors, shown, toasts) => {
  jest.mocked(postSealed).mockResolvedValue({ error: true, data, errors, statusText: '' });
  const onVerified = jest.fn();
  const { result } = renderHook(() => useOtp(NOMINEE, { mobile_number: '9876500001' }, onVerified));
  await act(async () => result.current.enter([...'1234']));
  await act(async () => void [result.current.verify(), result.current.verify()]);

  expect(postSealed).toHaveBeenCalledTimes(1);
  expect(onVerified).not.toHaveBeenCalled();
  expect(result.current).toMatchObject(shown);
  expect(jest.mocked(showError).mock.calls).toEqual(toasts);
  await wait(7000);
  await act(async () => result.current.enter([...'1235']));
  expect(result.current).toMatchObject({ saysIncorrect: false, canVerify: true });
});

test('a video must become a photo before it is matched, and of two videos the later one counts', async () => {
  const answers: Record<string, () => void> = {};
  jest.mocked(postSealed).mockImplementation(async (url, { base64_video: video }: any) => {
    if (url === Api.CONVERT_FRS_VIDEO_TO_IMAGE) await new Promise<void>(resolve => (answers[video] = resolve));
    return { error: false, data: { code: 20001, data: { base64_image: `photo of ${video}`, vector_data: [video.length] } } } as any;
  });
  jest.mocked(captureFace).mockResolvedValue({ type: 'video', uri: 'file', bytes: 'second' });
  await registrationDraft.merge({ transaction_id: 't', whichMethod: 'video', base64_capture_img: '', bytes_capture_vid: 'first' });

  const { result } = renderHook(() => useFaceMatch(REGISTRATION));
  await wait(4900);
  expect(result.current.page).toMatchObject({ canRecapture: false, captured: { isLoading: true } });
  await wait(100);
  expect(result.current.page).toMatchObject({ canRecapture: true, canVerify: false });

  await act(async () => result.current.page.onRecapture());
  await wait(0);
  for (const video of ['second', 'first']) {
    answers[video]();
    await wait(0);
  }
  expect(result.current.page).toMatchObject({ canVerify: true, captured: { photo: 'photo of second', isLoading: false } });
  expect(await registrationDraft.read()).toMatchObject({ base64_capture_img: 'photo of second', vector_capture_img: [6] });
});

test('after an outage the video can be read again, and only a refusal counts as another face', async () => {
  const failsWith = (status_code: number) => ({ error: true, data: { status_code, message: 'No' } }) as any;
  const frame = { error: false, data: { code: 20001, data: { base64_image: 'photo', vector_data: [1] } } } as any;
  for (const reply of [failsWith(502), frame, failsWith(500), failsWith(422)]) jest.mocked(postSealed).mockResolvedValueOnce(reply);
  await registrationDraft.merge({ transaction_id: 't', whichMethod: 'video', base64_capture_img: '', bytes_capture_vid: 'video' });

  const { result } = renderHook(() => ({ ...useFaceMatch(REGISTRATION).page, notice: useScreenFailure() }));
  await wait(5000);
  expect(result.current).toMatchObject({ captured: { isLoading: false }, notice: { fault: 'No' } });
  act(() => void result.current.notice.reload());
  await wait(0);
  expect(result.current).toMatchObject({ canVerify: true, notice: { fault: undefined } });

  for (const step of ['compare', 'failed']) {
    act(() => void result.current.onVerify());
    await wait(1000);
    expect(result.current.step).toBe(step);
  }
});

test('of two women for whom a nominee is begun the later one counts, however late the first is answered', async () => {
  const answers: (() => void)[] = [];
  jest.mocked(postSealed).mockImplementation(async (_, { beneficiary_id }: any) => {
    await new Promise<void>(resolve => answers.push(resolve));
    return { error: false, data: { code: 20001, data: { transaction_id: `for ${beneficiary_id}` } } } as any;
  });
  const starts = [31, 32].map(id => startNominee({ id }, 'PregnantWoman'));
  await wait(0);
  for (const place of [1, 0]) {
    answers[place]();
    await starts[place];
  }
  expect(await nomineeDraft.read()).toMatchObject({ beneficiary_id: 32, transaction_id: 'for 32' });
});

test.each([
  ['0018', undefined],
  ['4821', 'What you sent before has been saved already. Please check it before you add more.'],
])('while the nominee 0018 is being saved, %s is sent', async (ending, fault) => {
  const answers: (() => void)[] = [];
  jest.mocked(postSealed).mockImplementation(async () => {
    await new Promise<void>(resolve => answers.push(resolve));
    return { error: false, data: { status_code: 200 } } as any;
  });
  const saved = { id: 31, nominee_consent: '1', nominee_pin: '0018', nominee_relation: 'Sister' };
  jest.mocked(beneficiaryFromBackEnd).mockResolvedValue(saved);
  const save = async (transaction_id: string, aadhaar_number: string) => {
    await nomineeDraft.merge({ beneficiary_id: 31, nom1_relation: 'Sister', transaction_id, aadhaar_number });
    return saveNominee().catch(error => error.message);
  };
  const saves = [save('first', '100000000018')];
  await wait(0);
  saves.push(save('second', `10000000${ending}`));
  await wait(0);
  expect(answers).toHaveLength(1);
  answers[0]();
  expect(await Promise.all(saves)).toEqual([undefined, fault]);
});

test('a face that was taken for one registration is not laid onto the next', async () => {
  jest.mocked(captureFace).mockResolvedValue({ type: 'image', photo: 'hers', vector: [1] });
  await registrationDraft.merge({ ...NO_FACE, transaction_id: 'first' });
  const { result } = renderHook(() => useFaceMatch(REGISTRATION));
  await wait(5000);
  const next = registrationDraft.merge({ transaction_id: 'second' });
  await act(async () => result.current.page.onRecapture());
  await next;
  await wait(0);
  expect(await registrationDraft.read()).toEqual({ transaction_id: 'second' });
});
