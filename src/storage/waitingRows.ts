import type { TableName } from './tables';

/** A kind of record that is made on the phone and sent later. Its conditions are SQL over its table. */
interface Kind {
  table: TableName;
  /** Which rows of the table are of this kind. */
  is: string;
  /** Which of them the back end hasn't got yet. No sign-out and no clean-up takes them. */
  waits: string;
  /** Which of them it has turned down. They hold up no sign-out. */
  refused?: string;
  /** Its queue sends the refused ones again all the same. */
  sendsRefused?: true;
  /** The pending records show it, so a refused one stays until the worker has removed it there. */
  isListed?: true;
  /** For how many days a record that owes nothing is kept, and the column that tells its day; for ever when left out. */
  kept?: { days: number; by: 'date' | 'timeStamp' | 'unq_id' };
}

const NO_ISSUE = "COALESCE(issue_type, '') = ''";

const ofDay = {
  table: 'vl_awc_beneficiary',
  waits: 'sync_status = 0',
  refused: 'sync_status = 3',
  isListed: true,
  kept: { days: 6, by: 'date' },
} as const;
const registered = { table: 'add_benificiary', waits: "syncAction = 'add'", refused: "syncAction = '3'", isListed: true } as const;
const common = { table: 'vl_common_table', kept: { days: 6, by: 'timeStamp' } } as const;

const KINDS = {
  activities: { ...ofDay, is: "zovorad_type = 'activity'" },
  openDay: { ...ofDay, is: "zovorad_type = 'opened_zovorad'" },
  /** With morning snacks. A day on which nothing was changed owes nothing. */
  attendance: {
    table: 'daily_checklist',
    is: 'TRUE',
    waits: "isSync = '0' AND COALESCE(syncData, '') NOT IN ('', '[]')",
    refused: "isSync = '3'",
    isListed: true,
    kept: { days: 6, by: 'timeStamp' },
  },
  /** The day's entries themselves lie in the distribution queue; this is their record. */
  rations: { ...common, is: "type = 'thr_hcm_module'", waits: 'syncAction = 0', refused: 'syncAction = 3', isListed: true },
  /** No screen takes one at present. What a phone holds is sent all the same. */
  centrePhoto: { ...common, is: "type = 'AWC_PIC'", waits: "syncAction = 0 AND dataOne <> ''", refused: 'syncAction = 3', isListed: true },
  facePhoto: {
    ...common,
    is: "type = 'THR_HCM_IMAGE'",
    waits: `syncAction = 0 AND dataOne <> '' AND ${NO_ISSUE}`,
    refused: `syncAction = 0 AND dataOne <> '' AND NOT ${NO_ISSUE}`,
  },
  /**
   * A face match that was made offline. Whether the back end takes it, nobody need wait for once it was tried. No screen notes
   * one at present, either.
   */
  faceMatch: {
    table: 'logs',
    is: 'TRUE',
    waits: "isSync = '2'",
    refused: "isSync = '3'",
    sendsRefused: true,
    kept: { days: 1, by: 'unq_id' },
  },
  registration: { ...registered, is: "type IS NOT 'GET_ORPHAN_FORM'" },
  orphan: { ...registered, is: "type = 'GET_ORPHAN_FORM'" },
  parent: { table: 'vl_common_table', is: "type = 'PARENT_AADHAAR'", waits: 'syncAction = 0' },
  family: {
    table: 'vl_common_table',
    is: "type = 'FAMILY_LIST'",
    waits: `syncAction <> '' AND ${NO_ISSUE}`,
    refused: `syncAction <> '' AND NOT ${NO_ISSUE}`,
    sendsRefused: true,
  },
} satisfies Record<string, Kind>;

export type KindOfRecord = keyof typeof KINDS;

const all: Record<KindOfRecord, Kind> = KINDS;

export const tableOf = (kind: KindOfRecord): TableName => all[kind].table;

const rowsOf = ({ is, waits, refused }: Kind, refusedToo = false): string =>
  `(${is} AND (${refusedToo && refused ? `${waits} OR ${refused}` : waits}))`;

/** What the back end hasn't got of these kinds: what the worker counts as saved, or must yet be told of. */
export const owedRows = (...kinds: KindOfRecord[]): string => kinds.map(kind => rowsOf(all[kind], true)).join(' OR ');

/** What the kind's queue sends. */
export const rowsToSend = (kind: KindOfRecord): string => rowsOf(all[kind], all[kind].sendsRefused);

/** What the back end has turned down of this kind, and the worker hasn't entered anew since. */
export const refusedRows = (kind: KindOfRecord): string => `(${all[kind].is} AND ${all[kind].refused ?? 'FALSE'})`;

type ByTable = Partial<Record<TableName, string>>;

function byTable(kinds: Kind[], refusedToo = false): ByTable {
  const rows: ByTable = {};
  for (const kind of kinds) rows[kind.table] = (rows[kind.table] ? `${rows[kind.table]} OR ` : '') + rowsOf(kind, refusedToo);
  return rows;
}

/** What waits, by table, as a sign-out finds it. */
export const WAITING_ROWS = byTable(Object.values(all));
/** With what was turned down. */
export const OWED_ROWS = byTable(Object.values(all), true);
/** What waits and is in no list of pending records. */
export const UNLISTED_ROWS = byTable(Object.values(all).filter(({ isListed }) => !isListed));

/** What is kept for some days only: its rows that owe the worker nothing more, and how their day is told. */
export const PASSING_ROWS = Object.values(all).flatMap(kind =>
  kind.kept ? { ...kind.kept, table: kind.table, rows: `${kind.is} AND ${rowsOf(kind, kind.isListed)} IS NOT TRUE` } : [],
);
