import { useFaceCapture, type FacePhoto } from '../../../identity';

export const CAPTURE_FAILED = 'Failed to capture Image';

/** A face as a photo, whatever the phone's memory. Gives nothing when the worker leaves, and rejects with the toast's text. */
export function useStillPhoto() {
  const { captureFace } = useFaceCapture();
  return async (): Promise<FacePhoto | undefined> => {
    const got = await captureFace({ method: 'image', waitMs: 0 });
    if (got.type === 'failed') throw new Error(CAPTURE_FAILED);
    return got.type === 'image' ? got : undefined;
  };
}
