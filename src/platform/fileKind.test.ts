/*
 * Each row gives a file's first bytes as Base64, which atob decodes for kindOf.
 */
import { kindOf } from './fileKind';

test.each([
  ['JVBERi0xLjQK', 'pdf'],
  ['/9j/4AAQ', 'image'],
  ['iVBORw0KGgo=', 'image'],
  ['PGh0bWw+', 'other'],
])('a file that begins with %s is %s', (start, kind) =>
  expect(kindOf(Uint8Array.from(atob(start), sign => sign.charCodeAt(0)))).toBe(kind),
);
