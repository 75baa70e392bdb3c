/** What a field or a record may hold where a text is expected. */
export type TextValue = string | number | null | undefined;

/** Nothing, null and 0 count as empty. */
export const textOf = (value: TextValue): string => (value ? String(value) : '');

// The filters run on every change of a text field. Those that take `Value` give an empty value back as it came.

export const RemoveLeadingSpaceCharacters = (value: TextValue): string => textOf(value).trimStart();

/** Letters, digits, "_" and white space stay. */
export const withoutPunctuation = (value: TextValue): string => textOf(value).replace(/[^\w\s]/g, '');

export const lettersOf = (value: TextValue): string =>
  textOf(value)
    .replace(/[^A-Za-z ]/g, '')
    .trimStart();

export const digitsOf = <Value extends TextValue>(value: Value): Value | string => (value ? String(value).replace(/\D/g, '') : value);

export const removeLeadingZeros = <Value extends TextValue>(value: Value): Value | string =>
  value ? String(value).replace(/^0+/, '') : value;

/** A single leading zero stays. */
export const removeLeadingDoubleZeros = (value: TextValue): string => textOf(value).replace(/^00+/, '');

export const capitalize = (value: TextValue): string => {
  const text = textOf(value);
  return text.charAt(0).toUpperCase() + text.slice(1);
};

const onlyLetters = (text: string): boolean => /^[A-Za-z]*$/.test(text);

const withoutOddStart = (text: string): string => text.replace(/^\s/, '').replace(/^\.+/, '').replace(/^'+$/, '').replace('..', '');

/** A name in a form: full stops only inside it, no brackets. */
export const nameWithInnerDots = (text: string): string =>
  onlyLetters(text) ? text : withoutOddStart(text).replace('(', '').replace(')', '');

export const checkAlphaNumeric = (text: string): string => (onlyLetters(text) ? text : withoutOddStart(text).replace(/[_-]/g, ''));

const INDIC_AND_ARABIC =
  '\u0900-\u097F\u0980-\u09FF\u0A00-\u0A7F\u0A80-\u0AFF\u0B00-\u0B7F\u0B80-\u0BFF\u0C00-\u0C7F\u0C80-\u0CFF\u0D00-\u0D7F\u0600-\u06FF';
const NOT_IN_LOCAL_NAME = new RegExp(`[^\\w\\s.${INDIC_AND_ARABIC}]|_`, 'g');

/** A name in the local language. Only the first run of the digits 0 to 9 goes; a form calls this on every change. */
export const localLettersOf = <Value extends TextValue>(value: Value): Value | string =>
  value
    ? String(value)
        .replace(NOT_IN_LOCAL_NAME, '')
        .replace(/[0-9]+/, '')
    : value;

/** Keycaps, then pictures with their skin tone, and what is joined to or tagged behind them (families, professions, flags). */
const EMOJI =
  /[#*0-9]\uFE0F\u20E3|(?:\p{Emoji}\uFE0F|\p{Emoji_Presentation}|\p{Emoji_Modifier_Base})\p{Emoji_Modifier}?(?:\u200D\p{Extended_Pictographic}\uFE0F?\p{Emoji_Modifier}?|[\u{E0020}-\u{E007F}])*/gu;

export const removeEmojis = <Value>(value: Value): Value | string => (typeof value === 'string' ? value.replace(EMOJI, '') : value);
