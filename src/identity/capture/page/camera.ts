import { guide, UNSEEN, type Prompt } from '../guidance';
import type { CameraJob, CameraResult } from '../job';
import { isSameFace } from '../vectors';
import { faceModels } from './models';
import { readFaces, vectorOf } from './readFaces';

interface Run {
  video: HTMLVideoElement;
  say: (prompt: Prompt) => void;
  /** Ends the work, when the page goes. */
  signal: AbortSignal;
}

const LONGEST_SIDE = 1024;
const JPEG_QUALITY = 0.9;
/** One poor picture shall not turn away the right person. */
const MATCH_TRIES = 2;
/** Keeps the five seconds under a megabyte. */
const VIDEO_BITS_PER_SECOND = 1_000_000;

/** Between two pictures, so that the page can draw and hear a press; and long enough to read a line. */
const BREATH_MS = 30;
const READING_MS = 1200;

const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
const base64Of = (dataAddress: string) => dataAddress.slice(dataAddress.lastIndexOf(',') + 1);

/** Does one job with the back camera, which is free again however that ends. */
export async function runCamera(job: CameraJob, run: Run): Promise<CameraResult> {
  const stream = await navigator.mediaDevices.getUserMedia({
    audio: false,
    video: { facingMode: 'environment', width: 960, height: 720 },
  });
  const [track] = stream.getVideoTracks();
  const free = () => track.stop();
  run.signal.addEventListener('abort', free);
  try {
    if (run.signal.aborted) return { type: 'failed' };
    run.video.srcObject = stream;
    await run.video.play();
    if (job.type === 'video') return { type: 'video', bytes: await record(stream, job.seconds, run) };
    if (job.type === 'match') return { type: 'match', isSame: await match(job.vector, track, run) };

    const picture = await livingFace(track, run);
    const vector = await vectorOf(await faceModels(), picture);
    return { type: 'photo', photo: base64Of(picture.toDataURL('image/jpeg', JPEG_QUALITY)), vector };
  } finally {
    free();
  }
}

/** A track ends when the page goes, and when another app takes the camera. */
function assertLive(track: MediaStreamTrack): void {
  if (track.readyState === 'ended') throw new Error('The camera has stopped');
}

/** Copies the square in the middle of the camera's picture, which is what the page shows. */
function copyFrame(video: HTMLVideoElement, picture: HTMLCanvasElement): void {
  const { videoWidth: width, videoHeight: height } = video;
  const side = Math.min(width, height);
  const kept = (picture.width = picture.height = Math.min(side, LONGEST_SIDE));
  picture
    .getContext('2d', { willReadFrequently: true })!
    .drawImage(video, (width - side) / 2, (height - side) / 2, side, side, 0, 0, kept, kept);
}

/** Guides the person until there is a good picture that follows a blink, however long that takes. */
async function livingFace(track: MediaStreamTrack, { video, say }: Run): Promise<HTMLCanvasElement> {
  const models = await faceModels();
  const picture = document.createElement('canvas');
  for (let eyes = UNSEEN; ;) {
    assertLive(track);
    copyFrame(video, picture);
    const step = guide(await readFaces(models, picture), eyes);
    eyes = step.eyes;
    say(step.prompt);
    await pause(BREATH_MS);
    if (step.prompt === 'perfect') return picture;
  }
}

async function match(stored: number[], track: MediaStreamTrack, run: Run): Promise<boolean> {
  for (let tries = 1; ; tries++) {
    const picture = await livingFace(track, run);
    run.say('verifying');
    await pause(BREATH_MS);
    if (isSameFace(stored, await vectorOf(await faceModels(), picture))) return true;
    if (tries === MATCH_TRIES) return false;
    run.say('tryingAgain');
    await pause(READING_MS);
  }
}

/** The recording as Base64. The server looks for the face and the blink in it. */
async function record(stream: MediaStream, seconds: number, { say }: Run): Promise<string> {
  const recorder = new MediaRecorder(stream, { videoBitsPerSecond: VIDEO_BITS_PER_SECOND });
  const recorded = new Promise<Blob>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => resolve(data);
    recorder.onerror = reject;
  });
  recorder.start();
  for (const prompt of ['holdStill', 'blink'] as const) {
    say(prompt);
    await Promise.race([pause(seconds * 500), recorded]);
    assertLive(stream.getVideoTracks()[0]);
  }
  recorder.stop();
  say('processing');

  const video = await recorded;
  if (video.size === 0) throw new Error('Nothing was recorded');
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(base64Of(reader.result as string));
    reader.onerror = reject;
    reader.readAsDataURL(video);
  });
}
