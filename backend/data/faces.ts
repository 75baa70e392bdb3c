import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { clock } from '../clock';
import type { StoredFile } from '../files';
import type { Beneficiary } from './beneficiaries';

/** Drawn people, each with the vector that the app's capture reads from the drawing. The journeys' camera shows the same. */
export const PORTRAITS = ['woman', 'youngWoman', 'schoolgirl', 'man', 'boy', 'smallGirl'] as const;
export type Portrait = (typeof PORTRAITS)[number];

const read = (name: string) => readFileSync(join(__dirname, 'portraits', name));

export const portrait = (name: Portrait): { photo: Buffer; vector: number[] } => ({
  photo: read(`${name}.jpg`),
  vector: JSON.parse(read(`${name}.json`).toString()),
});

/** The drawing that fits somebody's sex and age. */
export function portraitOf({ gender, dob }: { gender?: unknown; dob?: unknown }): Portrait {
  const years = clock.now().diff(`${dob}`, 'year');
  if (years < 12) return gender === 'M' ? 'boy' : 'smallGirl';
  if (gender === 'M') return 'man';
  if (years < 17) return 'schoolgirl';
  return years < 27 ? 'youngWoman' : 'woman';
}

/** Whom the face check expects: for a child the parent on whose Aadhaar it stands, or its mother when it has its own. */
export function portraitToMatch(one: Beneficiary): Portrait {
  if (!one.beneficiary_type.startsWith('children')) return portraitOf(one);
  return one.aadhar_flag === 'S' ? 'woman' : portraitOf({ gender: one.aadhaar_gender, dob: one.aadhaar_dob });
}

/** Where the object storage keeps a portrait, as a photo and as a vector. */
export const portraitFiles = (name: Portrait) => ({ photo: `faces/${name}.jpg`, vector: `faces/${name}.txt` });

/** A record's face. */
export function faceFields(name: Portrait) {
  const { photo, vector } = portraitFiles(name);
  return { is_profile_self_photo: 'Y', profile_self_photo_path: photo, profile_self_vector_path: vector };
}

export const storedPortraits = (): [key: string, file: StoredFile][] =>
  PORTRAITS.flatMap(name => {
    const { photo, vector } = portrait(name);
    const files = portraitFiles(name);
    return [
      [files.photo, { type: 'image/jpeg', bytes: photo }],
      [files.vector, { type: 'text/plain', bytes: Buffer.from(JSON.stringify(vector)) }],
    ];
  });
