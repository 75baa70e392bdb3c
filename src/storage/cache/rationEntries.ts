import { countOf } from '../../core/text/numbers';
import { keyValueStore } from '../../platform/keyValueStore';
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

const NOTES = 'sentRations.';
/** Two may be accepted at the same moment. */
let notes = 0;

/** Notes rations that the back end has accepted, for as long as the database is busy, as with faces. Gives the note's name. */
export async function noteSentEntries(category: string, entries: SavedEntry[]): Promise<string> {
  notes += 1;
  const name = `${NOTES}${category}.${Date.now()}.${notes}`;
  await keyValueStore.setItem(name, JSON.stringify(entries));
  return name;
}

/** Those whose rows weren't stored yet, of one category or of all. */
export const notedEntries = async (category?: string): Promise<{ name: string; type: string; entries: SavedEntry[] }[]> =>
  (await keyValueStore.entriesOf(category ? `${NOTES}${category}.` : NOTES)).map(([name, text]) => ({
    name,
    type: name.split('.')[1],
    entries: JSON.parse(text),
  }));

const queuedEntries = async (category: string): Promise<SavedEntry[]> =>
  (await queuedDays(DISTRIBUTION_TYPES.filter(type => type === category))).flatMap(day => JSON.parse(day.payload));

/**
 * A category's entries that its stored rows don't count yet. Those that the back end refused are among them: they are sent
 * again, so nobody of them may be served twice. What can't be read holds no list back.
 */
export async function waitingEntries(category: string): Promise<SavedEntry[]> {
  const [queued, noted] = await Promise.all([queuedEntries(category).catch(() => []), notedEntries(category).catch(() => [])]);
  return [...queued, ...noted.flatMap(({ entries }) => entries)];
}
