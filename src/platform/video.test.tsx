/*
 * Plays the part of the video player: the test sends its events by hand and reads what `Video`
 * reports and asks of the player. The stream breaks off after 1 second, the file takes over from
 * there, and a second error ends in a failure.
 */
import { act, render } from '@testing-library/react-native';
import { downloadOnce } from './downloads';
import { Video } from './video';
import type { VideoReport } from './videoReports';

/**
 * Holds one listener per event name; a later one replaces the earlier.
 */
const mockHearing: Record<string, (event: object) => void> = {};
const mockPlayer = {
  addListener: (event: string, hear: (event: object) => void) => {
    mockHearing[event] = hear;
    return { remove: () => undefined };
  },
  replaceAsync: jest.fn(async () => undefined),
  seekBy: jest.fn(),
};
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: () => null }));
jest.mock('./files', () => ({ cacheFolder: 'cache/', emptyFolder: jest.fn(async () => undefined) }));
jest.mock('./downloads', () => ({ downloadOnce: jest.fn() }));

/**
 * `act` lets React finish the updates that an event causes before the next check.
 */
const tell = (event: string, payload: object) => act(async () => mockHearing[event](payload));

test("where its stream breaks off, a video goes on from a file; only when that can't be played it has failed", async () => {
  const reports: VideoReport[] = [];
  render(<Video address="https://cdn/clap.mp4" onReport={report => reports.push(report)} />);
  for (const currentTime of [0.5, 1]) await tell('timeUpdate', { currentTime });

  // Must be set before the error is told, as the bare mock answers undefined.
  jest.mocked(downloadOnce).mockResolvedValue({ type: 'file', uri: 'file:///clap.mp4', isNew: true });
  await tell('statusChange', { status: 'error' });
  expect(mockPlayer.replaceAsync).toHaveBeenCalledWith('file:///clap.mp4');
  expect(mockPlayer.seekBy).toHaveBeenCalledWith(1);
  // It begins at 0 before it is sent on, which is no seek of the worker's.
  for (const currentTime of [0, 1.25]) await tell('timeUpdate', { currentTime });
  // The 0 from the file's start is missing here, and the first error left no `failed` report.
  expect(reports).toEqual([0.5, 1, 1.25].map(seconds => ({ type: 'position', seconds })));

  await tell('statusChange', { status: 'error' });
  expect(reports.at(-1)).toEqual({ type: 'failed' });
});
