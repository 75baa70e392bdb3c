import { fullName } from '../../kit';
import { useMeeting } from '../../meetDetails';
import { useSending } from '../useSending';
import { endMeeting, ENDED } from './endMeeting';

/** Ends the meeting that is being held. */
export function useMeetingEnd(meetingId: string | number) {
  const who = fullName(useMeeting() ?? {});
  return useSending(() => endMeeting(meetingId, who), { about: who, success: ENDED });
}
