import { translate } from '../../../core/i18n';
import { Api, postSupervisionSave, SOMETHING_WRONG, type SupervisionReply } from '../../../core/request';
import { contextState } from '../../../core/store/contextStore';
import { withLimit } from '../../../core/timing';
import { showToast } from '../../../core/toast';
import { scheduleChanged, userId } from '../../charge';
import { visitsOf } from './visitStore';

export const ENDED = 'Meeting Has Ended Successfully';
const TRY_AGAIN = 'An error occurred. Please try again.';

/** The statuses whose message is meant for the supervisor; 899 is the phone's own for "no network". */
const TELLING = [403, 501, 899];

const refusalText = ({ isError, status, message }: SupervisionReply) =>
  (isError || TELLING.includes(status)) && message !== SOMETHING_WRONG ? message : TRY_AGAIN;

/** A meeting ends once: with the same visits a further press joins the first one, also when that has been answered. */
async function sendVisits(meetingId: string | number): Promise<SupervisionReply> {
  const visit_data = await visitsOf(meetingId);
  const body = { visit_id: meetingId, role: contextState().currentUserRole, visit_data, user_id: userId() };
  const reply = await postSupervisionSave(Api.save_visit_data, body, undefined, { record: `meeting ${meetingId}`, enteredSince: 0 });
  if (!reply.failed) scheduleChanged();
  return reply;
}

/** Sends all visits that are stored for the meeting, and leaves them stored. Rejects with the text for the dialog. */
export async function endMeeting(meetingId: string | number, who: string): Promise<void> {
  const sending = sendVisits(meetingId);
  const reply = await withLimit(sending, 10_000).catch(() => Promise.reject(new Error(TRY_AGAIN)));
  if (reply?.failed) throw new Error(refusalText(reply));
  if (reply) return;
  void sending.then(late => {
    if (!late.failed) showToast({ type: 'success', text: `${who}: ${translate(ENDED)}` });
  });
  throw new Error('Request timed out. Please try again later.');
}
