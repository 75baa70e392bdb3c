/*
 * Records the browser's microphone in memory and writes the sound to a cache file on `stop`. The
 * address is handed out at the start, before the file exists.
 */
import { cacheFolder, writeFile } from './files';
import type { Recording } from './recorder';

/** Not every browser writes MPEG-4. */
export async function startRecording(): Promise<Recording> {
  const format = MediaRecorder.isTypeSupported('audio/mp4') ? 'mp4' : 'webm';
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const free = () => stream.getTracks().forEach(track => track.stop());
  try {
    const recorder = new MediaRecorder(stream, { mimeType: `audio/${format}` });
    // Started without a time slice, the recorder hands over everything in one piece after `stop`.
    const recorded = new Promise<Blob>(resolve => (recorder.ondataavailable = ({ data }) => resolve(data)));
    recorder.start();

    const uri = `${cacheFolder}recording-${Date.now()}.${format}`;
    const stop = async () => {
      recorder.stop();
      const sound = await recorded.finally(free);
      await writeFile(uri, new Uint8Array(await sound.arrayBuffer()));
    };
    return { uri, stop };
  } catch (error) {
    // Without this a failed start would leave the microphone on.
    free();
    throw error;
  }
}
