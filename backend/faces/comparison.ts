import { refuse } from '../area';
import { portrait, portraitFiles, PORTRAITS, type Portrait } from '../data/faces';
import { remembered } from '../memory';
import { newObjectKey, objects } from '../storage/objects';

export interface Face {
  photo: Buffer;
  vector: number[];
}

const VECTOR_LENGTH = 1024;

/** A vector in any form that the app sends: a list, its text, or the Base64 of "s:<length>:<text>;". */
export function vectorIn(sent: unknown): number[] | undefined {
  const text = `${sent}`;
  const numbers = text.includes(',') ? text : Buffer.from(text, 'base64').toString();
  const vector = numbers
    .replace(/^s:\d+:|["[\];]/g, '')
    .split(',')
    .map(Number);
  return vector.length === VECTOR_LENGTH && vector.every(Number.isFinite) ? vector : undefined;
}

/** The face of a request, from its Base64 photo and its vector. */
export function sentFace(photo: unknown, sentVector: unknown): Face {
  if (!photo || typeof photo !== 'string') throw refuse(422, 'The photo is missing.');
  const vector = vectorIn(sentVector);
  if (!vector) throw refuse(422, 'The face data of the photo is missing or damaged.');
  return { photo: Buffer.from(photo, 'base64'), vector };
}

/** The same bound as on the phone: a similarity of 0.5 is a distance of 10. */
export const isSameFace = (one: number[], other: number[]): boolean => Math.hypot(...one.map((value, at) => value - other[at])) <= 10;

/** Puts a face into the object storage, and gives the keys of its two files. */
export function storeFace(awcId: number, { photo, vector }: Face) {
  const paths = { photo: newObjectKey('faces', awcId, 'jpg'), vector: newObjectKey('faces', awcId, 'txt') };
  objects().set(paths.photo, { type: 'image/jpeg', bytes: photo });
  objects().set(paths.vector, { type: 'text/plain', bytes: Buffer.from(JSON.stringify(vector)) });
  return paths;
}

/** The face in each eKYC photo, by the photo's key. */
const ekycFaces = remembered(
  () => new Map<unknown, number[] | 'whoever comes next'>(PORTRAITS.map(name => [portraitFiles(name).photo, portrait(name).vector])),
);

/**
 * The photo that a finished eKYC brings. With `ownFace` the next face that is compared with it takes its place, so that a
 * tester can match herself.
 */
export function newEkycPhoto(awcId: number, whose: Portrait, { ownFace = false } = {}): string {
  const { photo, vector } = portrait(whose);
  const path = newObjectKey('ekyc', awcId, 'jpg');
  objects().set(path, { type: 'image/jpeg', bytes: photo });
  ekycFaces().set(path, ownFace ? 'whoever comes next' : vector);
  return path;
}

export function matchesEkycPhoto(path: unknown, face: Face): boolean {
  const known = ekycFaces().get(path);
  if (known !== 'whoever comes next') return !!known && isSameFace(known, face.vector);
  ekycFaces().set(path, face.vector);
  objects().set(`${path}`, { type: 'image/jpeg', bytes: face.photo });
  return true;
}

/** Nothing here decodes video: a switch says whom every video shows. */
export const SHOWN = ['the right person', ...PORTRAITS, 'nobody'] as const;
export const videos = remembered(() => ({ show: 'the right person' as (typeof SHOWN)[number], isLive: true }));

export const NO_FACE_IN_VIDEO = 'No face could be found in the video.';

export function faceInVideo<Known>(video: unknown, rightPerson: Known): Known | Face | undefined {
  if (!video) throw refuse(422, 'The video is missing.');
  const { show } = videos();
  if (show === 'nobody') return undefined;
  return show === 'the right person' ? rightPerson : portrait(show);
}

/** What the endpoints answer that turn a video into a photo. */
export function frameOf(video: unknown, rightPerson: Portrait) {
  const face = faceInVideo(video, portrait(rightPerson));
  if (!face) throw refuse(422, NO_FACE_IN_VIDEO);
  return { base64_image: face.photo.toString('base64'), vector_data: face.vector };
}
