import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Two drawn faces, each with the vector that the app's capture reads from it. The journeys' camera shows the same. */
export type Portrait = 'first' | 'second';

const read = (name: string) => readFileSync(join(__dirname, 'portraits', name));

export const portrait = (name: Portrait): { photo: Buffer; vector: number[] } => ({
  photo: read(`${name}.jpg`),
  vector: JSON.parse(read(`${name}.json`).toString()),
});

/** Where the object storage keeps the one face that all sample people share, as a photo and as a vector. */
export const SAMPLE_FACE = { photo: 'faces/sample.jpg', vector: 'faces/sample.txt' };

export function faceFiles(): [key: string, file: { type: string; bytes: Buffer }][] {
  const { photo, vector } = portrait('first');
  return [
    [SAMPLE_FACE.photo, { type: 'image/jpeg', bytes: photo }],
    [SAMPLE_FACE.vector, { type: 'text/plain', bytes: Buffer.from(JSON.stringify(vector)) }],
  ];
}
