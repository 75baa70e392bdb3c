import { localLettersOf, nameWithInnerDots, removeEmojis, removeLeadingDoubleZeros } from '../text/filters';
import { checkOnlyTwoDec } from '../text/numbers';
import { isLettersOnly, isNameText } from '../text/validators';

// What a form keeps of a keystroke. Undefined drops the whole keystroke.

export const nameFilter = (text: string): string | undefined => (isNameText(text) ? nameWithInnerDots(text) : undefined);

export const localNameFilter = (text: string): string => localLettersOf(nameWithInnerDots(removeEmojis(text)));

/** Latin letters and blanks, but no blank in front. */
export const lettersFilter = (text: string): string | undefined => (isLettersOnly(text) ? text.trimStart() : undefined);

/** A weight or a height. */
export const measureFilter = (text: string): string => removeLeadingDoubleZeros(checkOnlyTwoDec(text));
