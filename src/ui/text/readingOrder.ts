const RIGHT_TO_LEFT_MARK = '\u200f';
/** Unseen. The numbers that follow it keep their order in a line that runs from right to left. */
export const LEFT_TO_RIGHT_MARK = '\u200e';
const ARABIC_SCRIPT = /[\u0600-\u06ff]/;
const BEGINS_IN_LATIN = /^[^A-Za-z\u0600-\u06ff]*[A-Za-z]/;
/** 2026-07-15 and 15 July 2026, 10:00 AM, 2 MB. */
const NUMBERS_IN_ORDER = /\b\d{2,4}-\d\d-\d{2,4}\b|\b(\d\d\/\d\d\/\d{4}, )?\d([\d.:-]*\d)?(?= ?[A-Za-z])/g;
/** In "XXXX5014 | 27 سال" the number would cling to the Latin letters before the bar, away from its word. */
const BAR_BEFORE_NUMBER = /\| +(?=\d)/g;

/**
 * Marks a text that mixes the Arabic script with Latin letters or a date. Phone and browser take a text's direction
 * from its first letter, so "CBE شامل کریں" would be read from its end; and they turn the parts of 15 July 2026 round.
 */
export function inReadingOrder(text: string): string {
  if (!ARABIC_SCRIPT.test(text)) return text;
  const marked = text.replace(NUMBERS_IN_ORDER, `${LEFT_TO_RIGHT_MARK}$&`).replace(BAR_BEFORE_NUMBER, `$&${RIGHT_TO_LEFT_MARK}`);
  return BEGINS_IN_LATIN.test(text) || marked !== text ? RIGHT_TO_LEFT_MARK + marked : text;
}
