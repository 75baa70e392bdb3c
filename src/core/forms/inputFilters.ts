import { checkNameallowedByDotInMiddle, nativeLangRegex, removeEmojis, removeLeadingDoubleZeros } from '../text/filters';
import { checkOnlyTwoDec } from '../text/numbers';
import { TestSpecialCharacters, TestSpecialCharactersForName } from '../text/validators';

// What a form keeps of a keystroke. Undefined drops the whole keystroke.

export const nameFilter = (text: string): string | undefined =>
  TestSpecialCharactersForName(text) ? checkNameallowedByDotInMiddle(text) : undefined;

export const localNameFilter = (text: string): string => nativeLangRegex(checkNameallowedByDotInMiddle(removeEmojis(text)));

/** Latin letters and blanks, but no blank in front. */
export const lettersFilter = (text: string): string | undefined => (TestSpecialCharacters(text) ? text.trimStart() : undefined);

/** A weight or a height. */
export const measureFilter = (text: string): string => removeLeadingDoubleZeros(checkOnlyTwoDec(text));
