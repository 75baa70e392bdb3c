import { isJump } from './videoReports';

test.each([
  ['plays on', true, 250, 10.3, false],
  ['plays on while the app is busy', true, 6000, 16, false],
  ['waits for the network', true, 6000, 10, false],
  ['is dragged forward', true, 250, 12, true],
  ['is dragged back', true, 250, 8, true],
  ['is dragged forward after a long pause', false, 60_000, 20, true],
])('a video at 10 s that %s', (_, isPlaying, at, seconds, jumped) =>
  expect(isJump({ seconds: 10, at: 0, isPlaying }, { seconds, at, isPlaying })).toBe(jumped),
);
