import { cbc } from '@noble/ciphers/aes.js';
import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { decrypt, encrypt } from '../../src/core/config';
import { compare } from '../compare';

const key = new Uint8Array(32).fill(7);
const iv = new Uint8Array(16).fill(9);

/** The engine's own, which the types don't know yet. */
const toBase64 = (bytes: Uint8Array) => (bytes as unknown as { toBase64: () => string }).toBase64();
const { fromBase64 } = Uint8Array as unknown as { fromBase64: (text: string) => Uint8Array };

/** A payload as lists are: records of some 200 bytes. */
function payload(size: number): string {
  const record = { id: 1, name: 'Sunita Devi', village: 'Bhawanipur', weight: 9.4, note: 'x'.repeat(120) };
  return JSON.stringify(Array.from({ length: size / JSON.stringify(record).length }, () => record));
}

/** The envelope holds its value as Base64, takes its mac over that, and is Base64 itself. The floor makes no text of bytes. */
export default async () => {
  const figures = [];
  for (const [name, size, times] of [
    ['100 times 10 KB', 10_000, 100],
    ['1 MB', 1_000_000, 1],
  ] as const) {
    const repeated = (work: () => unknown) => () => Array.from({ length: times }, work);
    const text = payload(size);
    const bytes = new TextEncoder().encode(text);
    const sealed = encrypt(text);
    const value = toBase64(cbc(key, iv).encrypt(bytes));
    const valueBytes = new TextEncoder().encode(value);
    const sealBare = () => [toBase64(cbc(key, iv).encrypt(bytes)), hmac(sha256, key, valueBytes), toBase64(valueBytes)];
    const openBare = () => [fromBase64(sealed), cbc(key, iv).decrypt(fromBase64(value))];
    figures.push(
      await compare(
        `seal ${name}`,
        repeated(() => encrypt(text)),
        "cipher, mac and the engine's Base64",
        repeated(sealBare),
      ),
      await compare(
        `open ${name}`,
        repeated(() => decrypt(sealed)),
        "cipher and the engine's Base64",
        repeated(openBare),
      ),
    );
  }
  return figures;
};
