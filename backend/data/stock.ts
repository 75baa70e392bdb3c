import { remembered } from '../memory';

/** The stock categories under the abbreviations that the register's fields carry, with grams and packets for one beneficiary. */
export const STOCK_CATEGORIES = [
  { key: 'pw', category: 'pregnant_woman', packetGrams: 1000, packets: 3, mealGrams: 120 },
  { key: 'lm', category: 'lactating_mother', packetGrams: 1000, packets: 3, mealGrams: 120 },
  { key: 'ch_6m_3y', category: 'children_6m_3y', packetGrams: 750, packets: 3, mealGrams: 80 },
  { key: 'ch_3y_6y', category: 'children_3y_6y', packetGrams: 500, packets: 2, mealGrams: 100 },
  { key: 'ch_sam', category: 'sam_children', packetGrams: 1000, packets: 4, mealGrams: 150 },
  { key: 'ch_uw', category: 'underweight_children', packetGrams: 1000, packets: 4, mealGrams: 130 },
  { key: 'ag', category: 'adolescent_girl', packetGrams: 1000, packets: 3, mealGrams: 120 },
] as const;

const STATE_WITH_SETTINGS = 23;

/** A state whose officials haven't entered any quantities has no rows. */
export const stockSettingOf = (state_id: number) =>
  (state_id === STATE_WITH_SETTINGS ? STOCK_CATEGORIES : []).map(({ category, packetGrams, packets, mealGrams }) => ({
    beneficiary_category: category as string,
    thr_qty_per_packet: packetGrams as number,
    thr_max_qty_per_beneficiary: packets as number,
    hcm_qty_per_day: mealGrams as number,
    state_id,
    hcm_is_not_applicable: category === 'children_6m_3y' ? 1 : 0,
    thr_is_not_applicable: 0,
  }));

/** A delivery that has reached a centre: rations in packets, or what meals are cooked from in grams. */
export interface Receipt {
  id: number;
  awc_id: number;
  snp_type: 'thr' | 'hcm';
  /** "YYYY-MM-DD" */
  received_date: string;
  /** By the categories' abbreviations. */
  counts: Record<string, number>;
}

export const receipts = remembered((): Receipt[] => []);
