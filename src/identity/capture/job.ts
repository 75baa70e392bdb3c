/** What the camera page is to do. On the phone it runs in a web view, so job and result are plain data. */
export type CameraJob = { type: 'photo' } | { type: 'match'; vector: number[] } | { type: 'video'; seconds: number };

export type CameraResult =
  | { type: 'photo'; photo: string; vector: number[] }
  | { type: 'match'; isSame: boolean }
  | { type: 'video'; bytes: string }
  | { type: 'failed' };
