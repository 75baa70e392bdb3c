import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Modal } from 'react-native';
import { getFreeRAM } from '../../core/device';
import { appNavigation } from '../../core/navigation';
import { network } from '../../core/network';
import { Api, postSealed } from '../../core/request';
import { singleDispatch } from '../../core/store/contextStore';
import { shrinkJpeg } from '../../platform/pictures';
import { refreshPerson } from '../../storage/cache/lists';
import { queueFacePhoto } from '../../storage/day/photos';
import { sendParentRecord } from '../../storage/parentRecords';
import { captureFace } from '../capture/captureFace';
import { selfAadhaarData } from '../ekyc/parentAadhaar';
import { VerifyBeneficiaryPhoto } from '../photos/VerifyBeneficiaryPhoto';
import { FaceCheck } from './FaceCheck';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('../../core/request', () => {
  const postSealed = jest.fn();
  const postSave = (url: string, body: object, _: unknown, { lang }: { lang?: string } = {}) => postSealed(url, body, { lang });
  return { ...jest.requireActual('../../core/request'), postSealed, postSave };
});
jest.mock('../../core/device', () => ({ getFreeRAM: jest.fn() }));
jest.mock('../../platform/audio', () => ({}));
jest.mock('../../platform/pictures', () => ({ shrinkJpeg: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({
  refreshPerson: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../../storage/day/photos', () => ({ queueFacePhoto: jest.fn(), subjectOf: jest.fn() }));
jest.mock('../../storage/parentRecords', () => ({ sendParentRecord: jest.fn(async () => true) }));
jest.mock('../../ui/animations', () => ({ SuccessAnimation: () => null, PhotoLoadingAnimation: () => null }));
jest.mock('../capture/captureFace', () => ({ captureFace: jest.fn() }));

const { THR_UPLOAD_IMAGE_V1: UPLOAD, VERIFY_REDIS_STATUS: STATUS } = Api;
const REFUSED = Symbol('refused');
const OUTAGE = Symbol('outage');
const SUCCESS = 'Face Verification Successful';
const SUBMITTED = /^Your request has been successfully submitted/;
const mother = { id: 7, beneficiary_id: 700, beneficiary_type: 'pregnant_woman', aadhar_flag: 'S', ekyc_photo_path: 'ekyc/7' };

/** What each address answers next; when nothing is left, it accepts. */
let answers: Record<string, unknown[]>;
const onEnd = jest.fn();
const sentTo = (url: string) => jest.mocked(postSealed).mock.calls.flatMap(([to, body]) => (to === url ? [body] : []));

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
const button = (name: string) => screen.queryByLabelText(name) ?? screen.getByText(name);
async function press(...names: string[]) {
  for (const name of names) {
    fireEvent.press(button(name));
    await wait();
  }
}
async function open(props: Partial<ComponentProps<typeof FaceCheck>> = {}) {
  render(<FaceCheck beneficiary={mother} onEnd={onEnd} {...props} />);
  await wait();
}
const VERIFY = ['ACCEPT', 'CAPTURE FACE', 'VERIFY PHOTO'];

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 6, 5, 10) });
  jest.clearAllMocks();
  answers = { [Api.DOWNLOAD_BASE64]: [{ base64_image: 'EKYC', ekyc_photo_path: 'ekyc/7' }] };
  jest.mocked(postSealed).mockImplementation(async url => {
    const data = await answers[url]?.shift();
    if (data === REFUSED || data === OUTAGE) return { error: true, data: { status_code: data === OUTAGE ? 502 : 422, message: '' } };
    return { error: false, data: { data, message: '' } } as any;
  });
  jest.mocked(getFreeRAM).mockResolvedValue(4);
  jest.mocked(shrinkJpeg).mockImplementation(async photo => `small ${photo}`);
  jest
    .mocked(captureFace)
    .mockImplementation(async ({ method } = {}) =>
      method === 'video' ? { type: 'video', uri: 'file', bytes: 'VIDEO' } : { type: 'image', photo: 'PHOTO', vector: [1] },
    );
  network.set(true);
  singleDispatch.setUserData({ id: 5, awc_id: 12, awc_code: 'C12', state_id: 1, district_id: 2, project_id: 3 } as any);
});

test('a match: back on the success page returns to the verification, which sends nothing more', async () => {
  answers[STATUS] = [{ face_verified: '1' }];
  await open();
  await press(...VERIFY);
  expect(sentTo(UPLOAD)).toEqual([
    {
      ...{ awc_id: 12, aww_id: 5, awc_code: 'C12', offline_mode: 1, state_id: 1, district_id: 2, project_id: 3 },
      ...{ beneficiary_id: 7, beneficiary_type: 'pregnant_woman', data_entered_date: '2026-07-05', image_type: 'self' },
      ...{ year: '2026', month: '07', ekyc_photo_path: 'ekyc/7', profile_image: 'small PHOTO', vector_image: [1] },
    },
  ]);
  expect(button('DONE')).toBeOnTheScreen();
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(button('VERIFY PHOTO')).toBeDisabled();
  expect(onEnd).not.toHaveBeenCalled();
});

test.each([
  ['pending, then a match', [{ face_verified: '0' }, [{ face_verified: '1' }]], SUCCESS, 'DONE', 'matched'],
  ['pending twice', [{ face_verified: '0' }, { face_verified: '0' }], SUBMITTED, 'Proceed to THR', 'submitted'],
  ['unknown, then none', [{ face_verified: '9' }, []], SUBMITTED, 'Proceed to THR', 'submitted'],
  ['refused, then no match', [REFUSED, { face_verified: '2' }], 'Failed', 'Back', 'left'],
])('%s', async (_, statuses, shown, way, end) => {
  answers[STATUS] = statuses;
  await open();
  await press(...VERIFY);
  await wait(1000);
  expect(screen.getByText('Retrying in: 14 seconds')).toBeOnTheScreen();
  expect(button('VERIFY PHOTO')).toBeDisabled();
  await wait(13_999);
  expect(sentTo(STATUS)).toHaveLength(1);
  await wait(60_000);
  expect(sentTo(STATUS)).toHaveLength(2);
  expect(screen.getByText(shown)).toBeOnTheScreen();
  await press(way);
  expect(onEnd.mock.calls).toEqual([[end]]);
});

test('a refused upload asks for no status, and only "Try Again" leads on; a photo that will not shrink goes as it is', async () => {
  answers[UPLOAD] = [REFUSED];
  await open();
  await press(...VERIFY);
  expect(sentTo(STATUS)).toEqual([]);
  expect(button('VERIFY PHOTO')).toBeDisabled();
  expect(button('RECAPTURE PHOTO')).toBeDisabled();

  jest.mocked(captureFace).mockResolvedValue({ type: 'image', photo: 'BETTER', vector: [2] });
  jest.mocked(shrinkJpeg).mockRejectedValue(new Error());
  await press('Try Again', 'VERIFY PHOTO');
  expect(sentTo(UPLOAD)[1]).toMatchObject({ profile_image: 'BETTER', vector_image: [2] });
});

test('an outage is told, blames no face, and needs no new video', async () => {
  answers[Api.GET_VIDEO_IMAGE] = [OUTAGE, { base64_image: 'FRAME', vector_data: [2] }];
  answers[UPLOAD] = [OUTAGE];
  answers[STATUS] = [{ face_verified: '1' }];
  jest.mocked(getFreeRAM).mockResolvedValue(1.5);
  await open();
  await press('ACCEPT', 'RECORD VIDEO', 'Try again', 'VERIFY PHOTO');
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  expect(screen.queryByText(/^(Failed|Could not be loaded)$/)).toBeNull();
  await press('VERIFY PHOTO');
  expect(screen.getByText(SUCCESS)).toBeOnTheScreen();
  expect(captureFace).toHaveBeenCalledTimes(1);
});

test("of two videos only the later one's frame counts, whichever answer comes last", async () => {
  let answerFirst!: (frame: object) => void;
  answers[Api.GET_VIDEO_IMAGE] = [new Promise(resolve => (answerFirst = resolve)), { base64_image: 'NEW', vector_data: [2] }];
  jest.mocked(getFreeRAM).mockResolvedValue(1.5);
  await open();
  await press('ACCEPT', 'RECORD VIDEO');
  expect(button('VERIFY PHOTO')).toBeDisabled();
  await press('RECAPTURE VIDEO');
  answerFirst({ base64_image: 'OLD', vector_data: [1] });
  await wait();
  await press('VERIFY PHOTO');
  expect(sentTo(Api.GET_VIDEO_IMAGE)[0]).toMatchObject({ beneficiary_id: 7, video_type: 'self', profile_video: 'VIDEO' });
  expect(sentTo(UPLOAD)).toMatchObject([{ profile_image: 'small NEW', vector_image: [2] }]);
});

test('offline the photo is queued once it can be stored, and no spinner stays', async () => {
  jest.mocked(queueFacePhoto).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await open();
  await press('ACCEPT', 'CAPTURE FACE');
  act(() => network.set(false));
  await press('VERIFY PHOTO');
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();
  await press('VERIFY PHOTO');
  expect(queueFacePhoto).toHaveBeenLastCalledWith(expect.objectContaining({ beneficiary_id: 7, offline_mode: 1 }));
  expect(screen.getByText(/^The photo is saved on this phone/)).toBeOnTheScreen();
  expect(button('VERIFY PHOTO')).toBeDisabled();
  expect(sentTo(UPLOAD)).toEqual([]);
});

test('a recapture has its own addresses, brings her record up to date, and never leads to the ration', async () => {
  answers[Api.RECAPTURE_REDIS_API] = [{ face_verified: '0' }, { face_verified: '0' }];
  await open({ isRecapture: true, beneficiary: { ...mother, beneficiary_type: 'children_6m_3y' } });
  await press(...VERIFY);
  await wait(15_000);
  expect(sentTo(Api.RECAPTURE_SAVE_PHOTO)).toHaveLength(1);
  expect(refreshPerson).toHaveBeenLastCalledWith('children_6m_3y', 7);
  expect(screen.queryByText('Proceed to THR')).toBeNull();
  expect(button('VERIFY PHOTO')).toBeEnabled();
  expect(sendParentRecord).not.toHaveBeenCalled();
});

test.each([
  ['children_6m_3y', 'S', [{ beneficiary_id: 7, aadhar_number: '222222222222', nb_aadhaar_flag: 'FATHER', name: null }]],
  ['children_6m_3y', 'M', []],
  ['children_3y_6y', 'S', []],
])("the parent's record of %s on Aadhaar %s", async (beneficiary_type, aadhar_flag, sent) => {
  selfAadhaarData.set([
    { beneficiary_id: 7, aadhar_number: '111111111111', relation_with_child: 'MOTHER' },
    { beneficiary_id: 700, aadhar_number: '222222222222', relation_with_child: 'FATHER' },
  ]);
  await open({ beneficiary: { ...mother, beneficiary_type, aadhar_flag } });
  await press(...VERIFY);
  expect(jest.mocked(sendParentRecord).mock.calls.flat()).toMatchObject(sent);
});

test.each([
  [true, SUCCESS],
  [false, 'Something went wrong'],
])('a match is told once the parent of the child is on record: %s', async (isKept, told) => {
  let keep!: (isKept: boolean) => void;
  jest.mocked(sendParentRecord).mockReturnValueOnce(new Promise(resolve => (keep = resolve)));
  answers[STATUS] = [{ face_verified: '1' }];
  await open({ beneficiary: { ...mother, beneficiary_type: 'children_6m_3y' } });
  await press(...VERIFY);
  expect(screen.queryByText(SUCCESS)).toBeNull();
  await act(async () => keep(isKept));
  expect(screen.getByText(told)).toBeOnTheScreen();
});

test('started at the verification, it fetches her own eKYC photo, again at a refresh, and verifies nothing without a capture', async () => {
  answers[Api.GET_EKYC_PHOTO] = [[], { ekyc_photo_path: 'ekyc/new' }];
  await open({ startsAt: 'verification', photoWaitMs: 5000, beneficiary: { ...mother, ekyc_photo_path: '' } });
  expect(button('RECAPTURE PHOTO')).toBeDisabled();
  await press('Refresh');
  expect(sentTo(Api.DOWNLOAD_BASE64)).toEqual([{ image_path: 'ekyc/new' }]);

  jest.mocked(captureFace).mockResolvedValue({ type: 'nothing' });
  await press('RECAPTURE PHOTO');
  expect(captureFace).toHaveBeenCalledWith(expect.objectContaining({ waitMs: 5000 }));
  expect(button('VERIFY PHOTO')).toBeDisabled();
});

test("a photo that is stored late isn't told as saved over the next person's", async () => {
  let store!: (isStored: boolean) => void;
  jest.mocked(queueFacePhoto).mockReturnValueOnce(new Promise(resolve => (store = resolve)));
  const navigate = jest.spyOn(appNavigation, 'navigate');
  const photoOf = (id: number) => {
    const params = { photoCapture: 'PHOTO', photoVector: [1], beneficiaryDetails: { id }, fromScreen: 'CapturePhoto' as const };
    return <VerifyBeneficiaryPhoto navigation={{} as any} route={{ name: 'VerifyBeneficiaryPhoto', params }} />;
  };
  render(photoOf(7));
  await press('SAVE');
  screen.rerender(photoOf(8));
  await act(async () => store(true));
  expect(navigate).not.toHaveBeenCalled();
});
