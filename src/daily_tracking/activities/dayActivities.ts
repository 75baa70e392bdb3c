import { currentLanguage } from '../../core/i18n';
import { isOnline } from '../../core/network';
import { centreOfRecords } from '../../storage/centre';
import { renewActivities } from '../../storage/day/activities';
import { announceDayChange } from '../../storage/day/checklist';
import { storedActivities, storeDayRecord, toActivities, type Activity, type ActivityEntry } from '../../storage/day/dayRecords';
import { syncActivities } from '../../storage/sync/dayUploads';
import { countUnsent } from '../../storage/sync/unsentRecords';

const entryOf = (id: number, name: string, isPerformed = false, isSave = false): ActivityEntry => ({
  id,
  name,
  activity_performed: isPerformed ? 1 : 0,
  activity_id: id,
  isSave,
});

/** What every centre does; they stand in where neither phone nor back end has the day's list. They are never stored as its list. */
const BUILT_IN = toActivities([entryOf(1, 'Personal Hygiene'), entryOf(2, 'Pre- School Education')]);

export const isPerformed = ({ awc_activity_tracking }: Activity): boolean => Number(awc_activity_tracking?.[0]?.activity_performed) === 1;

/** The day's activities as the phone holds them, or else the back end. */
export async function loadActivities(day: string): Promise<Activity[]> {
  const held = async () => (await storedActivities(await centreOfRecords(), day)) ?? [];
  const known = await held();
  if (known.length > 0) return known;
  // The tracker may have asked already, but its questions stand in the line behind the morning's lists.
  if (isOnline()) await renewActivities(currentLanguage(), { inBackground: false });
  const fetched = await held();
  return fetched.length > 0 ? fetched : BUILT_IN;
}

/** Stores which activities took place, and sends them when there is a network. False when the phone is too full. */
export async function submitActivities(day: string, activities: Activity[], performed: Set<number>): Promise<boolean> {
  const text = await storeDayRecord({
    awc_id: await centreOfRecords(),
    zovorad_type: 'activity',
    date: day,
    atLoading: false,
    awc_activity_tracking: activities.map(({ id, name }) => entryOf(id, name, performed.has(id), true)),
  });
  announceDayChange();
  if (text === undefined) return false;
  void countUnsent();
  if (isOnline()) void syncActivities();
  return true;
}
