import type { Dayjs } from 'dayjs';
import type { StockSettingRow } from '../../core/store/userSlice';
import type { Kind } from '../row';
import { BenificiaryMapper, settingOf } from './register';

/** What has arrived, and in which unit the worker counts it. */
export interface ReceiptKind {
  title: string;
  unit: 'Packets' | 'grams';
  snp_type: Kind;
}

/** What is typed, by abbreviation. */
export type Quantities = Partial<Record<string, string>>;

export const asQuantity = (text: string): string => text.replace(/\D/g, '').replace(/^0+(?=\d)/, '');

export const totalOf = (typed: Quantities): number => Object.values(typed).reduce((sum, text) => sum + Number(text), 0);

/** The first day of last month. Nothing was received before the register began, in April 2024. */
export const earliestReceipt = (today: Dayjs): Dayjs =>
  today.startOf('month').subtract(today.format('YYYY-MM') === '2024-04' ? 0 : 1, 'month');

/**
 * The seven counts as they are sent; meals are always kept in grams. Undefined when packets of a category can't be
 * turned into grams, since they would be saved as nothing.
 */
export function countsOf(typed: Quantities, { unit, snp_type }: ReceiptKind, setting: StockSettingRow[]) {
  const counts: Record<string, number> = {};
  for (const category of BenificiaryMapper) {
    const count = Number(typed[category.abbr] ?? 0);
    const factor = snp_type === 'hcm' && unit === 'Packets' ? Number(settingOf(setting, category)?.hcm_qty_per_day ?? 0) : 1;
    if (count > 0 && !factor) return undefined;
    counts[`${category.abbr}_rec_count`] = count * factor;
  }
  return counts;
}
