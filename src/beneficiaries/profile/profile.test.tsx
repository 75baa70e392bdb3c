import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { appNavigation } from '../../core/navigation';
import { network } from '../../core/network';
import { Api, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { askEkycAddress, askEkycStatus, askFaceStatus } from '../../identity';
import { askForList } from '../../storage/cache/lists';
import type { ProfileParams } from '../routes';
import { BeneficiaryListProfile } from './BeneficiaryListProfile';
import { extendProfile } from './extensions';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
jest.mock('../../core/toast', () => ({ ...jest.requireActual('../../core/toast'), showError: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('../../ui/Screen', () => ({ Screen: require('react-native').View }));
jest.mock('../../ui/screenShown', () => ({ useScreenShown: () => mockIsInFront, useIsInFront: () => () => mockIsInFront }));
jest.mock('../../ui/frames', () => ({ BottomSheet: ({ visible, children }: any) => visible && children }));
jest.mock('../../storage/cache/lists', () => {
  const recordOf = (_: string, id: unknown, field = 'id') => mockList.find(record => record[field] === id);
  return { recordOf, useRecord: recordOf, useRationList: () => ({}), refreshPerson: jest.fn(), askForList: jest.fn() };
});
jest.mock('../../identity', () => {
  const flow = (title: string, onEnd: (end: string) => void) => mockButton(title, () => onEnd('left'));
  return {
    askEkycStatus: jest.fn(),
    askFaceStatus: jest.fn(),
    askEkycAddress: jest.fn(),
    useProfilePhotoCapture: () => ({}),
    EkycSteps: ({ onEnd }: any) => flow('leave ekyc', onEnd),
    FaceCheck: ({ startsAt, onEnd }: any) => [flow(`leave ${startsAt}`, onEnd), mockButton('match', () => onEnd('matched'))],
  };
});

let mockIsInFront = true;
let mockList: Record<string, unknown>[] = [];
const mockButton = (title: string, onPress: () => void) => (
  <Text key={title} onPress={onPress}>
    {title}
  </Text>
);

const ids = { id: 7, beneficiary_id: 70 };
const woman = { ...ids, beneficiary_type: 'pregnant_woman', ekyc_status: 'N', is_profile_self_photo: 'N', face_verified: '0' };
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const sentTo = (url: string) => jest.mocked(postSealed).mock.calls.flatMap(([to, body]) => (to === url ? [body] : []));

/** Every other request is refused. */
function answer(replies: Record<string, unknown>) {
  jest.mocked(postSealed).mockImplementation(async url => {
    await new Promise(resolve => setTimeout(resolve, 100));
    return { error: !(url in replies), data: { data: replies[url], message: 'Refused' }, statusText: '', errors: null };
  });
}

type Params = Pick<ProfileParams, 'theProfileData'> & Partial<ProfileParams>;
const screenOf = (params: Params) => (
  <BeneficiaryListProfile
    navigation={{} as any}
    route={{ name: 'BeneficiaryListProfile', params: { screen: 'PregnantWomen', ...params } }}
  />
);
async function open(params: Params) {
  render(screenOf(params));
  await wait(0);
}

async function press(text: string, thenMs = 0) {
  fireEvent.press(screen.getByText(text));
  await wait(thenMs);
}
async function complete() {
  await press('Complete Now', 5000);
  await wait(0);
}
const slowly =
  <Answer,>(answer: Answer) =>
  () =>
    new Promise<Answer>(resolve => setTimeout(resolve, 12_000, answer));

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date('2026-07-15T10:00:00') });
  network.set(true);
  mockList = [];
  answer({});
});

test.each(['beneficiaryList', 'LBW'])(
  'from %s the cached record is found by `beneficiary_id`, and asked about by `id`',
  async fromScreen => {
    mockList = [{ ...woman, ls_verification_date: '2026-05-02', created_at: '2026-05-01 09:00:00' }];
    answer({ [Api.GET_BENEFICIARY_MORE_DETAILS]: [{ hb: 10.4 }] });
    await open({ theProfileData: woman, fromScreen });
    expect(screen.getByText('Approved on')).toBeTruthy();
    await wait(4100);
    expect(sentTo(Api.GET_BENEFICIARY_MORE_DETAILS)).toMatchObject([{ beneficiary_id: 7, created_at: '2026-05-01' }]);
    expect(screen.getByText('10.4')).toBeTruthy();
  },
);

test('offline nothing is asked, and the notice follows the record; her photo and what was saved before come with the network', async () => {
  network.set(false);
  mockList = [{ ...woman, profile_self_photo_path: 'woman.jpg' }];
  await open({ theProfileData: woman });
  await wait(10_000);
  expect([jest.mocked(postSealed).mock.calls, jest.mocked(askFaceStatus).mock.calls]).toEqual([[], []]);
  expect(screen.getByText('Complete Now')).toBeTruthy();
  act(() => network.set(true));
  await wait(0);
  expect(sentTo(Api.DOWNLOAD_PRESIGNED_PROFILE)).toEqual([{ media_path: 'woman.jpg' }]);
  expect(jest.mocked(askForList).mock.calls).toEqual([['pregnant_woman']]);
});

test('"Complete Now" can be pressed again after a refused address, and flows that are due together follow each other', async () => {
  jest.mocked(askEkycAddress).mockRejectedValueOnce(new Error('URL not found')).mockResolvedValue('https://ekyc.example');
  await open({ theProfileData: woman });
  await complete();
  expect(showError).toHaveBeenCalledWith('URL not found');
  expect(screen.queryByText(/^leave/)).toBeNull();

  jest.mocked(askFaceStatus).mockResolvedValueOnce([{ face_verified: '2' }]);
  await complete();
  await press('leave verification');
  await press('leave ekyc');
  expect(screen.queryByText(/^leave/)).toBeNull();
});

test('on a slow line no new photo is asked for before it is known that hers has been judged', async () => {
  const pending = { ...woman, ekyc_status: 'Y', is_profile_self_photo: 'Y' };
  jest.mocked(askFaceStatus).mockImplementationOnce(slowly([])).mockImplementationOnce(slowly([]));
  await open({ theProfileData: pending });
  await press('Complete Now', 11_000);
  expect(screen.queryByText(/^leave/)).toBeNull();
  mockList = [{ ...pending, face_verified: '1' }];
  await wait(10_000);
  expect(screen.getByText('Face Verified')).toBeTruthy();
  expect(screen.queryByText(/^leave/)).toBeNull();
});

test('on a slow line nobody is led to an eKYC again that is done', async () => {
  jest.mocked(askEkycAddress).mockResolvedValue('https://ekyc.example');
  jest
    .mocked(askEkycStatus)
    .mockImplementationOnce(slowly([{}]))
    .mockImplementationOnce(slowly([{}]));
  await open({ theProfileData: { ...woman, is_profile_self_photo: 'Y' } });
  await complete();
  await wait(7000);
  await wait(0);
  expect(screen.getByText(/^leave/)).toHaveTextContent('leave consent');
});

test('once her face has matched, an eKYC of the last minutes is no longer told as missing', async () => {
  const passed = { ...woman, ekyc_status: 'Y', is_profile_self_photo: 'Y' };
  jest.mocked(askEkycStatus).mockResolvedValueOnce([{}]);
  await open({ theProfileData: passed });
  screen.getByText('Complete Now');
  mockList = [{ ...passed, face_verified: '1' }];
  screen.rerender(screenOf({ theProfileData: passed }));
  expect(screen.queryByText('Complete Now')).toBeNull();
});

test('right after her face has matched nothing is told as missing, though her record comes later', async () => {
  await open({ theProfileData: { ...woman, ekyc_status: 'Y' } });
  await complete();
  await press('match');
  expect(screen.queryByText('Complete Now')).toBeNull();
});

test('a low birth weight shows its short rows until the growth details arrive', async () => {
  answer({ [Api.GET_BENEFICIARY_GROWTH_DETAILS_NEW]: { weight: 2.2 } });
  await open({ theProfileData: { ...ids, beneficiary_type: 'children_0m_6m' }, screen: 'Children_0m_6m', fromScreen: 'LBW' });
  expect(screen.queryByText('Birth Weight')).toBeNull();
  await wait(100);
  expect(screen.getByText('Birth Weight')).toBeTruthy();
});

test('another feature hears each time whose profile is in front, and its notice stands before a referral', async () => {
  const onShown = jest.fn();
  extendProfile({
    onShown,
    samNotice:
      () =>
      ({ onRefer }) =>
        mockButton('refer', onRefer),
  });
  const go = jest.spyOn(appNavigation, 'open').mockImplementation();
  answer({
    [Api.GET_BENEFICIARY_GROWTH_DETAILS_NEW]: { child_sam_mam_type: 'sam', last_three_month_sam: true },
    [Api.REFERRAL_STATUS]: [{ health_update_date: '' }],
  });
  const child = { ...ids, beneficiary_type: 'children_6m_3y' };
  await open({ theProfileData: child, screen: 'Childrend_6m_3y' });
  await wait(100);
  await press('Refer To Healthcare Center');
  expect(go).not.toHaveBeenCalled();
  await press('refer');
  expect(go).toHaveBeenCalledWith(expect.objectContaining({ route: 'BeneficiaryReferral' }));

  expect(sentTo(Api.REFERRAL_STATUS)).toHaveLength(1);
  // Meanwhile a message has led to another child's profile.
  for (const isInFront of [false, true]) {
    mockIsInFront = isInFront;
    screen.rerender(screenOf({ theProfileData: child, screen: 'Childrend_6m_3y' }));
  }
  expect(onShown.mock.calls).toEqual([[child], [child]]);
});
