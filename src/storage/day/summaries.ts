import { decrypt } from '../../core/config';
import { dbase } from '../mainDatabase';
import { listIn, type ChecklistEntry } from './checklist';
import { asOpenValue, toActivities, type Activity, type ActivityEntry } from './dayRecords';
import { dayKey, today } from './days';

interface Share {
  total: number;
  /** A text with two decimals, or the number 0 when there is nobody to count. */
  percentage: string | 0;
}

interface AmhSummary {
  isSet: true;
  /** The centre's beneficiaries on the day's list. */
  totalData: number;
  attendance: Share;
  /** The hot cooked meal. */
  hcm: Share;
  /** The morning snack, counted among those who accept supplementary nutrition. Percentages are whole numbers. */
  ms: { total: number; percentage: number; filteredMStotal: number; filteredMSpercentage: number };
  message?: string;
}

interface ReadFailed {
  isSet: false;
  message: string;
  error?: unknown;
}

interface ActivitySummary {
  isSet: true;
  /** How many of the activities took place. */
  activityCount: number;
  activityTotal: number;
  activityDataFromState: ActivityEntry[];
  activityDataScreen: Activity[];
}

const failed = (error: unknown): ReadFailed => ({ isSet: false, message: 'Error', error });

/** What the centre's beneficiaries received; `list` is null while the day has none. */
export function summaryOfChecklist(list: ChecklistEntry[] | null): AmhSummary {
  if (!list?.length) {
    return {
      isSet: true,
      totalData: 0,
      attendance: { total: 0, percentage: 0 },
      hcm: { total: 0, percentage: 0 },
      ms: { total: 0, percentage: 0, filteredMStotal: 0, filteredMSpercentage: 0 },
      message: list ? 'No AMH data found' : 'awaiting data from master list',
    };
  }

  const received = (letter: string) => (entry: ChecklistEntry) => Boolean(entry.amh_flag?.includes(letter));
  const share = (letter: string): Share => {
    const total = list.filter(received(letter)).length;
    return { total, percentage: ((total / list.length) * 100).toFixed(2) };
  };
  const accepting = list.filter(entry => Number(entry.accept_nutrition) === 1);
  const snacks = accepting.filter(received('M')).length;
  const snackShare = snacks === 0 ? 0 : Math.trunc(Number(((snacks / accepting.length) * 100).toFixed(2)));
  return {
    isSet: true,
    totalData: list.length,
    attendance: share('A'),
    hcm: share('H'),
    ms: {
      total: snacks,
      percentage: snackShare,
      filteredMStotal: accepting.length,
      filteredMSpercentage: snackShare,
    },
  };
}

async function firstOfToday(kind: 'activity' | 'opened_zovorad'): Promise<string | null> {
  const [row] = await dbase.statement(statements =>
    statements.all<{ data: string }>('SELECT data FROM vl_awc_beneficiary WHERE zovorad_type = ? AND date = ?', [kind, today()]),
  );
  return row ? decrypt(row.data) : null;
}

/** Today's attendance, morning snacks and hot meals. Never rejects. */
export async function receivedToday(): Promise<AmhSummary | ReadFailed> {
  try {
    const [row] = await dbase.statement(statements =>
      statements.all<{ theData: string }>('SELECT theData FROM daily_checklist WHERE timeStamp = ?', [dayKey(today())]),
    );
    return summaryOfChecklist(row ? listIn(row) : null);
  } catch (error) {
    return failed(error);
  }
}

/** Today's activities. Never rejects. */
export async function activitiesToday(): Promise<ActivitySummary | ReadFailed> {
  try {
    const text = await firstOfToday('activity');
    if (text === null) return { isSet: false, message: 'No data found' };
    const entries: ActivityEntry[] = JSON.parse(text);
    if (entries.length === 0) return { isSet: false, message: 'activity data not found!' };
    return {
      isSet: true,
      activityCount: entries.filter(entry => Number(entry.activity_performed) === 1).length,
      activityTotal: entries.length,
      activityDataFromState: entries,
      activityDataScreen: toActivities(entries),
    };
  } catch (error) {
    return failed(error);
  }
}

/** Whether the centre opened today; `openClose` is null while nobody has said. Never rejects. */
export async function openStateToday(): Promise<{ isSet: true; openClose: 1 | 0 | null } | ReadFailed> {
  try {
    const text = await firstOfToday('opened_zovorad');
    return { isSet: true, openClose: text === null ? null : asOpenValue(text) === 1 ? 1 : 0 };
  } catch (error) {
    return failed(error);
  }
}
