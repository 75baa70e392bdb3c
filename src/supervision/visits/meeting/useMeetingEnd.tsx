import { useState } from 'react';
import { useTimeout } from '../../../ui/hooks';
import { fullName, PlannerPopUp } from '../../kit';
import { useMeeting } from '../../meetDetails';
import { useSending } from '../useSending';
import { endMeeting, ENDED } from './endMeeting';

/** Ends the meeting that is being held. */
export function useMeetingEnd(meetingId: string | number, onFailed?: () => void) {
  const who = fullName(useMeeting() ?? {});
  const send = () =>
    endMeeting(meetingId).catch(error => {
      onFailed?.();
      throw error;
    });
  const { overlays, ...end } = useSending(send, { about: who, success: ENDED });
  return {
    ...end,
    overlays: (
      <>
        {overlays}
        {end.isSent && !end.isDone && <LateAnswer />}
      </>
    ),
  };
}

/** Frees her from waiting. The end goes on, and its outcome is told when it comes. */
function LateAnswer() {
  const [isOpen, setOpen] = useState(false);
  useTimeout(() => setOpen(true), 10_000);
  return isOpen && <PlannerPopUp message="Request timed out. Please try again later." onClose={() => setOpen(false)} />;
}
