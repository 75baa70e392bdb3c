import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { FilteredResponse } from '../../core/envelope';
import { network } from '../../core/network';
import { Api, postSave, postSealed } from '../../core/request';
import { ApaarIdCreation } from './apaar/ApaarIdCreation';
import { FieldEditor } from './edit/FieldEditor';
import { ChildPhoto } from './photos/ChildPhoto';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSave: jest.fn(), postSealed: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({
  beneficiaryFromBackEnd: async () => ({ mobile: mockHeldNumber }),
  refreshPerson: jest.fn(),
  whileListsChange: (_: unknown, save: () => unknown) => save(),
}));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('../../ui/frames', () => ({
  BottomSheet: ({ visible, onClose, children }: any) => visible && [mockButton('close', onClose), children],
}));
jest.mock('../../identity', () => ({
  useFaceCapture: () => ({ captureFace: async () => ({ type: 'image', photo: mockFaces.shift(), vector: [] }) }),
  ConsentModalFRS: ({ onClose }: any) => mockButton('ACCEPT', () => onClose(true)),
  FrsSave: ({ photo, isBusy, onSave, onBack }: any) => [
    mockButton(photo),
    mockButton('close', onBack),
    mockButton('SAVE', isBusy ? undefined : onSave),
  ],
}));

let mockFaces: string[];
let mockHeldNumber = '9876510010';
const mockButton = (text: string, onPress?: () => void) => (
  <Text key={text} onPress={onPress}>
    {text}
  </Text>
);

const record = { id: 7, name: 'Rani', beneficiary_type: 'children_3y_6y' };
const ACCEPTED: FilteredResponse = { error: false, data: {}, statusText: '', errors: null };
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
async function press(...texts: string[]) {
  for (const text of texts) {
    fireEvent.press(screen.getByText(text));
    await wait(0);
  }
}

/** The first save takes its time. Gives the function that ends it. */
function holdFirstSave() {
  let end = () => {};
  const first = new Promise<FilteredResponse>(resolve => (end = () => resolve(ACCEPTED)));
  jest.mocked(postSave).mockReturnValueOnce(first).mockResolvedValue(ACCEPTED);
  return () => act(async () => end());
}
const sent = (field: string) => jest.mocked(postSave).mock.calls.map(([, body]) => (body as Record<string, unknown>)[field]);

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  network.set(true);
});

test("another photo that is taken while a child's first is being saved can be saved after it", async () => {
  mockFaces = ['first face', 'second face'];
  const endSave = holdFirstSave();
  render(
    <ChildPhoto record={record} size={80}>
      {null}
    </ChildPhoto>,
  );
  for (const next of [['SAVE', 'close'], []]) {
    fireEvent.press(screen.getByLabelText('Take photo'));
    await press('ACCEPT', ...next);
  }
  await endSave();
  await press('SAVE');
  expect(sent('child_profile_image')).toEqual(['first face', 'second face']);
});

async function submitNumber(number: string) {
  fireEvent.changeText(screen.getByLabelText('Mobile number'), number);
  await press('SUBMIT');
  await wait(2000);
}

test('another number can be proved and saved while the first is being saved, and then replaces that one', async () => {
  jest.mocked(postSealed).mockResolvedValue(ACCEPTED);
  const endSave = holdFirstSave();
  render(<FieldEditor field="Mobile" record={record} onClose={jest.fn()} />);
  for (const number of ['9123456780', '9123456781']) {
    await submitNumber(number);
    for (const place of [1, 2, 3, 4]) fireEvent.changeText(screen.getByLabelText(`${number} ${place}`, { exact: false }), '7');
    if (number === '9123456780') await press('SUBMIT', 'close');
  }
  await press('SUBMIT');
  mockHeldNumber = '9123456780';
  await endSave();
  expect(sent('old_mobile')).toEqual(['9876510010', '9123456780']);
  expect(sent('mobile_number')).toEqual(['9123456780', '9123456781']);
  expect(jest.mocked(postSave).mock.calls[1][0]).toBe(Api.MOBILE_UPDATE_VERIFY_OTP);
});

test("what comes late about a number's OTP says nothing of the number that has taken its place", async () => {
  let answerLate = (_: FilteredResponse) => {};
  jest
    .mocked(postSealed)
    .mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)))
    .mockResolvedValue(ACCEPTED);
  render(<FieldEditor field="Mobile" record={record} onClose={jest.fn()} />);
  await submitNumber('9123456780');
  await press('close');
  await submitNumber('9123456781');
  await act(async () => answerLate({ ...ACCEPTED, error: true, data: { message: 'No SMS can be sent there.' } }));
  screen.getByText(/9123456781/);
});

test('a password that is sent anew only after the first has saved the number leaves "saved" on show', async () => {
  let answerLate = (_: FilteredResponse) => {};
  const late = new Promise<FilteredResponse>(resolve => (answerLate = resolve));
  jest.mocked(postSealed).mockResolvedValueOnce(ACCEPTED).mockReturnValueOnce(late);
  jest.mocked(postSave).mockResolvedValue(ACCEPTED);
  render(<FieldEditor field="Mobile" record={record} onClose={jest.fn()} />);
  await submitNumber('9123456780');
  await wait(600_000);
  await press('Resend OTP');
  for (const place of [1, 2, 3, 4]) fireEvent.changeText(screen.getByLabelText(`9123456780 ${place}`, { exact: false }), '7');
  await press('SUBMIT');
  await act(async () => answerLate(ACCEPTED));
  screen.getByText('DONE');
});

test("a parent's name and number both stay when a busy phone hands them over before it draws again", async () => {
  render(<ApaarIdCreation navigation={{} as any} route={{ name: 'ApaarIdCreation', params: { item: record } }} />);
  const entries = { 'Name of Parent/Guardian': 'Gita Devi', 'Authentication ID No': '123456789012' };
  await act(async () => Object.entries(entries).forEach(([label, text]) => void fireEvent.changeText(screen.getByLabelText(label), text)));
  for (const text of Object.values(entries)) screen.getByDisplayValue(text);
});
