import dayjs, { type Dayjs } from 'dayjs';
import { Api, dataOf, firstCounts, isOutage, postSave } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { StockSettingRow } from '../../core/store/userSlice';
import type { Kind } from '../row';
import { BenificiaryMapper, fetchReceived, receiptsSaved, settingOf, type ReceivedStock } from './register';

/** What has arrived, and in which unit the worker counts it. */
export interface ReceiptKind {
  title: string;
  unit: 'Packets' | 'grams';
  snp_type: Kind;
}

/** What is typed, by abbreviation. */
export type Quantities = Partial<Record<string, string>>;

export const asQuantity = (text: string): string => text.replace(/\D/g, '').replace(/^0+(?=\d)/, '');

export const totalReceived = (typed: Quantities): number => Object.values(typed).reduce((sum, text) => sum + Number(text), 0);

/** The first day of last month. Nothing was received before the register began, in April 2024. */
export const earliestReceipt = (today: Dayjs): Dayjs =>
  today.startOf('month').subtract(today.format('YYYY-MM') === '2024-04' ? 0 : 1, 'month');

/**
 * The seven counts as they are sent; meals are always kept in grams. Undefined when packets of a category can't be
 * turned into grams, since they would be saved as nothing.
 */
export function receivedCounts(typed: Quantities, { unit, snp_type }: ReceiptKind, setting: StockSettingRow[]) {
  const counts: Record<string, number> = {};
  for (const category of BenificiaryMapper) {
    const count = Number(typed[category.abbr] ?? 0);
    const factor = snp_type === 'hcm' && unit === 'Packets' ? Number(settingOf(setting, category)?.hcm_qty_per_day ?? 0) : 1;
    if (count > 0 && !factor) return undefined;
    counts[`${category.abbr}_rec_count`] = count * factor;
  }
  return counts;
}

interface Receipt {
  snp_type: Kind;
  /** "YYYY-MM-DD" */
  received_date: string;
  counts: NonNullable<ReturnType<typeof receivedCounts>>;
}

const isEqual = ({ received_date, counts }: Receipt, row: ReceivedStock) =>
  dayjs(row.received_date).isSame(received_date, 'day') &&
  Object.entries(counts).every(([field, count]) => Number(row[field as keyof ReceivedStock] ?? 0) === count);

/** Two equal deliveries can come on one day, so this one has arrived when there is one more of them than before. */
async function arrivalOf(receipt: Receipt): Promise<() => Promise<boolean>> {
  const { snp_type, received_date } = receipt;
  const countEqual = async () => (await fetchReceived(dayjs(received_date), snp_type)).filter(row => isEqual(receipt, row)).length;
  const before = await countEqual();
  return async () => (await countEqual()) > before;
}

export async function saveReceipt(receipt: Receipt, openedAt: number): Promise<void> {
  const { snp_type, received_date, counts } = receipt;
  const { awc_id, state_id, district_id } = sessionIds();
  const body = { awc_id, unit: snp_type === 'hcm' ? 'grams' : 'packets', snp_type, state_id, district_id, received_date, ...counts };
  // Nothing takes a receipt back, so a corrected one mustn't follow unseen.
  const reply = await postSave(Api.ADD_STOCK_RECEIVED, body, arrivalOf(receipt), firstCounts('received stock', openedAt));
  if (!isOutage(reply)) receiptsSaved.set(receiptsSaved.get() + 1);
  dataOf(reply);
}
