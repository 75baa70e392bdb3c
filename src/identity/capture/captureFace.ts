import { requestAppPermission } from '../../core/appPermission';
import { sessionValue } from '../../core/store/sharedValue';
import { inSession, sleep } from '../../core/timing';
import { cacheFolder, writeFile } from '../../platform/files';
import type { CameraJob, CameraResult } from './job';
import { faceCaptureConstants, type CaptureMethod } from './settings';
import { isVector } from './vectors';

/** A JPEG as Base64, with the vector of the face in it. */
export interface FacePhoto {
  photo: string;
  vector: number[];
}

export type Capture = ({ type: 'image' } & FacePhoto) | { type: 'video'; uri: string; bytes: string };

/** "nothing" is no fault: the permission was refused, a photo capture was left, or a later press took over. */
type CaptureOutcome = Capture | { type: 'nothing' } | { type: 'failed' };
type MatchOutcome = 'matched' | 'different' | 'nothing' | 'failed';

interface CaptureOptions {
  /** Of presses that follow each other within this time only the last one opens the camera. */
  waitMs?: number;
  /** Drops a capture that waits, and closes one that runs. */
  signal?: AbortSignal;
  /** Hears that the permission is there and the camera opens. */
  onOpen?: () => void;
}

/** The page's result, or that the worker left it, or that it never got that far. */
type End = CameraResult | { type: 'left' } | { type: 'dropped' };

export interface OpenCamera {
  job: CameraJob;
  end: (how: End) => void;
}

/** What `CaptureHost` shows. */
export const openCamera = sessionValue<OpenCamera | undefined>(undefined);

let latestPress = 0;

async function withCamera(job: CameraJob, { waitMs = 1000, signal, onOpen }: CaptureOptions): Promise<End> {
  const press = ++latestPress;
  const isWanted = () => press === latestPress && !signal?.aborted && !openCamera.get();
  if (waitMs > 0) await inSession(sleep(waitMs));
  if (!isWanted() || !(await requestAppPermission('camera')) || !isWanted()) return { type: 'dropped' };

  return new Promise(resolve => {
    const drop = () => mine.end({ type: 'dropped' });
    const mine: OpenCamera = {
      job,
      end(how) {
        signal?.removeEventListener('abort', drop);
        if (openCamera.get() === mine) openCamera.set(undefined);
        resolve(how);
      },
    };
    signal?.addEventListener('abort', drop);
    onOpen?.();
    openCamera.set(mine);
  });
}

/** Only the latest is kept, and a sign-out takes that one too. */
const VIDEO_FILE = `${cacheFolder}face_video.webm`;

/** Takes a face: as a photo of someone who has blinked, or as a short video for the server to read. Never rejects. */
export async function captureFace({
  method = 'image',
  ...options
}: CaptureOptions & { method?: CaptureMethod } = {}): Promise<CaptureOutcome> {
  const seconds = faceCaptureConstants.VIDEO_TIME;
  const end = await withCamera(method === 'video' ? { type: 'video', seconds } : { type: 'photo' }, options);
  if (end.type === 'photo') return { type: 'image', photo: end.photo, vector: end.vector };
  if (end.type === 'video') {
    return writeFile(VIDEO_FILE, end.bytes).then(
      () => ({ type: 'video', uri: VIDEO_FILE, bytes: end.bytes }),
      () => ({ type: 'failed' }),
    );
  }
  return { type: end.type === 'dropped' || (end.type === 'left' && method === 'image') ? 'nothing' : 'failed' };
}

/** Compares whoever is before the camera with a stored face, on the phone. Only a face that was read is "different". */
export async function matchFace(vector: number[], options: CaptureOptions = {}): Promise<MatchOutcome> {
  if (!isVector(vector)) return 'failed';
  const end = await withCamera({ type: 'match', vector }, options);
  if (end.type === 'match') return end.isSame ? 'matched' : 'different';
  return end.type === 'dropped' ? 'nothing' : 'failed';
}
