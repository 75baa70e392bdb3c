import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Api, postSave, postSealed } from '../../../core/request';
import * as toasts from '../../../core/toast';
import { chosenCentre } from '../../centres/entry';
import { SupplementaryNutrition } from './SupplementaryNutrition';

jest.mock('../../../core/request', () => ({ ...jest.requireActual('../../../core/request'), postSealed: jest.fn(), postSave: jest.fn() }));

test('who leaves before the answer is told whose request was rejected', async () => {
  const REQUEST = [{ unique_id: 1, beneficiary_id: 7, beneficiary_type: 'pregnant_woman', beneficiary_name: 'Phoolmati Devi' }];
  const reply = { error: false, data: { status_code: 200, data: { REQUEST } } } as any;
  jest.mocked(postSealed).mockResolvedValue(reply);
  let answer!: () => void;
  jest.mocked(postSave).mockReturnValue(new Promise(resolve => (answer = () => resolve(reply))));
  const showToast = jest.spyOn(toasts, 'showToast');
  chosenCentre.set({ zone_id: 1 });
  const { unmount } = render(<SupplementaryNutrition />);
  await act(async () => undefined);
  fireEvent.press(screen.getByText('Reject'));
  fireEvent.changeText(screen.getByPlaceholderText('Write your message here...'), 'Not eligible any more');
  await act(async () => void fireEvent.press(screen.getByText('Submit')));
  expect(jest.mocked(postSave).mock.calls[0][0]).toBe(Api.SS_SNP_OPT_REQUEST_UPDATE);
  unmount();
  await act(async () => answer());
  expect(showToast.mock.lastCall?.[0].text).toBe('Phoolmati Devi: Request Rejected Successfully !');
});
