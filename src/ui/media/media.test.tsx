/*
 * Tests the embedding address and the rules for starting and pausing. The frame is replaced by a
 * mock that records wishes, and the test itself sends the reports that the page would send.
 */
import { act, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { CustomYoutubePlayer } from './CustomYoutubePlayer';
import { playerAddress } from './playerPage';

/**
 * Jest lifts `jest.mock` above the imports, and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockWish = jest.fn();
let mockReport: (report: { state: string }) => void;
jest.mock('./PlayerFrame', () => ({
  PlayerFrame: ({ ref, onReport }: any) => {
    mockReport = onReport;
    // Set while rendering, so the handle is there before the component's effects send their first
    // wish.
    ref.current = { wish: mockWish };
    return null;
  },
}));

// The id is cut at the first `&` and then encoded. `fs` is 0 because `preventFullScreen` is on by
// default and is inverted.
test.each([
  ['abc-_1', {}, 'abc-_1?enablejsapi=1&playsinline=1&cc_load_policy=0&controls=1&fs=0&rel=0'],
  ['abc&t=9', { controls: false }, 'abc?enablejsapi=1&playsinline=1&cc_load_policy=0&controls=0&fs=0&rel=0'],
  ['../"><script>', {}, '..%2F%22%3E%3Cscript%3E?enablejsapi=1&playsinline=1&cc_load_policy=0&controls=1&fs=0&rel=0'],
])('the id %s with %j is played from …/%s', (id, params, address) =>
  expect(playerAddress(id, params)).toBe(`https://www.youtube.com/embed/${address}`),
);

test('a video pauses with the app, and only a change of `play` starts it again', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const lastWish = () => mockWish.mock.lastCall?.[0].playing;
  render(<CustomYoutubePlayer videoId="a" play />);
  act(() => mockReport({ state: 'ready' }));
  expect(lastWish()).toBe(true);

  // The test calls the first registered listener itself, in the phone's place.
  const toState = listen.mock.calls[0][1];
  act(() => toState('background'));
  expect(lastWish()).toBe(false);
  // Neither the return to the app nor a redraw with an unchanged `play` sends a new wish.
  act(() => toState('active'));
  screen.rerender(<CustomYoutubePlayer videoId="a" play height={200} />);
  expect(lastWish()).toBe(false);

  screen.rerender(<CustomYoutubePlayer videoId="a" play={false} />);
  screen.rerender(<CustomYoutubePlayer videoId="a" play />);
  expect(lastWish()).toBe(true);

  // `play` stays on, but the changed id has reset what is kept for "ready".
  screen.rerender(<CustomYoutubePlayer videoId="b" play />);
  act(() => mockReport({ state: 'ready' }));
  expect(lastWish()).toBe(false);
});
