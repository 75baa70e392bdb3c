import { AudioModule, RecordingPresets, type AudioRecorder } from 'expo-audio';

export interface Recording {
  /** A stored file, which is whole only after `stop`. */
  uri: string;
  /** Frees the microphone, also when it rejects: nothing was recorded. */
  stop(): Promise<void>;
}

/** MPEG-4, and no larger than speech needs: half a megabyte a minute. */
const { android, ...preset } = RecordingPresets.HIGH_QUALITY;
const SPEECH = { ...preset, ...android, numberOfChannels: 1, bitRate: 64_000, isMeteringEnabled: false };

/** A note that was stopped at once has no sound, and its file can't be played. The phone tells it by naming no file. */
async function finish(recorder: AudioRecorder): Promise<void> {
  const ended = (await recorder.stop()) as unknown as { url?: string } | undefined;
  if (ended && !ended.url) throw new Error('Nothing was recorded.');
}

/** Rejects when the microphone is refused or in use. */
export async function startRecording(): Promise<Recording> {
  const recorder = new AudioModule.AudioRecorder(SPEECH);
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
    if (!recorder.uri) throw new Error('The recorder has no file.');
    return { uri: recorder.uri, stop: () => finish(recorder).finally(() => recorder.release()) };
  } catch (error) {
    recorder.release();
    throw error;
  }
}
