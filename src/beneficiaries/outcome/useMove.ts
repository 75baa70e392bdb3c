import { useEffect, useRef, useState } from 'react';
import { asText } from '../../core/forms/checks';
import { appStore } from '../../core/store/appStore';
import { showError } from '../../core/toast';
import { CHECK_FAULTS, clearChildrenDetails, registrationDraft, runChecks, startTransaction } from '../../registration';
import type { Refusal, RegistrationDraft } from '../../registration';
import type { ListRecord } from '../../storage/cache/lists';
import { useSubmit } from '../../ui/hooks';
import { allowanceOf, hasAadhaar } from './move';

type Page =
  | { type: 'count' }
  | { type: 'searching' }
  | { type: 'refused'; refusal: Refusal }
  | { type: 'delivery'; places: number; transaction_id: string };

/** Neither before nor after a move may children or a draft lie about: they would go onto somebody else. */
function forgetEntries(): void {
  appStore.dispatch(clearChildrenDetails());
  // A draft that can't be removed now is tried again before the next one is written.
  registrationDraft.remove().catch(() => undefined);
}

/** From the number of children, through a new transaction and the checks of her numbers, to the page that follows. */
export function useMove(mother: ListRecord) {
  const [page, setPage] = useState<Page>({ type: 'count' });
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    forgetEntries();
    return () => {
      isOpen.current = false;
      forgetEntries();
    };
  }, []);

  const check = async (chosen: number) => {
    setPage({ type: 'searching' });
    const beneficiary_type = mother.beneficiary_type || 'pregnant_woman';
    const transaction_id = await startTransaction(beneficiary_type);
    const numbers = { mobile_number: asText(mother.mobile), aadhaar_number: asText(mother.aadhar_number) };
    const checked = await runChecks({ beneficiary_type, transaction_id, ...numbers, non_aadhaar: !hasAadhaar(mother) });
    if (!isOpen.current) return;

    const allowance = allowanceOf(checked, chosen);
    if ('refusal' in allowance) return setPage({ type: 'refused', ...allowance });
    const draft = { ...(checked.type === 'answered' && checked.results), ...mother } as RegistrationDraft;
    // Both take their turn now, so that the removal at closing can't come between them and leave her draft behind.
    await Promise.all([registrationDraft.remove(), registrationDraft.merge(draft)]);
    setPage({ type: 'delivery', transaction_id, ...allowance });
  };
  const onFault = (fault: string) => {
    showError(fault);
    setPage({ type: 'refused', refusal: CHECK_FAULTS.other });
  };

  return { page, proceed: useSubmit(check, { savesNothing: true, reopens: 'atOnce', onFault }).submit };
}
