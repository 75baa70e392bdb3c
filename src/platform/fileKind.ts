export type FileKind = 'pdf' | 'image' | 'other';

/** How many of a file's first bytes tell its kind. */
export const SIGN_LENGTH = 5;

/** How JPEG, PNG, GIF and WebP begin. */
const PICTURES = ['\xff\xd8\xff', '\x89PNG', 'GIF8', 'RIFF'];

/** A file's name may say anything; its first bytes don't. */
export function kindOf(start: Uint8Array): FileKind {
  const text = String.fromCharCode(...start.subarray(0, SIGN_LENGTH));
  if (text.startsWith('%PDF-')) return 'pdf';
  return PICTURES.some(sign => text.startsWith(sign)) ? 'image' : 'other';
}
