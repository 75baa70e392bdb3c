/** Urdu and Kashmiri are written from right to left. */
export const RightToLeftLang = ['ur', 'ks'];

export const isLettersOnly = (text: string): boolean => /^[A-Za-z ]*$/.test(text);

export const isNameText = (text: string): boolean => /^[A-Za-z .()']*$/.test(text);

/** A blank or any of the 32 ASCII punctuation characters. */
export const hasSpecialCharacter = (text: string): boolean => /[ -/:-@[-`{-~]/.test(text);

/** Every repetition starts with its own separator: were that optional, a long text without "@" would freeze the phone. */
export const isEmailValid = (text: string): boolean => /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,}$/.test(text.trimEnd());

// The Verhoeff scheme: its multiplication table and the permutation by place, from the right.
const PRODUCT = [
  '0123456789',
  '1234067895',
  '2340178956',
  '3401289567',
  '4012395678',
  '5987604321',
  '6598710432',
  '7659821043',
  '8765932104',
  '9876543210',
];
const PERMUTATION = ['0123456789', '1576283094', '5803796142', '8916043527', '9453126870', '4286573901', '2793806415', '7046913258'];

/** Whether the last digit checks the others, as in an Aadhaar number. The empty text passes: callers test for it first. */
export function isVerhoeffValid(digits: string): boolean {
  if (/\D/.test(digits)) return false;
  const check = [...digits].reverse().reduce((sum, digit, place) => Number(PRODUCT[sum][Number(PERMUTATION[place % 8][Number(digit)])]), 0);
  return check === 0;
}
