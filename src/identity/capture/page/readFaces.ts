import type { FaceResult, Human } from '@vladmandic/human';
import type { FaceReading } from '../guidance';

/** Points of the face mesh. */
const FOREHEAD = 10;
const CHIN = 152;
const EYES = [
  { top: 159, bottom: 145, corners: [33, 133] },
  { top: 386, bottom: 374, corners: [362, 263] },
];

const degrees = (radians = 0) => (radians * 180) / Math.PI;
const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
const spread = (values: number[], about = mean(values)) => Math.sqrt(mean(values.map(value => (value - about) ** 2)));

/** Light and sharpness are judged at one size, so that they don't depend on the camera. */
const PATCH = 96;
let patch: CanvasRenderingContext2D | undefined;

function lightAndSharpness(picture: HTMLCanvasElement, x: number, y: number, side: number) {
  patch ??= Object.assign(document.createElement('canvas'), { width: PATCH, height: PATCH }).getContext('2d', {
    willReadFrequently: true,
  })!;
  patch.drawImage(picture, x - side / 2, y - side / 2, side, side, 0, 0, PATCH, PATCH);
  const { data } = patch.getImageData(0, 0, PATCH, PATCH);
  const grey = Array.from(
    { length: PATCH * PATCH },
    (_, at) => (0.299 * data[4 * at] + 0.587 * data[4 * at + 1] + 0.114 * data[4 * at + 2]) / 255,
  );
  const edges: number[] = [];
  for (let row = 1; row < PATCH - 1; row++) {
    for (let at = row * PATCH + 1; at < (row + 1) * PATCH - 1; at++) {
      edges.push(4 * grey[at] - grey[at - 1] - grey[at + 1] - grey[at - PATCH] - grey[at + PATCH]);
    }
  }
  return { light: mean(grey), sharpness: spread(edges) / (spread(grey) || 1) };
}

function readingOf({ mesh, rotation }: FaceResult, picture: HTMLCanvasElement): FaceReading {
  const between = (a: number, b: number) => Math.hypot(mesh[a][0] - mesh[b][0], mesh[a][1] - mesh[b][1]);
  const [x, y] = [0, 1].map(axis => (mesh[FOREHEAD][axis]! + mesh[CHIN][axis]!) / 2);
  const height = between(FOREHEAD, CHIN);
  return {
    offCentre: Math.hypot(x / picture.width - 0.5, y / picture.height - 0.5),
    size: height / picture.height,
    yaw: degrees(rotation?.angle.yaw),
    roll: degrees(rotation?.angle.roll),
    pitch: degrees(rotation?.angle.pitch),
    ...lightAndSharpness(picture, x, y, 0.65 * height),
    eyeOpening: mean(EYES.map(({ top, bottom, corners: [a, b] }) => between(top, bottom) / between(a, b))),
  };
}

async function detect(models: Human, picture: HTMLCanvasElement, withVector: boolean): Promise<FaceResult[]> {
  const { face, error } = await models.detect(picture, { face: { description: { enabled: withVector } } });
  if (error) throw new Error(error);
  return face;
}

/** Leaves out the vector, which takes as long as all the rest: the more pictures are read, the surer a blink is seen. */
export const readFaces = async (models: Human, picture: HTMLCanvasElement): Promise<FaceReading[]> =>
  (await detect(models, picture, false)).map(face => readingOf(face, picture));

/** Four decimals tell faces apart as well as sixteen, in a third of the text. */
export async function vectorOf(models: Human, picture: HTMLCanvasElement): Promise<number[]> {
  const [face] = await detect(models, picture, true);
  if (!face?.embedding?.length) throw new Error('The face has no vector');
  return face.embedding.map(value => Number(value.toFixed(4)));
}
