/*
 * Lists, creates and moves the caller's meetings with the centres in her charge. Dates are kept as
 * YYYY-MM-DD text, so comparing strings orders them and the first seven characters give the month.
 * Creating and moving both go through the same check of the day, which allows one meeting for each
 * caller, zone and month.
 */
import dayjs from 'dayjs';
import { area, refuse, type Call } from '../area';
import { meetings, newMeetingId, type Meeting } from '../data/meetings';
import { assignedTo, entryFields } from '../supervision/charge';
import { isHeld, meetingRow, meetingsWith } from '../supervision/meetings';
import { ownMeeting } from './ownMeeting';

const monthOf = (date: string) => date.slice(0, 7);

/** A day that is still to come, in a month without another visit of the caller to that zone. */
function freeDay({ user, now }: Call, zoneId: number, day: unknown, moved?: Meeting): string {
  // dayjs rolls a day that doesn't exist into the next month: '2026-09-31' comes back as
  // '2026-10-01', differs from what was sent and is refused.
  if (typeof day !== 'string' || dayjs(day).format('YYYY-MM-DD') !== day) throw refuse(422, 'The date is not valid.');
  if (day < now.format('YYYY-MM-DD')) throw refuse(422, 'A visit cannot be scheduled for a day that has passed.');
  // The meeting being moved is left out, or it would block its own move from the 20th to the 22nd
  // of a month.
  const isTaken = meetings().some(
    one => one !== moved && one.user_id === user.id && one.zone_id === zoneId && monthOf(one.date) === monthOf(day),
  );
  if (isTaken) throw refuse(409, 'A visit to this centre is already scheduled in that month.');
  return day;
}

export const scheduleRoutes = area({
  /** From this month on. */
  SS_SECHEDULE_VISIT_CALENDAR_EVENT: call => {
    const assigned = assignedTo(call);
    // A longer text sorts after its own beginning, so '2026-07-01' is above '2026-07' and the
    // whole current month is shown, past days included.
    const shown = meetingsWith(call, assigned).filter(({ date }) => date >= call.now.format('YYYY-MM'));
    return { getScheduledVisitData: shown.map(meeting => meetingRow(meeting, assigned)) };
  },

  SS_GET_ASSIGNED_UNSCHEDULED_WORKER: call => {
    const month = call.now.format('YYYY-MM');
    const open = assignedTo(call).filter(one => !meetingsWith(call, [one]).some(({ date }) => monthOf(date) === month));
    return { noVisitScheduledDuringMonth: open.map(entryFields) };
  },

  SS_CREATE_SECHEDULE_VISIT: call => {
    const { body, user } = call;
    const zone = assignedTo(call).find(({ zone_id }) => zone_id === Number(body.zone_id));
    if (!zone) throw refuse(403, 'This centre is not in your charge.');
    if (!zone.person) throw refuse(422, 'This centre is vacant.');
    // `zone_code` is compared with the id of the person now at the centre, so a request that names
    // another worker is refused.
    if (zone.person.id !== Number(body.zone_code)) throw refuse(403, 'This worker is not in your charge.');
    const date = freeDay(call, zone.zone_id, body.meeting_date);
    const id = newMeetingId();
    meetings().push({ id, user_id: user.id, zone_id: zone.zone_id, date, state: 'planned', observations: [] });
    return { meeting_id: id };
  },

  SS_RE_SCHEDULE_VISIT: call => {
    const meeting = ownMeeting(call, call.body.meeting_id);
    if (isHeld(meeting)) throw refuse(409, 'This meeting has been held already.');
    // freeDay throws before the assignment, so a refused day leaves the old date standing.
    meeting.date = freeDay(call, meeting.zone_id, call.body.new_meeting_date, meeting);
  },
});
