import { fromBase64, toBase64, writeBase64 } from './base64';

test.each([0, 1, 2, 3, 20_000])('%i bytes are written as any other encoder writes them, and read back', length => {
  const bytes = Uint8Array.from({ length }, (_, index) => 255 - (index % 256));
  expect(toBase64(bytes)).toBe(Buffer.from(bytes).toString('base64'));
  expect(Buffer.from(writeBase64(bytes, new Uint8Array(30_000).fill(1))).toString()).toBe(toBase64(bytes));
  expect(fromBase64(toBase64(bytes))).toEqual(bytes);
});
