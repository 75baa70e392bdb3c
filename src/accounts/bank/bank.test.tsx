import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { postSealed } from '../../core/request';
import { faultsOfAccount, findBank, saveAccount } from './account';
import { BankDetails } from './BankDetails';

jest.mock('../../core/request/calls', () => ({
  ...jest.requireActual('../../core/request/calls'),
  postSealed: jest.fn(async () => ({ error: false, data: {} })),
}));
jest.mock('../../core/session', () => ({ readSession: async () => ({ id: 7, user_type_id: 1, awc_id: 1001 }) }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
jest.mock('./account', () => ({
  ...jest.requireActual('./account'),
  loadAccount: async () => ({ error: true, data: { status_code: 404 } }),
  findBank: jest.fn(),
}));

const good = {
  account_holder_name: 'Asha',
  ifsc: 'RGBX0000123',
  bank_name: 'Rural Growth Bank',
  account_number: '1234567890',
  confirm_account_number: '1234567890',
};

test.each([
  [{}, {}],
  [{ account_holder_name: 'As' }, { account_holder_name: 'Must be greater than 3 characters' }],
  [{ account_number: '123456789', confirm_account_number: '123456789' }, { account_number: 'Must be greater than 9 characters' }],
  [{ confirm_account_number: '' }, { confirm_account_number: 'Bank Account No And Confirm Bank Account No does not match' }],
  [
    { account_number: '', confirm_account_number: '' },
    {
      account_number: 'Please provide the Bank Account No',
      confirm_account_number: 'Please provide the Confirm Bank Account No',
    },
  ],
])('an account with %j has the faults %j', (changed, faults) => expect(faultsOfAccount({ ...good, ...changed })).toEqual(faults));

test.each([
  ['worker', {}, { awc_user_id: 7, awc_user_type_id: 1 }],
  ['helper', { isAWH: true, awhId: 8 }, { awc_user_id: 8, awc_user_type_id: 2 }],
])("the %s's account is saved as her own", async (_, holder, owner) => {
  await saveAccount(holder, null, good);
  expect(jest.mocked(postSealed).mock.lastCall![1]).toMatchObject({ ...owner, awc_id: 1001, account_number: good.account_number });
});

test('the bank shown is that of the IFSC in the field, however late an answer comes, and nothing is saved before', async () => {
  jest.useFakeTimers();
  const answers: Record<string, (answer: { bank_name: string }) => void> = {};
  jest.mocked(findBank).mockImplementation(ifsc => new Promise(resolve => (answers[ifsc] = resolve)));
  render(<BankDetails navigation={{} as any} route={{ name: 'BankDetails', params: {} }} />);
  await act(async () => undefined);

  for (const ifsc of ['RGBX0000123', 'PSBX0000456']) {
    fireEvent.changeText(screen.getByLabelText('IFSC Code'), ifsc);
    await act(async () => jest.advanceTimersByTime(100));
  }
  const submit = screen.getByRole('button', { name: 'SUBMIT' });
  expect(submit).toBeDisabled();
  await act(async () => answers.PSBX0000456({ bank_name: 'Savings' }));
  await act(async () => answers.RGBX0000123({ bank_name: 'Rural' }));
  expect(screen.getByLabelText('Bank Name').props.value).toBe('Savings');
  expect(submit).toBeEnabled();
});
