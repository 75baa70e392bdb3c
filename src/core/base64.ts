const DIGITS = Uint8Array.from('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/', digit =>
  digit.charCodeAt(0),
);
const PAD = 61;

/**
 * Base64 as bytes of ASCII. Payloads of a megabyte pass several steps on their way out; none of them needs the text in
 * between, which costs more than the cipher.
 */
export function toBase64Bytes(bytes: Uint8Array): Uint8Array {
  const result = new Uint8Array(Math.ceil(bytes.length / 3) * 4);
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

export function asciiText(bytes: Uint8Array): string {
  let text = '';
  for (let from = 0; from < bytes.length; from += CHUNK) {
    text += String.fromCharCode.apply(null, bytes.subarray(from, from + CHUNK) as unknown as number[]);
  }
  return text;
}
