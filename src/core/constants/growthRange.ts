import ranges from './growthRange.json';

/** Plausible lengths or heights in centimetres and weights in kilograms. */
export interface GrowthRange {
  length_min: number;
  length_max: number;
  weight_min: number;
  weight_max: number;
}

/** By age in whole months, 0 to 72. Both ends of a range are allowed. */
export const htweightConstraints: Record<number | string, GrowthRange | undefined> = ranges;
