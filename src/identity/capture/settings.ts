export const faceCaptureConstants = {
  /** GiB of memory up to which a phone leaves the reading of a face to the server. */
  RAM_SPACE: 1.9,
  /** Seconds. */
  VIDEO_TIME: 5,
};

export type CaptureMethod = 'image' | 'video';

/** Only the server can read a video, so without a network every phone takes a photo. */
export const captureMethod = (isOnline: boolean, memoryGiB: number | undefined): CaptureMethod =>
  isOnline && memoryGiB !== undefined && memoryGiB <= faceCaptureConstants.RAM_SPACE ? 'video' : 'image';
