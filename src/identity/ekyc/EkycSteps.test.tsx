import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Modal } from 'react-native';
import { appConfig } from '../../core/config';
import { network } from '../../core/network';
import { Api, postSealed } from '../../core/request';
import { singleDispatch } from '../../core/store/contextStore';
import { showError } from '../../core/toast';
import { refreshPerson } from '../../storage/cache/lists';
import type { WebPageProps } from '../../platform/webView';
import { BeneficiaryEkyc } from './BeneficiaryEkyc';
import { EkycSteps } from './EkycSteps';
import { selfAadhaarData } from './parentAadhaar';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn() }));
jest.mock('../../core/toast', () => ({ ...jest.requireActual('../../core/toast'), showError: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({ refreshPerson: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('../../platform/webView', () => ({
  WebPage: (props: object) => require('react').createElement('View', { testID: 'page', ...props }),
}));

const RETURN = `${appConfig.API_URL_V2}ekyc/beneficiary-ekyc-auth-redirectstatus`;
const failed = (reason: string) => `${RETURN}?status=Failed&status_message=${reason}`;

const WOMAN = {
  id: 7,
  beneficiary_id: 70,
  beneficiary_type: 'pregnant_woman',
  aadhar_flag: 'S',
  ekyc_status: 'N',
  is_profile_self_photo: 'N',
};
const CHILD = { ...WOMAN, beneficiary_type: 'children_6m_3y' };

const server = jest.mocked(postSealed);
const answer = (data: object) => ({ error: false, data: { data } }) as any;
const onEnd = jest.fn();
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));
const pressBack = () => act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
const page = () => screen.queryByTestId('page')?.props as WebPageProps | undefined;
const pageGoesTo = (address: string) => act(() => void page()!.mayOpen!(address));

async function proceed(props: Partial<ComponentProps<typeof EkycSteps>> = {}) {
  render(<EkycSteps beneficiary={WOMAN} onEnd={onEnd} {...props} />);
  await press('PROCEED');
}

async function enterParent(relation: string, number: string) {
  await press(relation);
  fireEvent.changeText(screen.getByPlaceholderText('Enter 12 digits Aadhaar number'), number);
  await press('PROCEED');
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  server.mockResolvedValue(answer({ ekyc_url: 'https://ekyc/1' }));
  singleDispatch.setUserData({ awc_id: 1001 } as any);
  network.set(true);
  selfAadhaarData.set([{ beneficiary_id: 71, aadhar_number: '111111111111', relation_with_child: 'MOTHER' }]);
});

test.each([
  [`${RETURN}?status=Success&status_message=Successfully+verified`, 'e-KYC completed'],
  [failed('Aadhar+not+matched'), 'Aadhaar number mismatch'],
  [failed('eKYC%20not%20completed&more=1'), 'eKYC not completed'],
  [failed('eKYC+photo+not+available'), 'An error occured while processing your request'],
  ['https://locker/end?error=user+cancelled', undefined],
  [appConfig.LOCKER_CANCEL_PAGE, undefined],
])('%s is stopped, and shows %s or ends the steps once', async (address, title) => {
  await proceed();
  const { mayOpen, onAddress } = page()!;
  expect(mayOpen!('https://ekyc/otp')).toBe(true);
  act(() => {
    expect(mayOpen!(address)).toBe(false);
    onAddress!(address);
  });

  if (title) expect([page(), screen.getByText(title)]).toEqual([undefined, expect.anything()]);
  expect(onEnd.mock.calls).toEqual(title ? [] : [['left']]);
});

test.each([
  ['N', '0', 'PROCEED TO PHOTO CAPTURE', 'faceNeeded'],
  ['Y', '2', 'PROCEED', 'faceNeeded'],
  ['Y', '1', 'PROCEED', 'done'],
])('with photo %s and face %s a success offers %s and ends as %s', async (is_profile_self_photo, face_verified, button, end) => {
  await proceed({ beneficiary: { ...WOMAN, is_profile_self_photo, face_verified }, address: 'https://ekyc/held' });
  expect([page()!.url, server.mock.calls]).toEqual(['https://ekyc/held', []]);
  pageGoesTo(`${RETURN}?status=Success`);
  await press(button);
  expect(onEnd.mock.calls).toEqual([[end]]);
});

test("before a ration a mismatch is retried at the same address, and an earlier failure's timer ends nothing later", async () => {
  await proceed({ place: 'ration' });
  pageGoesTo(failed('Aadhar+not+matched'));
  await press('RETRY');
  expect(page()!.url).toBe('https://ekyc/1');

  pageGoesTo(failed(''));
  await press('TRY AGAIN');
  pressBack();
  await press('PROCEED');
  pageGoesTo(failed(''));
  act(() => jest.advanceTimersByTime(5000));

  await press('TRY AGAIN');
  act(() => jest.advanceTimersByTime(2000));
  screen.getByText('Aadhaar Card Required');
  expect(onEnd).not.toHaveBeenCalled();
});

test("a child's eKYC is asked for with the parent's details as they were last confirmed", async () => {
  await proceed({ beneficiary: CHILD, address: 'https://ekyc/of-the-child' });
  await enterParent('Mother', '1234 5678 901');
  expect(screen.queryByText('EDIT DETAILS')).toBeNull();
  await enterParent('Mother', '1234 5678 9012');
  screen.getByText('XXXX XXXX 9012');

  await press('EDIT DETAILS');
  // A busy phone hands over several touches before it draws again.
  await act(async () => {
    fireEvent.press(screen.getByText('Father'));
    fireEvent.changeText(screen.getByPlaceholderText('Enter 12 digits Aadhaar number'), '123456789013');
  });
  await press('PROCEED');
  server.mockResolvedValueOnce(answer({}));
  await press('CONFIRM AND PROCEED');
  expect(showError).toHaveBeenCalledWith('URL not found');
  await press('CONFIRM AND PROCEED');

  expect(server.mock.lastCall![1]).toEqual({
    beneficiary_id: 7,
    awc_id: 1001,
    nb_aadhaar_flag: 'FATHER',
    parent_aadhaar_number: '123456789013',
  });
  expect(selfAadhaarData.get().map(entry => entry.beneficiary_id)).toEqual([71, 70]);
  expect(page()!.url).toBe('https://ekyc/1');
});

test('an address that comes after she has gone back opens nothing', async () => {
  await proceed({ beneficiary: CHILD, place: 'ration' });
  await enterParent('Guardian', '123456789012');
  let arrive = (_: unknown) => {};
  server.mockReturnValueOnce(new Promise(resolve => (arrive = resolve as typeof arrive)));
  await press('CONFIRM AND PROCEED');
  pressBack();
  await act(async () => arrive(answer({ ekyc_url: 'https://ekyc/late' })));

  await press('EDIT DETAILS');
  screen.getByText('Aadhaar Card Required');
  expect(page()).toBeUndefined();
});

test('the list of pending ones and her record are asked for again after "back", since her eKYC may be done all the same', async () => {
  server.mockImplementation(async url =>
    answer(
      url === Api.EKYC_BENEFICIARY_LIST ? [{ ...WOMAN, name: 'Usha', aadhar_number: '123456789012' }] : { ekyc_url: 'https://ekyc/1' },
    ),
  );
  render(<BeneficiaryEkyc />);
  await act(async () => undefined);
  await press('Complete e-KYC');
  await press('CONFIRM AND PROCEED');
  expect(page()).toBeDefined();
  server.mockResolvedValue(answer([]));
  pressBack();
  await act(async () => undefined);
  expect(screen.queryByText('Usha')).toBeNull();
  expect(refreshPerson).toHaveBeenCalledWith(WOMAN.beneficiary_type, WOMAN.id);
});
