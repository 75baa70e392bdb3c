import dayjs from 'dayjs';
import type { DistributionType } from '../../storage/cache/distributionQueue';
import type { FaceLog } from '../../storage/faceLog';
import { dayOfKey } from '../../storage/day/days';
import { keptRefusalText } from '../../storage/registrations/uploads';
import type { RemovableKind } from '../../storage/sync/cleanUp';
import type { UnsyncedRecordLists } from '../../storage/sync/unsentRecords';

/** A record that the back end hasn't got, as the screen lists it. */
export interface PendingRecord {
  kind: RemovableKind | 'Benef';
  /** Each part is translated by itself. */
  title: string[];
  /** "DD/MM/YYYY" */
  date: string;
  state: 'waiting' | 'refused' | 'sent';
  /** What the back end said, or how often it was tried. */
  message: string | null;
  /** The stored row: its time stamp or day, and its id where the table has one; of rations, their category. */
  stamp: string | number;
  id?: number | DistributionType;
}

const CATEGORY_LABELS: Record<string, string> = {
  pregnant_woman: 'Pregnant Women',
  lactating_mother: 'Lactating Mothers',
  children_0m_6m: 'Children (0 - 6 Months)',
  children_6m_3y: 'Children (6 Mon - 3 Years)',
  children_3y_6y: 'Children (3 - 6 Years)',
  adolescent_girl: 'Adolescent Girls',
  orphan: 'Orphan',
};

const shownDate = (date: dayjs.Dayjs) => date.format('DD/MM/YYYY');
const ofDay = (day: string) => ({ stamp: day, date: shownDate(dayjs(day)) });
const ofKey = (key: string | number) => ({ ...ofDay(dayOfKey(key)), stamp: key });
const ofSecond = (second: string | number) => ({ stamp: second, date: shownDate(dayjs.unix(Number(second))) });

/** Flags come back as numbers from some columns and as texts from others. */
const stateOf = (flag: string | number) => (String(flag) === '3' ? 'refused' : 'waiting');

/** Days, rations, photos and registrations, kind by kind. Before the first count there are none. */
export function generalRecords(groups: UnsyncedRecordLists | []): PendingRecord[] {
  if (groups.length === 0) return [];
  const [{ current: common }, { current: days }, { current: checklists }, { current: registrations }] = groups;

  return [
    ...days.activity.flatMap(({ data, date, sync_status, issueMsg: message }): PendingRecord[] => {
      const count = JSON.parse(data || '[]').length;
      if (count === 0) return [];
      return [{ kind: 'Activity', title: ['Activity', `${count}`], ...ofDay(date), state: stateOf(sync_status), message }];
    }),
    ...days.open_close.map(({ date, sync_status, issueMsg: message }): PendingRecord => {
      return { kind: 'AWCStatus', title: ['AWC Status'], ...ofDay(date), state: stateOf(sync_status), message };
    }),
    ...checklists.attendance_ms.map(({ timeStamp, isSync, issueMsg: message }): PendingRecord => {
      const title = ['Attendance/Morning Snacks'];
      return { kind: 'Attendance/Morning', title, ...ofKey(timeStamp), state: stateOf(isSync), message };
    }),
    ...common.thr_hcm.map(({ timeStamp, beneficiary_type, syncAction, issueMsg: message }): PendingRecord => {
      const title = ['THR/HCM', CATEGORY_LABELS[beneficiary_type] ?? ''];
      return { kind: 'THR/HCM', title, ...ofKey(timeStamp), state: stateOf(syncAction), message, id: beneficiary_type };
    }),
    ...common.awc_pic.map(({ id, timeStamp, syncAction, issueMsg: message }): PendingRecord => {
      return { kind: 'AWCPhoto', title: ['AWC Photo'], ...ofSecond(timeStamp), state: stateOf(syncAction), message, id };
    }),
    ...(registrations.beneficiary ?? []).map(({ id, theData, timeStamp, syncAction, issueMsg }): PendingRecord => {
      const title = ['Beneficiary', JSON.parse(theData).name ?? ''];
      const date = timeStamp.split(' ')[0].replaceAll('-', '/');
      const message = keptRefusalText(issueMsg);
      return { kind: 'Benef', title, date, stamp: timeStamp, state: stateOf(syncAction), message, id };
    }),
  ];
}

/** Face matches that were made offline. Sent ones stay on the phone, and on the list, for another day. */
export const faceMatchRecords = (logs: FaceLog[]): PendingRecord[] =>
  logs.map(({ benefName, unq_id, isSync, issueMsg: message }) => ({
    kind: 'Benef',
    title: ['Beneficiary', benefName],
    ...ofSecond(unq_id),
    state: isSync === '1' ? 'sent' : 'waiting',
    message,
  }));
