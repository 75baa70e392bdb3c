import { Api, postSupervision, SOMETHING_WRONG, type SupervisionReply } from '../../../core/request';
import { contextState } from '../../../core/store/contextStore';
import { withLimit } from '../../../core/timing';
import { scheduleChanged, userId } from '../../charge';
import { visitsOf } from './visitStore';

const TRY_AGAIN = 'An error occurred. Please try again.';

/** The statuses whose message is meant for the supervisor; 899 is the phone's own for "no network". */
const TELLING = [403, 501, 899];

const refusalText = ({ isError, status, message }: SupervisionReply) =>
  (isError || TELLING.includes(status)) && message !== SOMETHING_WRONG ? message : TRY_AGAIN;

async function sendVisits(meetingId: string | number): Promise<SupervisionReply> {
  const visit_data = await visitsOf(meetingId);
  const role = contextState().currentUserRole;
  const reply = await postSupervision(Api.save_visit_data, { visit_id: meetingId, role, visit_data, user_id: userId() });
  // Also when nobody waits for it any more.
  if (!reply.failed) scheduleChanged();
  return reply;
}

/** Sends all visits that are stored for the meeting, and leaves them stored. Rejects with the text for the dialog. */
export async function endMeeting(meetingId: string | number): Promise<void> {
  const reply = await withLimit(sendVisits(meetingId), 10_000).catch(() => Promise.reject(new Error(TRY_AGAIN)));
  if (!reply) throw new Error('Request timed out. Please try again later.');
  if (reply.failed) throw new Error(refusalText(reply));
}
