import dayjs from 'dayjs';
import { decrypt, encrypt } from '../../core/config';
import { is_low_space } from '../../core/device';
import type { Statements } from '../../platform/database';
import { dbase } from '../mainDatabase';
import { owedRows } from '../waitingRows';
import { today } from './days';

/** One activity as the day's record stores it. */
export interface ActivityEntry {
  id: number;
  name: string;
  activity_performed: 0 | 1;
  activity_id: number;
  isSave: boolean;
  activity_date?: string;
}

/** One activity as the back end sends it and the screens show it. */
export interface Activity {
  id: number;
  name: string;
  /** Empty while nothing is recorded of it. */
  awc_activity_tracking: Partial<ActivityEntry>[];
}

/** What the centre did on a day: whether it opened, or which activities took place. */
type DayRecord = {
  awc_id: number | null;
  /** "YYYY-MM-DD" */
  date: string;
  /** The back end knows it already. Never written over what the worker entered and the back end hasn't got yet. */
  atLoading: boolean;
} & ({ zovorad_type: 'opened_zovorad'; awc_opened: number } | { zovorad_type: 'activity'; awc_activity_tracking: ActivityEntry[] });

type Kind = DayRecord['zovorad_type'];

/**
 * Stores a day's record in place of the one before. Gives its sealed text, or undefined when the phone is nearly full
 * and nothing was stored.
 */
export function storeDayRecord(record: DayRecord): Promise<string | undefined> {
  // The space is looked at inside, so that whoever reads the day from now on finds the record.
  return dbase.transaction(async statements => ((await is_low_space()) ? undefined : writeDayRecord(statements, record)));
}

async function writeDayRecord(statements: Statements, record: DayRecord): Promise<string> {
  const key = [record.awc_id, record.zovorad_type, record.date];
  const [stored] = await statements.all<{ sync_status: number; data: string }>(
    'SELECT sync_status, data FROM vl_awc_beneficiary WHERE awc_id = ? AND zovorad_type = ? AND date = ?',
    key,
  );
  if (stored && record.atLoading && Number(stored.sync_status) === 0) return stored.data;

  const value = record.zovorad_type === 'activity' ? JSON.stringify(record.awc_activity_tracking) : `${record.awc_opened}`;
  const data = encrypt(value);
  await statements.run(
    stored
      ? 'UPDATE vl_awc_beneficiary SET data = ?, sync_status = ?, time = ? WHERE awc_id = ? AND zovorad_type = ? AND date = ?'
      : 'INSERT INTO vl_awc_beneficiary (data, sync_status, time, awc_id, zovorad_type, date) VALUES (?, ?, ?, ?, ?, ?)',
    [data, record.atLoading ? 1 : 0, dayjs().format('HH:mm:ss'), ...key],
  );
  return data;
}

/**
 * Asks the back end about a day's record. An answer isn't current when the worker has made an entry, or one has been
 * sent, since the question went out.
 */
export async function askedAbout<Answer>(
  kind: Kind,
  date: string,
  question: () => Promise<Answer>,
): Promise<{ answer: Answer; isCurrent: boolean }> {
  const entries = () =>
    dbase.statement(async statements =>
      JSON.stringify(
        await statements.all('SELECT sync_status, data FROM vl_awc_beneficiary WHERE zovorad_type = ? AND date = ? AND sync_status <> 1', [
          kind,
          date,
        ]),
      ),
    );
  const before = await entries();
  const answer = await question();
  return { answer, isCurrent: (await entries()) === before };
}

export const asOpenValue = (text: string): number => parseInt(text, 10) || 0;

/** What was performed isn't told by every activity: none counts as not performed. */
export const toEntries = (activities: Activity[], isSave: boolean): ActivityEntry[] =>
  activities.map(({ id, name, awc_activity_tracking }) => ({
    id,
    name,
    activity_performed: awc_activity_tracking?.[0]?.activity_performed || 0,
    activity_id: id,
    isSave,
  }));

export const toActivities = (entries: ActivityEntry[]): Activity[] =>
  entries.map(({ activity_id, name, activity_performed, activity_date, isSave }) => ({
    id: activity_id,
    name,
    awc_activity_tracking: [{ id: activity_id, name, activity_id, activity_performed: activity_performed || 0, activity_date, isSave }],
  }));

/** The activities as the phone holds them for that day; null when it holds nothing. */
export async function storedActivities(awcId: number | null, date: string): Promise<Activity[] | null> {
  const sql = "SELECT data FROM vl_awc_beneficiary WHERE awc_id = ? AND zovorad_type = 'activity' AND date = ?";
  const text = await dbase
    .statement(statements => statements.all<{ data: string }>(sql, [awcId, date]))
    .then(([row]) => row && decrypt(row.data))
    .catch(() => undefined);
  return text === undefined ? null : toActivities(JSON.parse(text));
}

/**
 * Puts the same activities, none of them performed, on the next three days, so that the worker finds them there
 * without a network.
 */
export async function repeatActivities(awcId: number | null, entries: ActivityEntry[]): Promise<void> {
  const fresh = entries.map(({ id, name }) => ({ id, name, activity_performed: 0 as const, activity_id: id, isSave: false }));
  await dbase.transaction(async statements => {
    for (const days of [1, 2, 3]) {
      await writeDayRecord(statements, {
        awc_id: awcId,
        zovorad_type: 'activity',
        date: dayjs(today()).add(days, 'day').format('YYYY-MM-DD'),
        atLoading: true,
        awc_activity_tracking: fresh,
      });
    }
  });
}

export interface DayRecordRow {
  awc_id: number;
  zovorad_type: Kind;
  date: string;
  time: string;
  sync_status: number;
  /** Opened: the activities as JSON, or "1" and "0" for open and closed. */
  data: string;
  issue_type: string | null;
  issueMsg: string | null;
}

/** The days' records that the back end hasn't got or has turned down. */
export async function unsentDayRecords(): Promise<{
  activity: (DayRecordRow & { type: 'activity' })[];
  open_close: DayRecordRow[];
}> {
  const stored = await dbase.statement(statements =>
    statements.all<DayRecordRow>(`SELECT * FROM vl_awc_beneficiary WHERE ${owedRows('activities', 'openDay')}`),
  );
  const rows = stored.map(row => ({ ...row, data: decrypt(row.data) }));
  return {
    activity: rows.filter(row => row.zovorad_type === 'activity').map(row => ({ type: 'activity', ...row })),
    open_close: rows.filter(row => row.zovorad_type === 'opened_zovorad'),
  };
}
