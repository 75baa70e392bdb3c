import { today } from '../day/days';
import type { ListRecord } from './cacheDatabase';

const NOTHING_TODAY: ListRecord = { thr_provided: 0, hcm_provided: 0 };

const NOTHING_THIS_MONTH: ListRecord = {
  ...{ total_snp: 0, total_thr: 0, total_hcm: 0, total_thr_pkt: 0, last_thr: 0, last_hcm: 0 },
  ...{ limitReached: false, disableThr: false, disable15daysThr: false },
};

/** A row marks what she got on one day and counts one month. On another it says that she has had nothing yet. */
export function rowOn(row: ListRecord, day: string): ListRecord {
  const { counted_on } = row;
  if (!counted_on || counted_on === day) return row;
  const isOfMonth = counted_on.slice(0, 7) === day.slice(0, 7);
  return { ...row, ...NOTHING_TODAY, ...(!isOfMonth && NOTHING_THIS_MONTH), counted_on: day };
}

const readings = new WeakMap<ListRecord[], { day: string; rows: ListRecord[] }>();

/** A ration list as it is to be read today; the same rows for the same list. */
export function rowsOfToday(list: ListRecord[]): ListRecord[] {
  const day = today();
  const known = readings.get(list);
  if (known?.day === day) return known.rows;
  const rows = list.map(row => rowOn(row, day));
  readings.set(list, { day, rows });
  return rows;
}
