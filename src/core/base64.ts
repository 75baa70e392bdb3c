import { toByteArray } from 'base64-js';

const DIGITS = Uint8Array.from('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/', digit => digit.charCodeAt(0));
const PAD = 61;

/** Browsers turn bytes into Base64 and back by themselves; the phone's engine does that only for texts. */
const engine = Uint8Array as unknown as {
  fromBase64?: (text: string) => Uint8Array;
  prototype: { toBase64?: (this: Uint8Array) => string };
};

export const fromBase64 = (text: string): Uint8Array => engine.fromBase64?.(text) ?? toByteArray(text);

export const toBase64 = (bytes: Uint8Array): string => engine.prototype.toBase64?.call(bytes) ?? btoa(textOfBytes(bytes));

/** Writes Base64 as bytes of ASCII at the start of `room`, and gives that piece of it: for steps that need no text. */
export function writeBase64(bytes: Uint8Array, room: Uint8Array): Uint8Array {
  const result = room.subarray(0, Math.ceil(bytes.length / 3) * 4);
  for (let from = 0, to = 0; from < bytes.length; from += 3, to += 4) {
    // What lies behind the end counts as zero here.
    const three = (bytes[from] << 16) | (bytes[from + 1] << 8) | bytes[from + 2];
    result[to] = DIGITS[three >> 18];
    result[to + 1] = DIGITS[(three >> 12) & 63];
    result[to + 2] = DIGITS[(three >> 6) & 63];
    result[to + 3] = DIGITS[three & 63];
  }
  const missing = (3 - (bytes.length % 3)) % 3;
  return result.fill(PAD, result.length - missing);
}

/** The engine takes only so many arguments at a time, and takes them several times faster by `apply` than spread. */
const CHUNK = 8192;

function textOfBytes(bytes: Uint8Array): string {
  let text = '';
  for (let from = 0; from < bytes.length; from += CHUNK) {
    text += String.fromCharCode.apply(null, bytes.subarray(from, from + CHUNK) as unknown as number[]);
  }
  return text;
}
