/*
 * Checks the envelopes two ways: by sealing and opening with the same code, and against Node's own
 * crypto and a fixed OpenSSL text, so that a mistake made alike in both directions still shows.
 * The tests share one pair of keys and one payload.
 */
import { buildEnvelopes, md5Encrypt, serializeBase64 } from './envelope';

/**
 * Each key is used as the bytes of its text, not decoded as hex: 32 characters give the 32 bytes
 * of AES-256.
 */
const keys = { VELORA_CY_SET: '0123456789ABCDEF0123456789ABCDEF', SSVELORA_CY_SET: 'SUPERVISIONSUPERVISIONSUPERVISIO' };
const envelopes = buildEnvelopes(keys);
const payload = JSON.stringify({ name: 'आशा देवी', note: 'a/b "c"' });

test('both envelopes open to what was sealed, and never look the same twice', () => {
  expect(envelopes.decrypt(envelopes.encrypt(payload))).toBe(payload);
  expect(envelopes.ssnewdecrypt(envelopes.ssencrypt(payload))).toBe(payload);
  expect(envelopes.encrypt('')).not.toBe(envelopes.encrypt(''));
  expect(envelopes.ssencrypt('')).toMatch(/^U2FsdGVkX1/);
});

test('a short text after a long one carries nothing of it, and a long one after it loses nothing', () => {
  // Sealing reuses one borrowed buffer, so the order matters: long, short, empty, then 100,003
  // bytes of UTF-8, which outgrow the room left by the first.
  const texts = ['देवी'.repeat(5000), 'a', '', `${'😀x'.repeat(20_000)}ॐ`];
  expect(texts.map(envelopes.encrypt).map(envelopes.decrypt)).toEqual(texts);
});

test('opens what OpenSSL wrote', () => {
  // printf '{"code":200}' | openssl enc -aes-256-cbc -md md5 -a -pass pass:SUPERVISIONSUPERVISIONSUPERVISIO
  expect(envelopes.ssnewdecrypt('U2FsdGVkX182a3o8N2FHiLbr4xBq7TylecrFVUtcZDE=')).toBe('{"code":200}');
});

test('the envelope is what the partners read: iv, value and a mac over both texts, in this order', () => {
  const envelope = JSON.parse(Buffer.from(envelopes.encrypt(payload), 'base64').toString());
  const { createHmac, createDecipheriv } = jest.requireActual('node:crypto');
  expect(Object.keys(envelope)).toEqual(['iv', 'value', 'mac']);
  expect(envelope.mac).toBe(
    createHmac('sha256', keys.VELORA_CY_SET)
      .update(envelope.iv + envelope.value)
      .digest('hex'),
  );
  const cipher = createDecipheriv('aes-256-cbc', keys.VELORA_CY_SET, Buffer.from(envelope.iv, 'base64'));
  expect(cipher.update(envelope.value, 'base64', 'utf8') + cipher.final('utf8')).toBe(payload);
});

test('an envelope sealed with another key is refused', () => {
  const other = buildEnvelopes({ ...keys, VELORA_CY_SET: 'F'.repeat(32) });
  // Opening doesn't read the mac. A wrong key fails at the padding, the strict UTF-8 or, last, the
  // parse, which is why that stands inside.
  expect(() => JSON.parse(envelopes.decrypt(other.encrypt(payload)))).toThrow();
});

test.each([
  [{ status_code: 200 }, false],
  [{ status_code: '200' }, false],
  [{ status_code: 201 }, true],
  [{}, true],
])('a reply of %j is an error: %s', (reply, error) =>
  expect(envelopes.filterResponse({ body: { response_data: envelopes.encrypt(JSON.stringify(reply)) } }).error).toBe(error),
);

test('digests and face vectors have the form that the back ends compare', () => {
  expect(md5Encrypt('9000000001')).toBe(jest.requireActual('node:crypto').createHash('md5').update('9000000001').digest('hex'));
  expect(md5Encrypt('')).toBe('');
  // "[1,2]" has 5 characters, so the packed text is "s:5:[1,2];".
  expect(serializeBase64([1, 2])).toBe('czo1OlsxLDJdOw==');
});
