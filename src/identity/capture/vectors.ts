/** A serialised text has its length in front; servers put it in quotes, `serializeBase64` doesn't. */
const SERIALISED = /^s:\d+:"?(.*?)"?;$/s;

/**
 * The face vector in a stored text. Null when the text can't be read; empty when it holds something that no capture
 * makes, which only a new photo can mend.
 */
export function readVector(text: string | null | undefined): number[] | null {
  try {
    const vector: unknown = JSON.parse((text ?? '').trim().replace(SERIALISED, '$1'));
    if (!Array.isArray(vector)) return null;
    return isVector(vector) ? vector : [];
  } catch {
    return null;
  }
}

/** A stored vector of another length is corrupted. */
export const isVector = (list: unknown[]): list is number[] => list.length === 1024 && list.every(Number.isFinite);

/** The face model's own scale: 1 for the same picture, under 0.4 for two people. */
function similarity(one: number[], other: number[]): number {
  const distance = Math.sqrt(one.reduce((sum, value, at) => sum + (value - other[at]) ** 2, 0));
  return (0.8 - distance / 20) / 0.6;
}

export const isSameFace = (one: number[], other: number[]): boolean => similarity(one, other) >= 0.5;
