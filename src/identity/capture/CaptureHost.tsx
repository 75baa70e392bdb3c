import { CameraModal } from './CameraModal';
import { openCamera } from './captureFace';

/** Mounted once, by the shell. Its modal exists only while the camera runs, and so lies above all that are open. */
export function CaptureHost() {
  const camera = openCamera.useValue();
  return camera ? <CameraModal {...camera} /> : null;
}
