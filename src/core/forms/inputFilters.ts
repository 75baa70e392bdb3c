import { checkNameallowedByDotInMiddle, nativeLangRegex, removeEmojis } from '../text/filters';
import { TestSpecialCharacters, TestSpecialCharactersForName } from '../text/validators';

// What a form keeps of a keystroke. Undefined drops the whole keystroke.

export const nameFilter = (text: string): string | undefined =>
  TestSpecialCharactersForName(text) ? checkNameallowedByDotInMiddle(text) : undefined;

export const localNameFilter = (text: string): string => nativeLangRegex(checkNameallowedByDotInMiddle(removeEmojis(text)));

/** Latin letters and blanks, but no blank in front. */
export const lettersFilter = (text: string): string | undefined => (TestSpecialCharacters(text) ? text.trimStart() : undefined);
