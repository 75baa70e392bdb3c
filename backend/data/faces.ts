import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Where the object storage keeps the one face that all sample people share, as a photo and as a vector. */
export const SAMPLE_FACE = { photo: 'faces/sample.jpg', vector: 'faces/sample.txt' };

const vector = Array.from({ length: 128 }, (_, index) => Number(Math.sin(index + 1).toFixed(6)));

export const faceFiles = (): [key: string, file: { type: string; bytes: Buffer }][] => [
  [SAMPLE_FACE.photo, { type: 'image/jpeg', bytes: readFileSync(join(__dirname, 'portrait.jpg')) }],
  [SAMPLE_FACE.vector, { type: 'text/plain', bytes: Buffer.from(JSON.stringify(vector)) }],
];
