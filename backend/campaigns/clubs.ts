/*
 * Keeps the mothers' clubs and their meetings in memory and answers requests to list, add and
 * change them. Requests reach a club through `clubsOfCaller`, which checks the centre first; those
 * that name one go on through `namedClub`. A sent meeting passes `checkedMeeting` before it is
 * stored. Lookups hand out the stored objects themselves, so assigning to one changes the store.
 */
import { checkCentre } from '../access';
import { refuse, type Call } from '../area';
import { counter, remembered } from '../memory';
import { checkPhoto, stamp } from './checks';
import { sampleClub, sampleMeetings } from './samples';

interface Club {
  awc_id: number;
  club_number: number;
  date_of_formation: string;
  [field: string]: unknown;
}

interface Meeting {
  id: number;
  awc_id: number;
  club_number: number;
  activity_date: string;
  [field: string]: unknown;
}

const clubs = remembered((): Club[] => [sampleClub()]);
const meetings = remembered((): Meeting[] => sampleMeetings());
const newMeetingId = counter(101);

const CONVERGENCE = { ASHA: 'ASHA/ANM', PRI: 'PRIs', SHG: 'SHGs', ANY: 'Any Other Peer Led Session' };

function clubsOfCaller(call: Call): Club[] {
  checkCentre(call);
  return clubs()
    .filter(club => club.awc_id === call.user.awcId)
    .sort((one, other) => one.club_number - other.club_number);
}

function namedClub(call: Call, number: unknown): Club {
  const club = clubsOfCaller(call).find(({ club_number }) => club_number === Number(number));
  if (!club) throw refuse(404, 'This club was not found.');
  return club;
}

const meetingsOf = (club: Club) =>
  meetings()
    .filter(({ awc_id, club_number }) => awc_id === club.awc_id && club_number === club.club_number)
    .sort((one, other) => one.activity_date.localeCompare(other.activity_date));

export const listClubs = (call: Call) => clubsOfCaller(call).map(club => ({ sakhi_club: club, sakhi_activity: meetingsOf(club) }));

export function saveClub(call: Call): void {
  const taken = clubsOfCaller(call).map(club => club.club_number);
  // With clubs 1 and 3 the next is 4; the 0 gives a centre without clubs the number 1.
  const club_number = Number(call.body.club_number ?? Math.max(0, ...taken) + 1);
  if (taken.includes(club_number)) throw refuse(409, 'A club with this number exists already.');
  clubs().push({ ...call.body, awc_id: call.user.awcId, club_number });
}

export function updateClub(call: Call): void {
  const { club_id, ...fields } = call.body;
  const club = namedClub(call, club_id);
  // The centre and number come after the sent fields, so a request can't part the club from its
  // meetings, which are found by both.
  Object.assign(club, fields, { awc_id: club.awc_id, club_number: club.club_number }, stamp(call));
}

/** What is stored of a meeting that was sent; `known` is the one that it corrects. */
function checkedMeeting(call: Call, club: Club, known?: Meeting) {
  const { convergence_meetings = [], ...fields } = call.body;
  const day = `${fields.activity_date}`;
  // Days compare as text, both ends included. A missing activity date becomes 'undefined', which
  // sorts after today, and a club without a formation date fails the first half, so both are
  // refused.
  if (!(day >= club.date_of_formation && day <= call.now.format('YYYY-MM-DD'))) {
    throw refuse(422, "A meeting lies between the club's formation and today.");
  }
  // The meeting under correction is left out, by identity, so that it may keep its own day.
  if (meetingsOf(club).some(other => other !== known && other.activity_date === day)) {
    throw refuse(409, 'The club has a meeting on this day already.');
  }
  checkPhoto(call, 'group_photo_path');

  // All four flags are written, so a correction also takes back an earlier 'Yes': ['PRIs'] gives
  // PRI 'Yes' and the others 'No'.
  const flags = Object.entries(CONVERGENCE).map(([flag, option]) => [
    `convergence_meetings_${flag}`,
    convergence_meetings.includes(option) ? 'Yes' : 'No',
  ]);
  const { awc_id, club_number } = club;
  return { ...fields, ...Object.fromEntries(flags), awc_id, club_number, activity_name: 'maa_sakhi_club' };
}

export function saveMeeting(call: Call): void {
  // The check runs before the id is drawn, so a refused meeting uses none up.
  meetings().push({ ...checkedMeeting(call, namedClub(call, call.body.club_number)), id: newMeetingId() });
}

/** The request doesn't name its meeting: only today's can be corrected. */
export function updateMeeting(call: Call): void {
  const club = namedClub(call, call.body.club_number);
  // The sent `activity_date` is the new day, not the key: a meeting moved to yesterday is no
  // longer found here.
  const meeting = meetingsOf(club).find(({ activity_date }) => activity_date === call.now.format('YYYY-MM-DD'));
  if (!meeting) throw refuse(404, 'The club has no meeting today.');
  Object.assign(meeting, checkedMeeting(call, club, meeting), { id: meeting.id }, stamp(call));
}
