import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Api, postSealed } from '../../core/request';
import { refreshPerson, whileListsChange } from '../../storage/cache/lists';
import { BeneficiaryReferral } from './BeneficiaryReferral';

jest.mock('../../core/request/calls', () => ({ ...jest.requireActual('../../core/request/calls'), postSealed: jest.fn() }));
jest.mock('../../core/request/http', () => ({ http: async () => ({ body: [] }) }));
jest.mock('../../storage/cache/lists', () => ({
  refreshPerson: jest.fn(() => new Promise(() => undefined)),
  whileListsChange: jest.fn((_, save) => save()),
}));

const press = (...texts: string[]) => act(async () => texts.forEach(text => void fireEvent.press(screen.getByText(text))));

test("a child's death is told as soon as it has arrived, and leaves no list good before", async () => {
  const admitted = { refer_date: '2026-07-01', admission_status: 'Admitted', admission_date: '2026-07-02' };
  let arrive = () => {};
  jest.mocked(postSealed).mockImplementation(async url => {
    if (url === Api.SUBMIT_REFERRAL_LIST) await new Promise<void>(resolve => (arrive = resolve));
    return { error: false, data: { data: [{}, admitted] }, statusText: '', errors: null } as any;
  });
  const params = { theProfileData: { id: 7, beneficiary_type: 'children_6m_3y' }, referId: 1 };
  await render(<BeneficiaryReferral navigation={{} as never} route={{ name: 'BeneficiaryReferral', params }} />);
  await screen.findByText('Fully Cured');
  await press('Fully Cured');
  await press('Child Died', 'SUBMIT');
  await press('YES');
  expect(whileListsChange).toHaveBeenCalledWith(['children_6m_3y'], expect.anything());
  expect(screen.queryByText('Submitted Successfully')).toBeNull();
  await act(async () => arrive());
  expect(screen.getByText('Submitted Successfully')).toBeVisible();
  expect(refreshPerson).toHaveBeenCalledWith('children_6m_3y', 7);
});
