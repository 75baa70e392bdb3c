import { Api, onceForAll, postSupervisionSave, SOMETHING_WRONG, type SupervisionReply } from '../../../core/request';
import { contextState } from '../../../core/store/contextStore';
import { scheduleChanged, userId } from '../../charge';
import { loadScheduledVisits } from '../planner/schedule';
import { visitsOf } from './visitStore';

export const ENDED = 'Meeting Has Ended Successfully';
const TRY_AGAIN = 'An error occurred. Please try again.';

/** The statuses whose message is meant for the supervisor; 899 is the phone's own for "no network". */
const TELLING = [403, 501, 899];

const refusalText = ({ isError, status, message }: SupervisionReply) =>
  (isError || TELLING.includes(status)) && message !== SOMETHING_WRONG ? message : TRY_AGAIN;

/** Whether the meeting's end has arrived, as the server knows even where the phone got no answer. */
export async function hasEnded(meetingId: string | number): Promise<boolean> {
  const meeting = (await loadScheduledVisits()).find(one => String(one.meeting_id) === String(meetingId));
  if (!meeting?.is_meeting_done) return false;
  scheduleChanged();
  return true;
}

/**
 * Sends all visits that are stored for the meeting, and leaves them stored. It ends once: with the same visits a further
 * press joins the first one, also when that has been answered. Rejects with the text for the dialog.
 */
export async function endMeeting(meetingId: string | number): Promise<void> {
  const visit_data = await visitsOf(meetingId);
  const body = { visit_id: meetingId, role: contextState().currentUserRole, visit_data, user_id: userId() };
  const reply = await postSupervisionSave(
    Api.save_visit_data,
    body,
    () => hasEnded(meetingId),
    onceForAll(`meeting ${meetingId}`, visit_data),
  );
  if (reply.failed) throw new Error(refusalText(reply));
  scheduleChanged();
}
