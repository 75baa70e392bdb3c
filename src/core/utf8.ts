/** Strict: text that isn't UTF-8 was opened with another key, and must not pass as a payload. */
export const fromUtf8 = (bytes: Uint8Array): string => new TextDecoder('utf-8', { fatal: true }).decode(bytes);

/** Held weakly: after a video it is large. */
let spare: WeakRef<Uint8Array> | undefined;

function written(texts: string[], most: number): Uint8Array {
  let room = spare?.deref();
  if (!room || room.length < most) spare = new WeakRef((room = new Uint8Array(most)));
  let end = 0;
  for (const text of texts) end += new TextEncoder().encodeInto(text, room.subarray(end)).written;
  return room.subarray(0, end);
}

// Both give bytes that are good until the next call of either: fresh memory for each step of a large payload costs
// more than its cipher.

export const borrowUtf8 = (text: string): Uint8Array => written([text], text.length * 3);

export const borrowAscii = (...pieces: string[]): Uint8Array =>
  written(pieces, pieces.reduce((sum, { length }) => sum + length, 0));
