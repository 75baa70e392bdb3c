import { Api, holds, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { clubValues, type ClubEntry, type ClubValues } from './club';
import { meetingValues, type MeetingValues } from './meeting';

// The clubs' requests go out in English, and a refusal is told by its message alone. All reject with that.

const IN_ENGLISH = { lang: 'en' };

function dataIn<Data>({ error, data }: Awaited<ReturnType<typeof postSealed<Data>>>): Data | undefined {
  if (error) throw new Error(data.message || 'Something went wrong');
  return data.data;
}

/** The centre's clubs with their meetings. */
export const loadClubs = async (): Promise<ClubEntry[]> =>
  dataIn(await postSealed<ClubEntry[]>(Api.GET_CLUB_LISTING, { awc_id: sessionIds().awc_id }, IN_ENGLISH)) || [];

/** Registers a club with these values, or corrects the one that `club_id` names. */
export async function saveClub({ aww_facilitator: _, ...entered }: ClubValues, body: { awc_id: unknown; club_id?: number }): Promise<void> {
  const isStored = async () =>
    (await loadClubs()).some(
      ({ sakhi_club }) => [undefined, sakhi_club.club_number].includes(body.club_id) && holds(clubValues(sakhi_club, ''), entered),
    );
  dataIn(await postSave(body.club_id === undefined ? Api.SAKHI_CLUB_SAVE : Api.SAKHI_CLUB_UPDATE, body, isStored, IN_ENGLISH));
}

const inOrder = (values: MeetingValues) => ({ ...values, convergence_meetings: [...values.convergence_meetings].sort() });

/** Records a meeting with these values for the club that `body` names, or corrects today's. */
export async function saveMeeting(url: string, values: MeetingValues, body: { club_number?: number }): Promise<void> {
  const isStored = async () =>
    (await loadClubs())
      .filter(({ sakhi_club }) => holds(sakhi_club, { club_number: body.club_number }))
      .flatMap(({ sakhi_activity = [] }) => sakhi_activity)
      .some(meeting => holds(inOrder(meetingValues(meeting)), inOrder(values)));
  dataIn(await postSave(url, body, isStored, IN_ENGLISH));
}
