import { textOf, type TextValue } from './filters';

// How identity numbers are shown. All but the last digits stay hidden.

/** The 9th to 12th characters, which are the last four of a whole Aadhaar number. */
const aadhaarEnd = (value: TextValue): string => (value ? String(value).slice(8, 12) : '0000');

export const displayAadhaar = (value: TextValue): string => `XXXX-XXXX-${aadhaarEnd(value)}`;

export const displayAadhaarMask = (value: TextValue): string => `XXXXXXXX${aadhaarEnd(value)}`;

/** A mobile number shows its first two digits. */
export const maskPhone = (value: TextValue): string => `${value ? String(value).slice(0, 2) : '00'}XXXXXXXX`;

/** A mobile number that is to be recognised by its owner shows its last four digits. */
export const displayMobileEnd = (value: TextValue): string => `XXXXXX${textOf(value).slice(-4)}`;

export function maskAbhaID(value: TextValue): string {
  const digits = textOf(value).replace(/\D/g, '');
  return digits.length < 6 ? textOf(value) : `${digits.slice(0, 2)}-XXXX-XXXX-${digits.slice(-4)}`;
}

/** A health account's number in full, in groups of 2, 4, 4 and 4. Without one, only the hyphens stay. */
export function groupedHealthId(value: TextValue): string {
  const digits = textOf(value).replaceAll('-', '');
  return [digits.slice(0, 2), digits.slice(2, 6), digits.slice(6, 10), digits.slice(10, 14)].join('-');
}

export function maskVoterId(value: TextValue): string {
  const text = textOf(value);
  return 'X'.repeat(Math.min(4, text.length)) + text.slice(4);
}

export const maskEnrollmentNumber = (value: TextValue): string => (value ? `XXXXX-XXXXX-${String(value).slice(-4)}` : '');

/** Hides everything but the last `keep` characters. */
export const dynamicMask = (text: string, keep = 4): string =>
  text.length <= keep ? text : 'X'.repeat(text.length - keep) + text.slice(text.length - keep);
