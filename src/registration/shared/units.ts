/** A stored height in centimetres. Six decimals are kept, which only drops the noise of binary fractions. */
export const inCentimetres = (height: unknown, unit: unknown): number => Number((Number(height) * (unit === 'inch' ? 2.54 : 1)).toFixed(6));
