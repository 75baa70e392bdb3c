import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { beginWork, heldCharges } from '../../accounts';
import { mayDropBeneath, openChosen } from '../../core/navigation';
import { switchRole } from '../charge';
import { SSSubMenu } from './SSSubMenu';

jest.mock('../../core/navigation', () => ({
  ...jest.requireActual('../../core/navigation'),
  openChosen: jest.fn(),
  mayDropBeneath: jest.fn(async () => false),
}));
jest.mock('../../accounts', () => ({ ...jest.requireActual('../../accounts'), beginWork: jest.fn() }));
jest.mock('../charge', () => ({ ...jest.requireActual('../charge'), switchRole: jest.fn(async () => undefined) }));

test.each([
  ['PROJECT_ADDITIONAL_1', openChosen],
  ['AWW', mayDropBeneath],
])('she works as %s only once she has agreed to leave what she fills beneath the menu', async (role, asks) => {
  heldCharges.set([{ text: 'SECTOR_LEVEL_USER' }, { text: role }]);
  render(<SSSubMenu {...({ navigation: {} } as any)} />);
  fireEvent.press(screen.getByText('Switch Role'));
  fireEvent.press(screen.getAllByText(/^(Primary|Additional) Charge$/).at(-1)!);
  await act(async () => void fireEvent.press(screen.getByText('Yes')));
  expect(asks).toHaveBeenCalled();
  expect(switchRole).not.toHaveBeenCalled();
  expect(beginWork).not.toHaveBeenCalled();
});
