import { countOf } from '../../core/text/numbers';
import { today } from '../day/days';
import type { ListRecord } from './cacheDatabase';
import { DISTRIBUTION_TYPES, queuedDays } from './distributionQueue';
import { rowOn } from './rationDay';

/** What a saved entry of a ration or a meal means for its row. Numbers may come as text. */
export interface SavedEntry {
  beneficiary_id: number | string;
  /** "YYYY-MM-DD" */
  data_entered_date: string;
  thr_selected: 0 | 1;
  thr_provided: number | string;
  hcm_provided: number | string;
  pkt: number;
}

/** Which rations still fit into a month that has had this many days. */
export const limitsAt = (days: number) => ({ disableThr: days > 23, disable15daysThr: days > 15 && days <= 23 });

/** The row as the back end will send it once it has the entry, so that the month's limits hold over days without a network. */
function rowAfterEntry(row: ListRecord, entry: SavedEntry, day: string): ListRecord {
  const [thr, hcm] = [countOf(entry.thr_provided), countOf(entry.hcm_provided)];
  const total_snp = countOf(row.total_snp) + thr + hcm;
  const total_thr = countOf(row.total_thr) + thr;
  const total_hcm = countOf(row.total_hcm) + hcm;
  return {
    ...row,
    ...limitsAt(total_snp),
    total_snp,
    total_thr,
    total_hcm,
    total_thr_pkt: countOf(row.total_thr_pkt) + (entry.thr_selected === 1 ? countOf(entry.pkt) : 0),
    last_thr: total_thr,
    last_hcm: total_hcm,
    last_data_entered_date: entry.data_entered_date,
    ...(entry.data_entered_date === day && { thr_provided: entry.thr_provided, hcm_provided: entry.hcm_provided }),
  };
}

/** Lays those entries over their rows that the rows don't know yet. A row counts one month, so an earlier month's are left out. */
export function withEntries(rows: ListRecord[], entries: SavedEntry[], day = today()): ListRecord[] {
  const changed = new Map<ListRecord, ListRecord>();
  const ofMonth = entries.filter(({ data_entered_date }) => data_entered_date?.startsWith(day.slice(0, 7)));
  for (const entry of ofMonth.sort((one, other) => one.data_entered_date.localeCompare(other.data_entered_date))) {
    const row = rows.find(({ beneficiary_id }) => String(beneficiary_id) === String(entry.beneficiary_id));
    if (!row) continue;
    const latest = changed.get(row) ?? rowOn(row, day);
    if ((latest.last_data_entered_date ?? '') < entry.data_entered_date) changed.set(row, rowAfterEntry(latest, entry, day));
  }
  return changed.size > 0 ? rows.map(row => changed.get(row) ?? row) : rows;
}

/**
 * A category's entries that the back end hasn't got. Those that it refused are among them: they are sent again, so nobody
 * of them may be served twice. A queue that can't be read holds no list back.
 */
export const waitingEntries = (category: string): Promise<SavedEntry[]> =>
  queuedDays(DISTRIBUTION_TYPES.filter(type => type === category))
    .then(days => days.flatMap(day => JSON.parse(day.payload)))
    .catch(() => []);

const watches = new Set<{ category: string; saved: SavedEntry[] }>();

/** Gathers what is saved from now on, for a list that is on its way and may be older. */
export function watchEntries(category: string) {
  const watch = { category, saved: [] as SavedEntry[] };
  watches.add(watch);
  return { saved: watch.saved, stop: () => void watches.delete(watch) };
}

export function tellWatches(category: string, entries: SavedEntry[]): void {
  for (const watch of watches) if (watch.category === category) watch.saved.push(...entries);
}
