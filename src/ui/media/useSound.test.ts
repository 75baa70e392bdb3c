/*
 * Runs the hook against a fake audio module whose sounds only record their calls. The tests play
 * the outside world by hand: they take the callback that the player gave to `openSound`, and the
 * handler that the hook gave to `AppState`, out of the mocks and call them.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { openSound } from '../../platform/audio';
import { useSound } from './useSound';

jest.mock('../../platform/audio', () => ({
  openSound: jest.fn(() => ({ play: jest.fn(), pause: jest.fn(), rewind: jest.fn(), close: jest.fn() })),
}));

const opened = jest.mocked(openSound);
/**
 * Index 1 is the handler, after the event's name. The latest subscription is taken, as the hook
 * may have subscribed anew.
 */
const appGoes = (state: 'active' | 'background') => act(() => jest.mocked(AppState.addEventListener).mock.lastCall![1](state));

beforeEach(() => opened.mockClear());

test.each([
  ['pause', { status: 'paused', position: 7 }],
  ['stop', { status: 'stopped', position: 0 }],
] as const)('told to %s in the background, a sound stays so when the app returns', async (inBackground, playback) => {
  const { result, unmount } = renderHook(() => useSound({ inBackground }));
  await act(async () => result.current.play('https://cdn/day.mp3'));
  act(() => opened.mock.lastCall![1]({ type: 'position', seconds: 7 }));
  appGoes('background');
  appGoes('active');

  const sound = opened.mock.results[0].value;
  expect(result.current).toMatchObject(playback);
  // One play proves that the return started nothing; 'stop' too silences the sound through a
  // single pause.
  expect([sound.play.mock.calls.length, sound.pause.mock.calls.length]).toEqual([1, 1]);
  unmount();
  expect(sound.close).toHaveBeenCalled();
});

test('a sound that is replaced or stopped before it is open never starts', async () => {
  const { result } = renderHook(() => useSound());
  await act(async () => {
    result.current.play('https://cdn/first.mp3');
    result.current.play('https://cdn/second.mp3');
    result.current.stop();
  });
  // Three calls in one turn open just the second address.
  expect(opened.mock.calls.map(([address]) => address)).toEqual(['https://cdn/second.mp3']);
  expect(opened.mock.results[0].value.play).not.toHaveBeenCalled();
});
