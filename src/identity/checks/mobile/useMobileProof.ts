import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { NO_COUNTDOWN, restartCountdown, stopCountdown } from '../../../core/otpCountdown';
import { errorOf, errorText, isOutage } from '../../../core/request';
import { useContextState } from '../../../core/store/contextStore';
import { isCompletePin, type PinValue } from '../../../ui/fields';
import { useSubmit, type SubmitOptions } from '../../../ui/hooks';
import { sendOtp, shownNumber, verifyOtp, type OtpId, type Proof } from './otp';

interface State {
  otpId?: OtpId;
  /** What the back end said to the last sending. */
  status?: { text: string; hasFailed: boolean };
  isSent: boolean;
  /** The back end has judged the digits. */
  needsOtherDigits: boolean;
  otp: PinValue;
  otpError: string;
}

const NOTHING_SENT = { isSent: false, needsOtherDigits: false, otp: [], otpError: '' };

/** The steps of proving a number: a password is sent, typed and checked, and is good until the countdown ends. */
export function useMobileProof(proof: Proof, onProved: SubmitOptions<void>) {
  const [state, setState] = useState<State>(NOTHING_SENT);
  const change = (fields: Partial<State>) => setState(held => ({ ...held, ...fields }));
  const isOpen = useRef(false);
  const number = shownNumber(proof);

  const isCounting = useContextState(({ timer }) => timer !== NO_COUNTDOWN);
  const [wasCounting, setWasCounting] = useState(isCounting);
  if (isCounting !== wasCounting) {
    setWasCounting(isCounting);
    if (!isCounting) change(NOTHING_SENT);
  }

  const send = async () => {
    const reply = await sendOtp(proof, state.otpId);
    // The countdown is the whole app's, and may be another screen's by now.
    if (!isOpen.current) return;
    if (reply.error) return change({ status: { text: errorText(reply), hasFailed: true } });
    restartCountdown();
    change({ isSent: true, otpId: reply.data.data?.id, status: { text: reply.data.message ?? '', hasFailed: false } });
  };

  const verify = async () => {
    const reply = await verifyOtp(proof, state.otpId, state.otp.join(''));
    if (!reply.error) return;
    change({ needsOtherDigits: !isOutage(reply) });
    throw errorOf(reply);
  };

  const sending = useSubmit(send, { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });
  const verifying = useSubmit(verify, { ...onProved, onFault: otpError => change({ otpError }) });
  const isBusy = sending.isSending || verifying.isSent;

  const opened = useEffectEvent(() => !number && void sending.submit());
  useEffect(() => {
    isOpen.current = true;
    opened();
    return () => {
      isOpen.current = false;
      stopCountdown();
    };
  }, []);

  const asksFirst = number !== '' && !state.isSent;
  const canVerify = isCompletePin(state.otp) && !state.needsOtherDigits && Boolean(proof.isMobileVerify || state.otpId);
  const canProceed = !isBusy && (asksFirst ? number.length === 10 : canVerify);

  return {
    ...state,
    number,
    asksFirst,
    isVerifying: verifying.isSending,
    canProceed,
    proceed: () => canProceed && void (asksFirst ? sending : verifying).submit(),
    resend: () => !isBusy && void sending.submit(),
    type: (otp: PinValue) => change({ otp, ...(isCompletePin(otp) && { otpError: '', needsOtherDigits: false }) }),
  };
}
