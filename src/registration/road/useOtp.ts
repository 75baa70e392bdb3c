import { useEffect, useState } from 'react';
import { restartCountdown, stopCountdown } from '../../core/otpCountdown';
import { dataOf, eachFormAdds, errorText, isOutage, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { isCompletePin, type PinValue } from '../../ui/fields';
import { useOpenedAt, useSubmit, useTimeout } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import type { Road } from './roads';

/** Whose number is to be proved, and for what. */
export interface OtpValues {
  mobile_number?: string;
  transaction_id?: string;
  beneficiary_type?: string;
  /** Only where the beneficiary is registered already. */
  beneficiary_id?: number | string;
}

const STRIP_MS = 7000;

/** Sending and verifying one number's OTP. The countdown runs from the opening on, whatever is sent. */
export function useOtp({ api }: Road, values: OtpValues, onVerified: () => void) {
  const { mobile_number, transaction_id, beneficiary_type, beneficiary_id = '' } = values;
  const isShown = useScreenShown();
  const [isSent, setSent] = useState(false);
  const [digits, setDigits] = useState<PinValue>([]);
  const [needsOtherDigits, setNeedsOtherDigits] = useState(false);
  const [saysIncorrect, setSaysIncorrect] = useState(false);
  const openedAt = useOpenedAt();

  useEffect(restartCountdown, []);
  useEffect(() => {
    if (!isShown) return;
    return () => {
      stopCountdown();
      setDigits([]);
      setSaysIncorrect(false);
    };
  }, [isShown]);
  useTimeout(() => setSaysIncorrect(false), STRIP_MS, saysIncorrect);

  const sending = useSubmit(
    async () => {
      setSaysIncorrect(false);
      dataOf(await postSealed(api.sendOtp, { mobile_number, beneficiary_id, transaction_id }));
      setSent(true);
    },
    { savesNothing: true, holdsNothing: true, reopens: 'atOnce' },
  );

  const verifying = useSubmit(
    async () => {
      const { awc_id, aww_id } = sessionIds();
      const body = {
        mobile: mobile_number,
        otp: digits.join(''),
        mobile_number,
        awc_id,
        aww_id: aww_id ?? '',
        transaction_id: transaction_id ?? '',
        beneficiary_type,
        beneficiary_id,
        old_mobile: '',
      };
      // An OTP is good once.
      const reply = await postSave(api.verifyOtp, body, undefined, eachFormAdds(openedAt));
      if (!reply.error) return true;
      // Nobody has judged these digits.
      if (isOutage(reply)) throw new Error(errorText(reply));

      const hasErrors = Object.keys(reply.errors ?? {}).length > 0;
      if (hasErrors) showError(errorText(reply));
      setSaysIncorrect(true);
      setNeedsOtherDigits(hasErrors || reply.data.message !== 'Invalid OTP.');
      return false;
    },
    { savesNothing: true, after: onVerified },
  );

  return {
    isSent,
    digits,
    saysIncorrect,
    isSending: sending.isSending,
    isVerifying: verifying.isSending,
    canVerify: isCompletePin(digits) && !needsOtherDigits,
    send: sending.submit,
    verify: verifying.submit,
    enter(next: PinValue) {
      setDigits(next);
      setNeedsOtherDigits(false);
    },
  };
}
