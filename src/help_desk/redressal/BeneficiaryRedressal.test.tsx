import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { postSave, postSealed } from '../../core/request';
import * as toasts from '../../core/toast';
import { BeneficiaryRedressal } from './BeneficiaryRedressal';

jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), postSealed: jest.fn(), postSave: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));

test('who leaves before the answer is told which ticket was resolved', async () => {
  const issue = { ticket_no: 100001, help_topic: 'Rations', name: 'Asha', email: null, mobile: '', created: '2026-07-01' };
  const reply = { error: false, data: { status_code: 200, data: [issue] } } as any;
  jest.mocked(postSealed).mockResolvedValue(reply);
  let answer!: () => void;
  jest.mocked(postSave).mockReturnValue(new Promise(resolve => (answer = () => resolve(reply))));
  const showToast = jest.spyOn(toasts, 'showToast');
  const { unmount } = render(<BeneficiaryRedressal />);
  await act(async () => undefined);
  for (const text of ['Rations', 'Mark As Resolved', 'Ok']) await act(async () => void fireEvent.press(screen.getByText(text)));
  unmount();
  await act(async () => answer());
  expect(showToast.mock.lastCall?.[0].text).toBe('Ticket 100001: Record Updated Successfully');
});
