/*
 * Keeps the stock book of the signed-in user's centre. Receipts come in through one handler, and
 * the register and the list of receipts read them back by month. The register sets them against
 * what the month requires, reckoned from the state's settings and the people served, and against
 * what the rations show as given out.
 */
import dayjs from 'dayjs';
import { area, refuse, refuseFields, type Call } from '../area';
import { findCentre } from '../data/centres';
import { findEverAt } from '../data/departures';
import { rations } from '../data/rations';
import { receipts, STOCK_CATEGORIES, stockSettingOf } from '../data/stock';
import { counter } from '../memory';
import { DAYS_DUE, servedAt, stockTypeOf } from './served';

const newReceiptId = counter(1);

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/** "YYYY-MM" */
function monthOf({ body }: Call): string {
  // The month is padded to two digits, so year 2025 and month 3 give "2025-03", which can then
  // serve as the beginning of a date.
  const month = `${body.year}-${`${body.month}`.padStart(2, '0')}`;
  if (!/^\d{4}-(0[1-9]|1[0-2])$/.test(month)) throw refuse(422, 'The month is not valid.');
  return month;
}

/**
 * Dates are compared as text: the beginning "2025-03" takes in each day of that March.
 */
const receiptsOf = (call: Call, kind: string) =>
  receipts().filter(one => one.awc_id === call.user.awcId && one.snp_type === kind && one.received_date.startsWith(monthOf(call)));

/** One category's month: required, received and distributed, for rations in packets and for meals in grams. */
function figuresOf(call: Call, { key, category }: (typeof STOCK_CATEGORIES)[number]) {
  const { awcId } = call.user;
  const setting = stockSettingOf(findCentre(awcId)!.state_id).find(row => row.beneficiary_category === category);
  const heads = servedAt(awcId).filter(one => stockTypeOf(one) === category).length;
  // A ration counts under the stock type noted on it, and under the receiver's own type only where
  // none was noted.
  const given = rations().filter(({ beneficiary_id, date, stockType }) => {
    const receiver = date.startsWith(monthOf(call)) && findEverAt(awcId, beneficiary_id);
    return receiver && (stockType ?? receiver.beneficiary_type) === category;
  });
  const received = (kind: string) => sum(receiptsOf(call, kind).map(({ counts }) => counts[key]));
  // A category without a setting, or marked as not applicable, requires 0. Otherwise 10 heads at
  // 50 grams a day require 10 * 50 * 25 = 12500 grams.
  return {
    thr: {
      req: !setting || setting.thr_is_not_applicable ? 0 : heads * setting.thr_max_qty_per_beneficiary,
      rec: received('thr'),
      dis: sum(given.map(({ packets }) => packets)),
    },
    hcm: {
      req: !setting || setting.hcm_is_not_applicable ? 0 : heads * setting.hcm_qty_per_day * DAYS_DUE,
      rec: received('hcm'),
      dis: sum(given.map(({ grams = 0 }) => grams)),
    },
  };
}

/**
 * Flattens the figures into the column names of the reply. For a category with key "x", the
 * required packets go to thr_x_req_count and are also added to thr_total_req.
 */
function register(call: Call) {
  const list: Record<string, Record<string, number>> = {};
  const total: Record<string, number> = {};
  for (const category of STOCK_CATEGORIES) {
    const entry: Record<string, number> = (list[category.key] = {});
    for (const [kind, figures] of Object.entries(figuresOf(call, category))) {
      for (const [column, figure] of Object.entries(figures)) {
        entry[`${kind}_${category.key}_${column}_count`] = figure;
        total[`${kind}_total_${column}`] = (total[`${kind}_total_${column}`] ?? 0) + figure;
      }
    }
  }
  return { array_list: { ...list, total } };
}

const UNITS = { thr: 'packets', hcm: 'grams' };

export const stock = area({
  GET_STOCK_SETTINGS: ({ body }) => ({ stock_setting_masterCount: stockSettingOf(Number(body.state_id)) }),

  STOCK_REGISTER_DATA: register,

  STOCK_RECEIVED_DATA: call =>
    receiptsOf(call, call.body.snp_type)
      .map(({ id, received_date, snp_type, counts }) => ({
        id,
        received_date,
        unit: UNITS[snp_type],
        total_count: sum(Object.values(counts)),
        ...Object.fromEntries(Object.entries(counts).map(([key, count]) => [`${key}_rec_count`, count])),
      }))
      .sort((one, other) => other.received_date.localeCompare(one.received_date) || other.id - one.id),

  // All checks come before the push, so a refused receipt leaves nothing behind and uses up no id.
  ADD_STOCK_RECEIVED: ({ user, body, now }) => {
    const { snp_type, unit, received_date } = body;
    // A missing quantity becomes NaN here and fails the ">= 0" test below, while an empty text
    // becomes 0 and passes it.
    const counts = Object.fromEntries(STOCK_CATEGORIES.map(({ key }) => [key, Number(body[`${key}_rec_count`])]));
    // An unknown snp_type has no unit in UNITS, and a missing unit would equal that undefined,
    // hence the separate test for an empty one.
    if (!unit || unit !== UNITS[snp_type as keyof typeof UNITS]) throw refuseFields({ unit: 'THR is received in packets, HCM in grams.' });
    // dayjs rolls an impossible day over, so "2025-02-30" comes back as "2025-03-02" and no longer
    // equals what was sent. Today is still accepted, later days are not.
    if (dayjs(received_date).format('YYYY-MM-DD') !== received_date || received_date > now.format('YYYY-MM-DD')) {
      throw refuseFields({ received_date: 'The date is not valid.' });
    }
    if (!Object.values(counts).every(count => count >= 0)) throw refuse(422, 'The quantities are not valid.');
    if (sum(Object.values(counts)) === 0) throw refuse(422, 'Enter the quantity of at least one category.');
    receipts().push({ id: newReceiptId(), awc_id: user.awcId, snp_type, received_date, counts });
  },
});
