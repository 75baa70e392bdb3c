import { asciiText, toBase64Bytes } from './base64';

test.each([0, 1, 2, 3, 20_000])('%i bytes are written as any other encoder writes them', length => {
  const bytes = Uint8Array.from({ length }, (_, index) => 255 - (index % 256));
  expect(asciiText(toBase64Bytes(bytes))).toBe(Buffer.from(bytes).toString('base64'));
});
