import { refuse, type Call } from '../area';
import type { Meeting } from '../data/meetings';
import { assignedTo } from '../supervision/charge';
import { meetingsWith } from '../supervision/meetings';

/** One of the caller's meetings in the charge that she works in; any other is refused. */
export function ownMeeting(call: Call, id: unknown): Meeting {
  const meeting = meetingsWith(call, assignedTo(call)).find(one => one.id === Number(id));
  if (!meeting) throw refuse(403, 'This meeting is not yours.');
  return meeting;
}
