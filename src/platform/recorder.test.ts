/*
 * Runs a recording against a fake recorder and checks that `stop` rejects when the answer names no
 * file, and that the recorder is released either way.
 */
import { startRecording } from './recorder';

const mockRecorder = {
  uri: 'file:///cache/Audio/note.m4a',
  prepareToRecordAsync: async () => undefined,
  record: () => undefined,
  stop: jest.fn(),
  release: jest.fn(),
};
jest.mock('expo-audio', () => ({ AudioModule: { AudioRecorder: jest.fn(() => mockRecorder) }, RecordingPresets: { HIGH_QUALITY: {} } }));

test.each([
  ['that holds something', { url: 'file:///cache/Audio/note.m4a' }, 'resolves'],
  ['that was stopped at once', { durationMillis: 12 }, 'rejects'],
])('a recording %s %s', async (_, ended, outcome) => {
  mockRecorder.stop.mockResolvedValue(ended);
  const recording = await startRecording();
  const result = await recording.stop().then(
    () => 'resolves',
    () => 'rejects',
  );
  expect(result).toBe(outcome);
  expect(mockRecorder.release).toHaveBeenCalled();
  // Both cases share the mock; uncleared, the first release would satisfy the second check.
  mockRecorder.release.mockClear();
});
