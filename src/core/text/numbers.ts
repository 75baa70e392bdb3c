import { RemoveLeadingSpaceCharacters, textOf, type TextValue } from './filters';

/** The number that the text begins with, cut to two decimals. */
export const calcFloat = (value: TextValue): string => /^\d*(\.\d{0,2})?/.exec(textOf(value))![0];

/** What a field for amounts with at most two decimals keeps of its text. */
export const checkOnlyTwoDec = (value: TextValue): string => calcFloat(RemoveLeadingSpaceCharacters(value));

/** Leaves a number as it is, whatever its decimals; of anything else the character typed last goes. */
export function CheckNumber(value: TextValue): string {
  const text = RemoveLeadingSpaceCharacters(value);
  const isNumber = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?\s*$/i.test(text);
  return isNumber ? text : calcFloat(text.slice(0, -1));
}

/** Servers send counts as numbers or as texts; whatever isn't one counts as 0. */
export const countOf = (value: unknown): number => parseInt(String(value), 10) || 0;

export const getNonAadharPendingCount = (rows: unknown): number =>
  Array.isArray(rows) ? rows.reduce((sum, row) => sum + (Number(row?.pending_count) || 0), 0) : 0;

export const twoDigits = (number: number): string => String(number).padStart(2, '0');
