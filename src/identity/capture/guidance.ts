/** What the capture says, as keys of their translations. */
export const faceCapturePrompts = {
  holdStill: 'Hold Still',
  keepStraight: 'Keep face straight',
  openBothEyes: 'Open both eyes',
  headDown: 'Move your head down',
  headUp: 'Move your head up',
  cameraCloser: 'Move camera face',
  cameraAway: 'Move camera away from face',
  blurry: 'Blurry image detected',
  tooDark: 'Too dark',
  tooBright: 'Too bright',
  processing: 'Processing image, please wait...',
  nobody: 'No human detected',
  severalFaces: 'More than one face detected',
  insideCircle: 'Keep Face Inside circle',
  verifying: 'Verifying image, please wait...',
  blink: 'Blink your eyes once',
  isSharp: 'Not Blurry',
  isLit: 'Proper Lightning',
  eyesAreOpen: 'Open Eyes',
  isStraight: 'Straight Face',
  hasBlinked: 'Eye Blink',
  tryingAgain: 'Not verified, trying again...',
  closer: 'Move Closer',
  away: 'Move Away',
  perfect: 'Perfect',
} as const;

export type Prompt = keyof typeof faceCapturePrompts;

/** What was measured of one face in a square picture. Lengths are shares of its side, angles are degrees. */
export interface FaceReading {
  /** How far the face's middle is from the picture's. */
  offCentre: number;
  /** From forehead to chin. */
  size: number;
  yaw: number;
  roll: number;
  /** Above 0 when the face looks down. */
  pitch: number;
  /** From 0 for black to 1 for white. */
  light: number;
  /** The strength of the face's fine edges against its contrast, so that it holds for every skin and light. */
  sharpness: number;
  /** The eyes' height over their width. */
  eyeOpening: number;
}

/** What spoils a picture, in the order in which it is mended. */
const FAULTS: [Prompt, (face: FaceReading) => boolean][] = [
  ['insideCircle', face => face.offCentre > 0.16],
  ['cameraCloser', face => face.size < 0.2],
  ['closer', face => face.size < 0.32],
  ['cameraAway', face => face.size > 0.9],
  ['away', face => face.size > 0.78],
  ['keepStraight', face => Math.abs(face.yaw) > 20 || Math.abs(face.roll) > 15],
  ['headUp', face => face.pitch > 22],
  ['headDown', face => face.pitch < -22],
  ['tooDark', face => face.light < 0.14],
  ['tooBright', face => face.light > 0.9],
  ['blurry', face => face.sharpness < 0.1],
];

/** Eyes differ too much for a fixed bound: they are measured against their own widest opening. */
const SHUT_UNDER = 0.7;
const OPEN_FROM = 0.8;

/** What is known of the eyes of the face in the circle. */
interface Eyes {
  widest: number;
  haveShut: boolean;
}
export const UNSEEN: Eyes = { widest: 0, haveShut: false };

/**
 * What to say to one picture, and what is known of the eyes after it. "perfect" is the picture to take: a good one,
 * with eyes that were open, then shut, and are open again. A photograph held before the camera never gets there.
 */
export function guide(faces: FaceReading[], eyes: Eyes): { prompt: Prompt; eyes: Eyes } {
  // A blink counts only for the face that stayed in the circle.
  if (faces.length !== 1) return { prompt: faces.length === 0 ? 'nobody' : 'severalFaces', eyes: UNSEEN };
  const [face] = faces;
  const fault = FAULTS.find(([, spoils]) => spoils(face))?.[0];
  if (fault) return { prompt: fault, eyes: fault === 'insideCircle' ? UNSEEN : eyes };

  const widest = Math.max(eyes.widest, face.eyeOpening);
  if (eyes.widest === 0) return { prompt: 'holdStill', eyes: { widest, haveShut: false } };
  const haveShut = eyes.haveShut || face.eyeOpening < SHUT_UNDER * widest;
  const prompt = !haveShut ? 'blink' : face.eyeOpening < OPEN_FROM * widest ? 'openBothEyes' : 'perfect';
  return { prompt, eyes: { widest, haveShut } };
}

/** The list under the circle, in the order in which a capture gets through it. */
export const CHECKS: Prompt[] = ['isStraight', 'isLit', 'isSharp', 'hasBlinked', 'eyesAreOpen'];

const PASSED: Partial<Record<Prompt, number>> = {
  tooDark: 1,
  tooBright: 1,
  blurry: 2,
  holdStill: 3,
  blink: 3,
  openBothEyes: 4,
  perfect: 5,
  verifying: 5,
};

/** How many of `CHECKS` are passed while this prompt shows. */
export const checksPassed = (prompt: Prompt): number => PASSED[prompt] ?? 0;
