import { AudioModule, RecordingPresets } from 'expo-audio';

export interface Recording {
  /** A stored file, which is whole only after `stop`. */
  uri: string;
  /** Frees the microphone, also when it rejects. */
  stop(): Promise<void>;
}

/** MPEG-4, and no larger than speech needs: half a megabyte a minute. */
const { android, ...preset } = RecordingPresets.HIGH_QUALITY;
const SPEECH = { ...preset, ...android, numberOfChannels: 1, bitRate: 64_000, isMeteringEnabled: false };

/** Rejects when the microphone is refused or in use. */
export async function startRecording(): Promise<Recording> {
  const recorder = new AudioModule.AudioRecorder(SPEECH);
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
    if (!recorder.uri) throw new Error('The recorder has no file.');
    return { uri: recorder.uri, stop: () => recorder.stop().finally(() => recorder.release()) };
  } catch (error) {
    recorder.release();
    throw error;
  }
}
