import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { postSave } from '../../../core/request';
import { chosenCentre } from '../../centres/entry';
import { CorrectionWindow } from './CorrectionWindow';

jest.mock('../../../core/request', () => ({ ...jest.requireActual('../../../core/request'), postSealed: jest.fn(), postSave: jest.fn() }));

test("a correction names its own centre, also after another's was looked at above it", async () => {
  chosenCentre.set({ zone_id: 1, zone_name: 'Rampur Khas' });
  const params = { id: 7, name: 'Ravi', beneficiary_type: 'children_6m_3y' };
  render(<CorrectionWindow {...({ route: { params }, navigation: {} } as any)} />);
  fireEvent.changeText(screen.getByLabelText('Weight (kg)'), '10.4');
  fireEvent.changeText(screen.getByLabelText('Height (cm)'), '80');
  act(() => chosenCentre.set({ zone_id: 2, zone_name: 'Bhawanipur 1' }));
  for (const text of ['PROCEED', 'Submit']) await act(async () => void fireEvent.press(screen.getByText(text)));
  expect(jest.mocked(postSave).mock.calls[0][1]).toMatchObject({ beneficiary_id: 7, awc_id: 1, awc_name: 'Rampur Khas' });
});
