import { documentsFolder } from '../../platform/files';

/** The pictures of beneficiaries that are kept on this phone. */
export const VL_IMAGE_DIR = `${documentsFolder}vl_images`;

/** What can be pressed around a small button. */
export const HIT_SLOP = { top: 10, bottom: 10, left: 10, right: 10 };

/** For so many hours a message that was opened while nobody was signed in still leads to its screen. */
export const notificationTimer = 24;

/** How many numbers a captured face has. A stored vector of another length is corrupted. */
export const FACE_VECTOR_LENGTH = 1024;
