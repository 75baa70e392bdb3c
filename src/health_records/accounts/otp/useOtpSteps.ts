import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FilteredResponse } from '../../../core/envelope';
import { translate } from '../../../core/i18n';
import { useNavigation } from '../../../core/navigation';
import { NO_COUNTDOWN, restartCountdown, stopCountdown } from '../../../core/otpCountdown';
import { errorMessages, SOMETHING_WRONG } from '../../../core/request';
import { useContextState } from '../../../core/store/contextStore';
import { withLimit } from '../../../core/timing';
import { showToast } from '../../../core/toast';
import type { ListRecord } from '../../../storage/cache/lists';
import { isCompletePin, type PinValue } from '../../../ui/fields';
import { useSubmit } from '../../../ui/hooks';
import { linking, type AccountReply, type SuccessPage } from '../link';

export const OTP_LENGTH = 6;

const SEND_GUARD = { ms: 10_000, text: 'OTP could not be sent' };
const VERIFY_GUARD = { ms: 15_000, text: SOMETHING_WRONG };

export interface OtpRequests {
  /** The transaction of a password that was sent already; without one the first is asked for at once. */
  txnId?: string;
  send: () => Promise<FilteredResponse<{ txnId?: string }>>;
  verify: (otp: string, txnId: string) => Promise<FilteredResponse<AccountReply>>;
  /** Also called when the screen was left meanwhile, since the password is used up. It may reject. */
  onVerified: (account: AccountReply | undefined) => Promise<SuccessPage>;
  /** Whose account it is. */
  item: ListRecord;
}

type Stage = { type: 'waiting' } | { type: 'sent' } | { type: 'failed'; text: string };

/** Tells only what the reply's `errors` say, never its `message`. */
function accepted<Data>(reply: FilteredResponse<Data>): Data | undefined {
  if (reply.error) throw new Error(errorMessages(reply).map(translate).join('\n'));
  return reply.data.data;
}

/** From the sending of a one-time password to its verification. */
export function useOtpSteps({ txnId: given, send, verify, onVerified, item }: OtpRequests) {
  const navigation = useNavigation();
  const [stage, setStage] = useState<Stage>({ type: given === undefined ? 'waiting' : 'sent' });
  const [txnId, setTxnId] = useState(given ?? '');
  const [otp, setOtp] = useState<PinValue>([]);
  const isClosed = useRef(false);

  const hasRunOut = useContextState(state => state.timer === NO_COUNTDOWN);
  const [hadRunOut, setHadRunOut] = useState(hasRunOut);
  if (hasRunOut !== hadRunOut) {
    setHadRunOut(hasRunOut);
    if (hasRunOut) setOtp([]);
  }

  /** Gives up on the screen when no reply comes in time. A later one is still handed on. */
  async function guarded<Reply extends object>(request: Promise<Reply>, { ms, text }: typeof SEND_GUARD): Promise<Reply> {
    if (!(await withLimit(request, ms))) {
      showToast({ type: 'error', title: translate('Error'), text });
      if (!isClosed.current && navigation.isFocused()) navigation.goBack();
    }
    return request;
  }

  const ending = { reopens: 'atOnce', onFault: (text: string) => setStage({ type: 'failed', text }) } as const;

  const sending = useSubmit(
    async () => {
      const sent = accepted(await guarded(send(), SEND_GUARD));
      // The countdown is the whole app's, and may be another screen's by now.
      if (isClosed.current) return;
      setTxnId(sent?.txnId ?? '');
      setStage({ type: 'sent' });
      restartCountdown();
    },
    { savesNothing: true, holdsNothing: true, ...ending },
  );

  const verifying = useSubmit(async () => onVerified(accepted(await guarded(verify(otp.join(''), txnId), VERIFY_GUARD))), {
    ...ending,
    ...linking(item),
  });

  const open = useEffectEvent(() => (given === undefined ? void sending.submit() : restartCountdown()));
  useEffect(() => {
    isClosed.current = false;
    open();
    return () => {
      isClosed.current = true;
      stopCountdown();
    };
  }, []);

  const canVerify = isCompletePin(otp, OTP_LENGTH) && !verifying.isSending;
  return { stage, otp, setOtp, resend: sending.submit, canVerify, verify: verifying.submit };
}
