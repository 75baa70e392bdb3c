import { useState } from 'react';
import { useSubmit } from '../../ui/hooks';
import { PlannerPopUp, ProgressBarModal } from '../kit';

/** A request that blocks its screen and tells a failure in the message dialog. The screen draws `overlays`. */
export function useSending(send: () => Promise<unknown>) {
  const [fault, setFault] = useState<string>();
  const { submit, isSending, isDone } = useSubmit(send, { onFault: setFault });
  const overlays = (
    <>
      <ProgressBarModal visible={isSending} />
      {fault !== undefined && <PlannerPopUp message={fault} onClose={() => setFault(undefined)} />}
    </>
  );
  return { submit, isDone, overlays };
}
