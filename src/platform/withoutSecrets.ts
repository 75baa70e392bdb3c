const NAMED_LIKE_SECRET = /token|mpin|otp|password|secret|aadha?ar/i;

/** Access tokens, Aadhaar numbers and what is written behind a secret's name, as in "mpin: 1234". */
const SECRETS = [
  /\beyJ[\w-]+(?:\.[\w-]+)*/g,
  /(?<!\d)\d{4}[ -]?\d{4}[ -]?\d{4}(?!\d)/g,
  /(?<=(?:token|mpin|otp|password|secret)["']?\s*[:=]\s*)[^\s,;&}]+/gi,
];

/** A text as it may leave the app in a report. */
export const withoutSecrets = (text: string): string => SECRETS.reduce((safe, secret) => safe.replace(secret, '[hidden]'), text);

/** The same for named values; those that are secrets by name are left out. */
export const recordWithoutSecrets = (record: Record<string, unknown>): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([name]) => !NAMED_LIKE_SECRET.test(name))
      .map(([name, value]) => [name, typeof value === 'string' ? withoutSecrets(value) : value]),
  );
