export const faceCaptureConstants = {
  /** Centres that get the capture of profile photos whatever their state. */
  FACE_AWCID: [1739421, 1776674],
  /** States whose centres get it. */
  FACE_STATEID: [34, 17, 4, 35, 24, 8, 3, 7, 18, 19, 11],
  /** GiB of memory up to which a phone leaves the reading of a face to the server. */
  RAM_SPACE: 1.9,
  /** Seconds. */
  VIDEO_TIME: 5,
};

export type CaptureMethod = 'image' | 'video';

/** Only the server can read a video, so without a network every phone takes a photo. */
export const captureMethod = (isOnline: boolean, memoryGiB: number | undefined): CaptureMethod =>
  isOnline && memoryGiB !== undefined && memoryGiB <= faceCaptureConstants.RAM_SPACE ? 'video' : 'image';

/** Whether the centre may be offered the list on which profile photos are taken. */
export const capturesProfilePhotos = ({ awc_id, state_id }: { awc_id: unknown; state_id: unknown }): boolean =>
  faceCaptureConstants.FACE_AWCID.includes(Number(awc_id)) || faceCaptureConstants.FACE_STATEID.includes(Number(state_id));
