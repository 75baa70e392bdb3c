import { fromBase64, toBase64 } from './base64';

test.each([0, 1, 2, 3, 20_000])('%i bytes are written as any other encoder writes them, and read back', length => {
  const bytes = Uint8Array.from({ length }, (_, index) => 255 - (index % 256));
  expect(toBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'));
  expect(fromBase64(toBase64(bytes))).toEqual(bytes);
});
