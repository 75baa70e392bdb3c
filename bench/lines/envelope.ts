import { cbc } from '@noble/ciphers/aes.js';
import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { decrypt, encrypt } from '../../src/core/config';
import { compare } from '../compare';

const key = new Uint8Array(32).fill(7);
const iv = new Uint8Array(16).fill(9);

/** A payload as lists are: records of some 200 bytes. */
function payload(size: number): string {
  const record = { id: 1, name: 'Sunita Devi', village: 'Bhawanipur', weight: 9.4, note: 'x'.repeat(120) };
  return JSON.stringify(Array.from({ length: size / JSON.stringify(record).length }, () => record));
}

export default async () => {
  const figures = [];
  for (const [name, size] of [['10 KB', 10_000], ['1 MB', 1_000_000]] as const) {
    const text = payload(size);
    const bytes = new TextEncoder().encode(text);
    const sealed = encrypt(text);
    const enciphered = cbc(key, iv).encrypt(bytes);
    const seal = () => encrypt(text);
    const open = () => decrypt(sealed);
    const sealBare = () => hmac(sha256, key, cbc(key, iv).encrypt(bytes));
    const openBare = () => cbc(key, iv).decrypt(enciphered);
    figures.push(await compare(`seal ${name}`, seal, 'the bare cipher and mac', sealBare));
    figures.push(await compare(`open ${name}`, open, 'the bare cipher', openBare));
  }
  return figures;
};
