import { useState } from 'react';
import { useSubmit, type SubmitOptions } from '../../ui/hooks';
import { PlannerPopUp } from '../kit';

/** A save that tells its failure in the message dialog. The screen draws `overlays`. */
export function useSending(send: () => Promise<unknown>, options: SubmitOptions) {
  const [fault, setFault] = useState<string>();
  const { submit, isDone, isSent } = useSubmit(send, { ...options, onFault: setFault });
  const overlays = fault !== undefined && <PlannerPopUp message={fault} onClose={() => setFault(undefined)} />;
  return { submit, isDone, isSent, overlays };
}
