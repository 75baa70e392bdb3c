import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { forgetSessionValues } from '../../core/store/sharedValue';
import { useRationList } from '../../storage/cache/lists';
import { saveEntries, type Outcome } from './save';
import { THRHCMDailyActvity } from './THRHCMDailyActvity';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('../../core/navigation', () => ({
  ...jest.requireActual('../../core/navigation'),
  useNavigation: () => ({ isFocused: () => false }),
  useBackButton: jest.fn(),
}));
jest.mock('../../daily_tracking', () => ({ stockTypeOf: jest.fn() }));
jest.mock('../../storage/cache/lists', () => ({ askForRationLists: jest.fn(), useRationList: jest.fn() }));
jest.mock('../../storage/day/stockSettings', () => ({ getStockSettings: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('../useStockSetting', () => ({ useStockSetting: () => [{ beneficiary_category: 'pregnant_woman' }] }));
jest.mock('./save', () => ({ saveEntries: jest.fn() }));
jest.useFakeTimers();

const list = ['Radha', 'Munni', 'Usha'].map((name, id) => ({ name, id, beneficiary_id: id }));
const saved = () => jest.mocked(saveEntries).mock.calls.map(([, entries]) => entries.map(({ name }) => name));

async function open() {
  render(<THRHCMDailyActvity {...({ route: { params: { screentype: 'pregnant_woman' } } } as any)} />);
  // First a spinner, then the rows' own.
  for (const ms of [7000, 300]) await act(() => jest.advanceTimersByTimeAsync(ms));
}
const ration = (name: string) => screen.getByLabelText(`THR: ${name}`);
const submit = () => fireEvent.press(screen.getByText('SUBMIT'));

beforeEach(() => {
  jest.clearAllMocks();
  forgetSessionValues();
  jest.mocked(useRationList).mockReturnValue({ list, isLoading: false, fault: undefined });
});

test('a list that is being saved takes no entries, also when it is left and opened again', async () => {
  let end!: (outcome: Outcome) => void;
  jest.mocked(saveEntries).mockImplementation(() => new Promise(resolve => (end = resolve)));
  await open();
  fireEvent.press(ration('Radha'));
  submit();
  fireEvent.press(ration('Munni'));
  expect(ration('Munni')).not.toBeChecked();

  screen.unmount();
  await open();
  fireEvent.press(ration('Radha'));
  submit();
  await act(async () => end({ type: 'queued', because: 'offline' }));
  expect(saved()).toEqual([['Radha']]);

  fireEvent.press(ration('Munni'));
  submit();
  // It waited only for the app to be in front again.
  await act(async () => end({ type: 'queued', because: 'hidden' }));
  fireEvent.press(ration('Usha'));
  submit();
  expect(saved()).toEqual([['Radha'], ['Munni'], ['Usha']]);
});

test('what is ticked just before SUBMIT goes with it though nothing was drawn between, but no meal without its type', async () => {
  jest.mocked(saveEntries).mockResolvedValue({ type: 'notStored' });
  await open();
  fireEvent.press(ration('Radha'));
  const thenSubmit = (press: () => void) =>
    act(async () => {
      press();
      submit();
    });
  await thenSubmit(() => fireEvent.press(ration('Munni')));
  await thenSubmit(() => fireEvent.press(screen.getByLabelText('HCM: Usha')));
  expect(saved()).toEqual([['Radha', 'Munni']]);
});
