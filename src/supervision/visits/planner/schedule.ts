import { Api, lastCounts, nextCorrects, ONE_AT_MOST, SOMETHING_WRONG } from '../../../core/request';
import type { AssignedEntry } from '../../centres/entry';
import { scheduleChanged, userId } from '../../charge';
import { chargeValue } from '../../chargeValue';
import type { Meeting } from '../../meetDetails';
import { askAsOfficer, saveForSupervision } from '../../requests';

export const dayOfVisit = ({ meeting_date }: Meeting): string => String(meeting_date).split('T')[0];

/** The dots under each day: only one visit and more than one are told apart. */
export function dayMarks(visits: Meeting[]): Record<string, string[]> {
  const marks: Record<string, string[]> = {};
  for (const day of visits.map(dayOfVisit)) marks[day] = marks[day] ? ['red', 'green'] : ['red'];
  return marks;
}

/** The marks of the visits that were last loaded. */
export const plannedDays = chargeValue<Record<string, string[]>>({});

// Each of these rejects with the text of its failure.

/** Also leaves the marks for the screens that pick a day. */
export async function loadScheduledVisits(): Promise<Meeting[]> {
  const reply = await askAsOfficer<{ getScheduledVisitData?: Meeting[] }>(Api.SS_SECHEDULE_VISIT_CALENDAR_EVENT);
  const visits = listIn(reply?.getScheduledVisitData);
  plannedDays.set(dayMarks(visits));
  return visits;
}

export async function loadUnscheduled(): Promise<AssignedEntry[]> {
  const reply = await askAsOfficer<{ noVisitScheduledDuringMonth?: AssignedEntry[] }>(Api.SS_GET_ASSIGNED_UNSCHEDULED_WORKER);
  return listIn(reply?.noVisitScheduledDuringMonth);
}

/** A reply without its list must not pass for an empty one. */
function listIn<Row>(rows: Row[] | undefined): Row[] {
  if (!rows) throw new Error(SOMETHING_WRONG);
  return rows;
}

const findPlanned = async (day: string, isThisVisit: (visit: Meeting) => boolean) =>
  (await loadScheduledVisits()).find(visit => dayOfVisit(visit) === day && isThisVisit(visit));

const rescheduling = ({ meeting_id, zone_code, zone_id }: Partial<Meeting>, day: string) => ({
  url: Api.SS_RE_SCHEDULE_VISIT,
  payload: { new_meeting_date: day, meeting_id, zone_code, zone_id, user_id: userId() },
});

export async function scheduleVisit({ zone_code, zone_id }: AssignedEntry, day: string): Promise<void> {
  const visit = { user_id: userId(), zone_code, zone_id, meeting_date: day };
  const lookUp = () => findPlanned(day, planned => String(planned.zone_code) === String(zone_code));
  const way = nextCorrects(`visit of ${zone_code}`, (planned: Meeting) => rescheduling(planned, day), ONE_AT_MOST);
  await saveForSupervision(Api.SS_CREATE_SECHEDULE_VISIT, visit, lookUp, way);
  scheduleChanged();
}

export async function rescheduleVisit(visit: Partial<Meeting>, day: string): Promise<void> {
  const { url, payload } = rescheduling(visit, day);
  const lookUp = () => findPlanned(day, planned => planned.meeting_id === visit.meeting_id);
  await saveForSupervision(url, payload, lookUp, lastCounts(`day of meeting ${visit.meeting_id}`));
  scheduleChanged();
}
