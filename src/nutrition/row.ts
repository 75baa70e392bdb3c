import dayjs from 'dayjs';
import { awaitsAadhaar, isMotherType } from '../core/constants/beneficiaryLists';
import { DATE_FORMATS } from '../core/dates';
import type { StockSettingRow } from '../core/store/userSlice';
import { countOf } from '../core/text/numbers';
import type { DistributionType } from '../storage/cache/distributionQueue';
import type { ListRecord } from '../storage/cache/lists';

// What a row of a ration list may be given today. Its numbers may come as text.

/** A beneficiary's record with what she has had this month, her identity checks and her nominee. */
export type ThrHcmListRecord = ListRecord & { beneficiary_id: number };

export type Kind = 'thr' | 'hcm';

/** What a row is judged by, beside its own fields. */
export interface Terms {
  category: DistributionType;
  /** "YYYY-MM-DD" */
  today: string;
  setting: StockSettingRow[];
  /** What today's health status says about a child's stock. */
  stockTypeOf: (beneficiaryId: number) => string | undefined;
}

export const shownName = ({ name_native, name }: ListRecord): string => name_native || name || '';

/** Whom she is known by in the village. */
export const relativeOf = (type: string | undefined, record: ListRecord): { label: string; name: string } =>
  isMotherType(type)
    ? { label: 'Husband Name', name: record.husband_name ?? '' }
    : { label: 'Mother Name', name: record.mother_name ?? '' };

export const isNotApplicable = (stock: Partial<StockSettingRow>, kind: Kind): boolean => Number(stock[`${kind}_is_not_applicable`]) === 1;

const OWN_STOCKS: unknown[] = ['sam_children', 'underweight_children'];

/** The stock that her ration or meal comes from, with the state's quantities for it. */
export function stockFor(row: ThrHcmListRecord, kind: Kind, { category, setting, stockTypeOf }: Terms) {
  const stockOf = (type: string): Partial<StockSettingRow> & { type: string } => ({
    ...setting.findLast(({ beneficiary_category }) => beneficiary_category === type),
    type,
  });
  const own = category.startsWith('children') && (stockTypeOf(row.beneficiary_id) ?? row.stock_beneficiary_type);
  return own && OWN_STOCKS.includes(own) && !isNotApplicable(stockOf(own), kind) ? stockOf(own) : stockOf(category);
}

const dayIn = (text: unknown) => dayjs(String(text).slice(0, 10), DATE_FORMATS.YYYY_MM_DD, true);

/** Until her Aadhaar number is added, food is given for a time: until the expiry day with an enrolment number, for 30 days without. */
export function isPeriodOver(row: ThrHcmListRecord, today: string): boolean {
  if (!awaitsAadhaar(row) || !row.eligibility_expiry_date) return false;
  const daysSince = (day: unknown) => dayIn(today).diff(dayIn(day), 'day');
  return row.enrollment_number ? daysSince(row.eligibility_expiry_date) >= 0 : daysSince(row.ls_verification_date) > 30;
}

/** A first ration of 25 days can leap over the 30, and offline no server says so. */
export const isLimitReached = (row: ThrHcmListRecord): boolean => Boolean(row.limitReached) || countOf(row.total_snp) >= 30;

const isServedOn = (row: ThrHcmListRecord, today: string): boolean => row.last_data_entered_date === today;

/** Whether the month and the state leave her a ration or a meal today. */
export function isOffered(row: ThrHcmListRecord, kind: Kind, terms: Terms): boolean {
  if (isLimitReached(row) || isServedOn(row, terms.today) || isNotApplicable(stockFor(row, kind, terms), kind)) return false;
  return kind === 'hcm' || !(row.disableThr || countOf(row.total_snp) >= 25);
}

export const RATION_DAYS = [7, 15, 25];

function daysOffered(row: ThrHcmListRecord, today: string, isFull: boolean, mostBefore25: number): number[] {
  const total = countOf(row.total_snp);
  const fits: Record<number, boolean> = {
    7: !isFull && total <= 23,
    15: !isFull && !row.disable15daysThr && total <= 15,
    25: countOf(row.total_thr) <= 0 && countOf(row.last_thr) <= 0 && total <= mostBefore25,
  };
  return isServedOn(row, today) ? [] : RATION_DAYS.filter(days => fits[days]);
}

export const daysInSheet = (row: ThrHcmListRecord, today: string) => daysOffered(row, today, Boolean(row.disableThr), 5);

/** The picker offers a first ration of 25 days however many meals she has had. */
export const daysInPicker = (row: ThrHcmListRecord, today: string) => daysOffered(row, today, row.disableThr === true, Infinity);

/** From none up to what is left of the month's allowance. */
export function packetsOffered(row: ThrHcmListRecord, terms: Terms): number[] {
  const left = countOf(stockFor(row, 'thr', terms).thr_max_qty_per_beneficiary) - countOf(row.total_thr_pkt);
  return Array.from({ length: Math.max(0, left) + 1 }, (_, count) => count);
}
