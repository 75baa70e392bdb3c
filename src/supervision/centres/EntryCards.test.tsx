/*
 * Renders a centre's card with its photo in several states and presses the status, to see what it
 * reads and whether it opens the photo.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { appNavigation } from '../../core/navigation';
import { CentreCard } from './EntryCards';

test.each([
  [0, 'Verify', true],
  ['needs_verification', 'Verify', true],
  [1, 'Approved', false],
  ['0', 'Unknown status', false],
])('an opening photo in the state %j reads "%s"; a press opens it: %s', (verified_status, text, opens) => {
  // The spy outlives a case, so its calls are cleared; else a later case would count earlier
  // presses.
  const navigate = jest.spyOn(appNavigation, 'navigate').mockReset();
  const entry = { zone_id: 1, zone_name: 'Rampur Khas', image_path: 'photo.jpg', verified_status };
  render(<CentreCard entry={entry} />);
  fireEvent.press(screen.getByText(text));
  expect(navigate.mock.calls).toEqual(opens ? [['verifyPhoto', entry]] : []);
});
