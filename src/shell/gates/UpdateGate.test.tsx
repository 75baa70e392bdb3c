/*
 * Checks that `UpdateGate` holds the sign-out back while a save is under way. The settings fail to
 * load, so the back end's flag alone raises the gate; nothing waits in storage, so no unsent
 * record can prevent `resetUser`.
 */
import { act, render } from '@testing-library/react-native';
import { noteSave } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { singleDispatch } from '../../core/store/contextStore';
import { UpdateGate } from './UpdateGate';

jest.mock('../../core/signOut', () => ({ ...jest.requireActual('../../core/signOut'), resetUser: jest.fn() }));
jest.mock('../../platform/remoteSettings', () => ({ fetchRemoteSettings: () => Promise.reject(new Error()) }));
jest.mock('../../storage/sync/fullSync', () => ({ fullSync: async () => undefined }));
jest.mock('../../storage/sync/waiting', () => ({ somethingWaits: async () => false }));

test('an app that is too old signs out only when what was pressed last has arrived', async () => {
  jest.useFakeTimers();
  let arrive = () => {};
  noteSave(new Promise<void>(resolve => (arrive = resolve)));
  singleDispatch.setForceUpdate(true);
  render(<UpdateGate />);
  // Far past the 5 seconds of grace, which therefore can't be what holds it.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(resetUser).not.toHaveBeenCalled();
  await act(async () => arrive());
  // Covers the 3 seconds that `FAREWELL_MS` grants the farewell.
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(resetUser).toHaveBeenCalled();
});
