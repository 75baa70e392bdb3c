/** Strict: text that isn't UTF-8 was opened with another key, and must not pass as a payload. */
export const fromUtf8 = (bytes: Uint8Array): string => new TextDecoder('utf-8', { fatal: true }).decode(bytes);

/** Held weakly: after a video it is large. */
let spare: WeakRef<Uint8Array> | undefined;

/** A text's bytes, good until the next call. Fresh memory for each step of a large payload costs as much as its cipher. */
export function borrowUtf8(text: string): Uint8Array {
  const most = text.length * 3;
  let room = spare?.deref();
  if (!room || room.length < most) spare = new WeakRef((room = new Uint8Array(most)));
  return room.subarray(0, new TextEncoder().encodeInto(text, room).written);
}
