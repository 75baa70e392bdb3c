import { isOnline } from '../../core/store/appStore';
import { centreOfRecords } from '../../storage/centre';
import { announceDayChange } from '../../storage/day/checklist';
import {
  beneficiaryDailyActivity,
  loadOfflineActivityData,
  type Activity,
  type ActivityEntry,
} from '../../storage/day/dayRecords';
import { syncZovoradActivity } from '../../storage/sync/dayUploads';
import { getUnsyncDataCount } from '../../storage/sync/unsentRecords';

const entryOf = (id: number, name: string, isPerformed = false, isSave = false): ActivityEntry => ({
  id,
  name,
  activity_performed: isPerformed ? 1 : 0,
  activity_id: id,
  isSave,
});

/** What every centre does; they stand in where neither phone nor back end has the day's list. */
const DEFAULTS = [entryOf(1, 'Personal Hygiene'), entryOf(2, 'Pre- School Education')];

async function store(day: string, entries: ActivityEntry[], atLoading: boolean): Promise<boolean> {
  const text = await beneficiaryDailyActivity({
    awc_id: await centreOfRecords(),
    zovorad_type: 'activity',
    date: day,
    atLoading,
    awc_activity_tracking: entries,
  });
  announceDayChange();
  return text !== undefined;
}

export const isPerformed = ({ awc_activity_tracking }: Activity): boolean =>
  Number(awc_activity_tracking?.[0]?.activity_performed) === 1;

/** The day's activities as the phone holds them. */
export async function loadActivities(day: string): Promise<Activity[]> {
  const read = async () => loadOfflineActivityData(await centreOfRecords(), day);
  const held = await read();
  if (held?.length) return held;
  await store(day, DEFAULTS, true);
  return (await read()) ?? [];
}

/** Stores which activities took place, and sends them when there is a network. False when the phone is too full. */
export async function submitActivities(day: string, activities: Activity[], performed: Set<number>): Promise<boolean> {
  const entries = activities.map(({ id, name }) => entryOf(id, name, performed.has(id), true));
  if (!(await store(day, entries, false))) return false;
  void getUnsyncDataCount();
  if (isOnline()) void syncZovoradActivity();
  return true;
}
