/** Places, each with one character or nothing. The caller holds it and starts from the empty list. */
export type PinValue = (string | undefined)[];

export const PIN_LENGTH = 4;

export function writePin(value: PinValue, place: number, text: string): PinValue {
  const written = Array.from({ length: Math.max(value.length, place + 1) }, (_, at) => value[at] ?? '');
  written[place] = text;
  return written;
}

export const isCompletePin = (value: PinValue, length = PIN_LENGTH): boolean => value.join('').length === length;

/** Backspace empties its own box, or, where that is empty already, the one before. */
export const placeToErase = (value: PinValue, place: number): number => (value[place] ? place : place - 1);
