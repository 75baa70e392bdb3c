import { decrypt } from '../../core/config';
import { currentLanguage } from '../../core/i18n';
import { Api } from '../../core/request';
import { appStore } from '../../core/store/appStore';
import { sessionValue } from '../../core/store/sharedValue';
import { questions } from '../../core/timing';
import type { Statements } from '../../platform/database';
import { dbase } from '../mainDatabase';
import { postForCentre } from '../postForCentre';
import { seal } from '../sealed';
import { refusedRows } from '../waitingRows';
import { dayKey, today } from './days';

/** One beneficiary on the day's list: what the phone reads of it. The rest is the back end's. */
export interface ChecklistEntry {
  /** Letters of what was received: "A" attendance, "M" morning snack, "H" hot cooked meal. */
  amh_flag?: string | null;
  /** 1 for those who accept supplementary nutrition. */
  accept_nutrition?: number | string;
  name?: string;
  name_native?: string | null;
  mother_name?: string | null;
  mobile?: string | number | null;
  [field: string]: unknown;
}

export interface DayChecklist {
  list: ChecklistEntry[];
  /** The entries that the worker changed on this day. */
  changes: ChecklistEntry[];
  /** False for the centre's latest list of another day, which only says who is on it. */
  isOfDay: boolean;
}

export interface ChecklistRow {
  theData: string;
  /** The changed entries as plain JSON. */
  syncData: string | null;
  /** The day's key. */
  timeStamp: string;
  isSync: string;
  issue_type: string | null;
  issueMsg: string | null;
}

/** Makes whoever shows the day read it again. The slice belongs to the daily tracker. */
export const announceDayChange = () => appStore.dispatch({ type: 'onappload/dayRecordsChanged' });

/** The list that a row holds. */
export const listIn = ({ theData }: Pick<ChecklistRow, 'theData'>): ChecklistEntry[] => JSON.parse((theData && decrypt(theData)) || '[]');

const rowOf = async (statements: Statements, key: string): Promise<ChecklistRow | undefined> =>
  (await statements.all<ChecklistRow>('SELECT * FROM daily_checklist WHERE timeStamp = ?', [key]))[0];

async function write(
  statements: Statements,
  key: string,
  list: ChecklistEntry[],
  changes: ChecklistEntry[],
  waits: boolean,
): Promise<string> {
  const theData = seal(list);
  const values = [theData, JSON.stringify(changes), waits ? '0' : '1', key];
  await statements.run(
    (await rowOf(statements, key))
      ? 'UPDATE daily_checklist SET theData = ?, syncData = ?, isSync = ?, issue_type = NULL, issueMsg = NULL WHERE timeStamp = ?'
      : 'INSERT INTO daily_checklist (theData, syncData, isSync, timeStamp) VALUES (?, ?, ?, ?)',
    values,
  );
  return theData;
}

/** The day's row, or else the centre's latest list. */
async function heldRow(statements: Statements, key: string): Promise<ChecklistRow | undefined> {
  const [latest] = await statements.all<ChecklistRow>('SELECT * FROM daily_master_checklist');
  return (await rowOf(statements, key)) ?? latest;
}

const checklistIn = (row: ChecklistRow | undefined, key: string): DayChecklist | null =>
  row ? { list: listIn(row), changes: JSON.parse(row.syncData || '[]'), isOfDay: row.timeStamp === key } : null;

/** The day's list as the phone holds it, or else the centre's latest; null when it holds neither. */
export async function storedChecklist(date: string): Promise<DayChecklist | null> {
  const key = dayKey(date);
  return checklistIn(await dbase.transaction(statements => heldRow(statements, key)).catch(() => undefined), key);
}

/** What the day's last save sent. The list that follows it from the back end knows no changes any more. */
const submitted = sessionValue<{ day: string; changes: ChecklistEntry[] } | undefined>(undefined);

/** The changes of this day's earlier saves, which the next one sends along. */
export function submittedChanges(day: string): ChecklistEntry[] {
  const last = submitted.get();
  return last?.day === day ? last.changes : [];
}

/** Gives up a day's record, by its key, if it is still refused. */
export async function removeChecklist(key: string): Promise<void> {
  const { changes } = await dbase.transaction(({ run }) =>
    run(`DELETE FROM daily_checklist WHERE ${refusedRows('attendance')} AND timeStamp = ?`, [key]),
  );
  const last = submitted.get();
  if (changes > 0 && last && dayKey(last.day) === key) submitted.set(undefined);
}

/**
 * Stores the day's list as the worker leaves it; `change` gets what the phone holds by then. It waits to be sent as long as
 * she changed anything. Gives its sealed text, and what she changed.
 */
export async function storeChecklist(
  date: string,
  change: (held: DayChecklist | null) => Pick<DayChecklist, 'list' | 'changes'>,
): Promise<{ theData: string; changes: ChecklistEntry[] }> {
  const key = dayKey(date);
  const stored = await dbase.transaction(async statements => {
    const { list, changes } = change(checklistIn(await heldRow(statements, key), key));
    return { theData: await write(statements, key, list, changes, changes.length > 0), changes };
  });
  submitted.set({ day: date, changes: stored.changes });
  announceDayChange();
  return stored;
}

const question = questions();

/** The day's list as the last answer has left it. */
const answered = sessionValue('');

/**
 * Asks the back end for today's list. What the phone holds of the day stays while it waits or was turned down, and
 * also when it was changed or sent since the question went out: the answer may be older.
 */
async function refresh(options: { offline_mode?: 1 }, call: { lang?: string; inBackground: boolean }): Promise<void> {
  const isNews = question();
  const key = dayKey(today());
  const before = await dbase.transaction(statements => rowOf(statements, key));
  const answer = await postForCentre(Api.AWC_DETAILS, { ...options, date: today() }, call);
  if (!isNews()) return;
  const list: ChecklistEntry[] = Array.isArray(answer) ? answer : [];

  await dbase.transaction(async statements => {
    await statements.run('DELETE FROM daily_master_checklist');
    await statements.run('INSERT INTO daily_master_checklist (theData, timeStamp) VALUES (?, ?)', [seal(list), key]);
    const now = await rowOf(statements, key);
    const isOwed = now && ['0', '3'].includes(String(now.isSync));
    const isAsBefore = now?.theData === before?.theData && now?.isSync === before?.isSync;
    if (!isOwed && (isAsBefore || now?.theData === answered.get())) answered.set(await write(statements, key, list, [], false));
  });
  announceDayChange();
}

const whether = (work: Promise<void>): Promise<boolean> =>
  work.then(
    () => true,
    () => false,
  );

/** Refreshes today's list from the back end and tells whether it did. A failed refresh changes nothing. */
export const refreshChecklistAfterSave = (): Promise<boolean> => whether(refresh({ offline_mode: 1 }, { inBackground: true }));

/** The same at sign-in. */
export const refreshChecklistAtSignIn = (): Promise<boolean> => whether(refresh({}, { inBackground: true }));

/** The same for the tracker, in the worker's language. */
export const refreshChecklist = ({ inBackground = false } = {}): Promise<boolean> =>
  whether(refresh({}, { lang: currentLanguage(), inBackground }));
