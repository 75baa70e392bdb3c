/** For so many hours a message that was opened while nobody was signed in still leads to its screen. */
export const notificationTimer = 24;

/** How many numbers a captured face has. A stored vector of another length is corrupted. */
export const FACE_VECTOR_LENGTH = 1024;
