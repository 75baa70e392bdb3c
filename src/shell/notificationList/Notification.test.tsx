/*
 * Checks the notification screen against mocked replies of the back end. The request is replaced
 * and the header drawn as nothing, so what appears comes from the reply alone. One test walks
 * through two tabs, and a table covers the replies that draw no tab at all.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { getOpened } from '../../core/request';
import { Notification } from './Notification';

// The rest of the request module stays real, so the screen still unwraps the mocked reply as it
// does in the app.
jest.mock('../../core/request', () => ({ ...jest.requireActual('../../core/request'), getOpened: jest.fn() }));
jest.mock('../../ui/headers', () => ({ Header: () => null }));
const answer = (reply: object) => jest.mocked(getOpened).mockResolvedValue(reply as Awaited<ReturnType<typeof getOpened>>);

test('each group has its tab, and one without messages says so', async () => {
  // The same message stands twice in one group: both rows must be drawn, not merged into one.
  const twice = { message: 'Weigh the children.', onDate: '2026-07-05' };
  const groups = [
    { tab_name: 'New', notifications: [twice, twice, { message: 'Undated' }] },
    { tab_name: 'Old', notifications: [] },
  ];
  answer({ error: false, data: { data: groups } });
  render(<Notification />);
  expect(await screen.findAllByText('Weigh the children.')).toHaveLength(2);
  expect(screen.getAllByText('on: 05/07/2026')).toHaveLength(2);
  expect(screen.getByText('on: ')).toBeVisible();

  fireEvent.press(screen.getByRole('tab', { name: 'Old' }));
  expect(screen.getByText('Record Not Found')).toBeVisible();
});

test.each([
  ['no groups', { error: false, data: { data: [] } }],
  ['a failure', { error: true, data: { message: 'Down' } }],
])('%s leaves the screen empty', async (_, reply) => {
  answer(reply);
  render(<Notification />);
  // Tabs are missing during loading too, so the check for none counts only once the loader has
  // gone.
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());
  expect(screen.queryByRole('tab')).toBeNull();
});
