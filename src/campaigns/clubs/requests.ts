import { Api, correctInTurn, errorOf, holds, nextCorrects, postSave, postSealed, SOMETHING_WRONG } from '../../core/request';
import type { UserSession } from '../../core/session';
import { sessionIds } from '../../core/sessionIds';
import { today } from '../../storage/day/days';
import { overNewest } from '../../ui/forms';
import { clubValues, creationBody, updateBody, type ClubEntry, type ClubRecord, type ClubValues } from './club';
import { meetingBody, meetingValues, type MeetingRecord, type MeetingValues } from './meeting';

// The clubs' requests go out in English, and a refusal is told by its message alone. All reject with that.

const IN_ENGLISH = { lang: 'en' };

function dataIn<Data>(reply: Awaited<ReturnType<typeof postSealed<Data>>>): Data | undefined {
  if (reply.error) throw errorOf(reply, reply.data.message || SOMETHING_WRONG);
  return reply.data.data;
}

/** The centre's clubs with their meetings. */
export const loadClubs = async (): Promise<ClubEntry[]> =>
  dataIn(await postSealed<ClubEntry[]>(Api.GET_CLUB_LISTING, { awc_id: sessionIds().awc_id }, IN_ENGLISH)) || [];

const enteredIn = ({ aww_facilitator: _, ...entered }: ClubValues) => entered;

async function findClub(values: ClubValues, club_number?: number): Promise<ClubRecord | undefined> {
  const clubs = (await loadClubs()).map(({ sakhi_club }) => sakhi_club);
  return clubs.find(club => [undefined, club.club_number].includes(club_number) && holds(clubValues(club, ''), enteredIn(values)));
}

const correctionOf = (club: ClubRecord, values: ClubValues, session: UserSession) => ({
  url: Api.SAKHI_CLUB_UPDATE,
  payload: updateBody({ ...clubValues(club, ''), ...enteredIn(values) }, club.club_number, session),
});

/** The server numbers a centre's first club. */
export async function registerClub(values: ClubValues, club_number: number | undefined, session: UserSession, openedAt: number) {
  const body = creationBody(values, club_number, session, new Date());
  const reply = await postSave(Api.SAKHI_CLUB_SAVE, body, () => findClub(values, club_number), {
    ...IN_ENGLISH,
    ...nextCorrects(`club ${club_number}`, (club: ClubRecord) => correctionOf(club, values, session), openedAt),
  });
  dataIn(reply);
}

/** As the club is now: its list may still show it as it was before the last correction. */
const newestClub = async (club_number: number | undefined): Promise<ClubEntry | undefined> =>
  (await loadClubs()).find(({ sakhi_club }) => holds(sakhi_club, { club_number }));

/** Corrects the club as it is now. */
export const correctClub = (club: ClubRecord, entered: ClubValues, session: UserSession): Promise<void> =>
  correctInTurn(
    `club ${club.club_number}`,
    () => newestClub(club.club_number),
    async found => {
      const newest = found?.sakhi_club ?? club;
      const values = overNewest([], entered, [clubValues(club, '')], clubValues(newest, ''));
      if (!values) return;
      const { url, payload } = correctionOf(newest, values, session);
      dataIn(await postSave(url, payload, () => findClub(values, club.club_number), IN_ENGLISH));
    },
  );

const inOrder = (values: MeetingValues) => ({ ...values, convergence_meetings: [...values.convergence_meetings].sort() });

async function findMeeting(values: MeetingValues, club_number?: number): Promise<MeetingRecord | undefined> {
  const clubs = (await loadClubs()).filter(({ sakhi_club }) => holds(sakhi_club, { club_number }));
  const meetings = clubs.flatMap(({ sakhi_activity = [] }) => sakhi_activity);
  return meetings.find(meeting => holds(inOrder(meetingValues(meeting)), inOrder(values)));
}

const meetingCorrection = (values: MeetingValues, club_number: number | undefined, session: UserSession) => ({
  url: Api.SAKHI_ACTIVITY_UPDATE,
  payload: meetingBody(values, club_number, session, true),
});

/** Names them where one of them is being saved. */
export const meetingsOf = (club_number: number | undefined) => `meetings ${club_number}`;

interface Prepared {
  /** With the key of its photo. */
  entered: MeetingValues;
  session: UserSession;
}

export async function recordMeeting(
  { entered: values, session }: Prepared,
  club_number: number | undefined,
  { formId, openedAt }: { formId: string; openedAt: number },
): Promise<void> {
  const body = meetingBody(values, club_number, session, false);
  const over = ({ activity_date }: MeetingRecord) =>
    activity_date === today() ? meetingCorrection(values, club_number, session) : undefined;
  const reply = await postSave(Api.SAKHI_ACTIVITY_SAVE, body, () => findMeeting(values, club_number), {
    ...IN_ENGLISH,
    ...nextCorrects(formId, over, openedAt),
  });
  dataIn(reply);
}

/**
 * Corrects the meeting as it is now. Only today's can be. It has its turn from the press on, though a later one's photo may arrive
 * before its own does.
 */
export function correctMeeting(meeting: MeetingRecord, club_number: number | undefined, prepared: Promise<Prepared>): Promise<void> {
  // What has failed is told when its turn has come.
  prepared.catch(() => undefined);
  return correctInTurn(
    meetingsOf(club_number),
    () => prepared.then(() => newestClub(club_number)),
    async club => {
      const { entered, session } = await prepared;
      const newest = club?.sakhi_activity?.find(({ id }) => id === meeting.id) ?? meeting;
      const values = overNewest([], entered, [meetingValues(meeting)], meetingValues(newest));
      if (!values) return;
      const { url, payload } = meetingCorrection(values, club_number, session);
      dataIn(await postSave(url, payload, () => findMeeting(values, club_number), IN_ENGLISH));
    },
  );
}
