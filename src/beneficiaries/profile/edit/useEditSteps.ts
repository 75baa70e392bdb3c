import { useState } from 'react';
import type { FilteredResponse } from '../../../core/envelope';
import { translate } from '../../../core/i18n';
import { restartCountdown } from '../../../core/otpCountdown';
import { SOMETHING_WRONG } from '../../../core/request';
import { systemAlert } from '../../../platform/alert';
import type { ListRecord } from '../../../storage/cache/lists';
import type { PinValue } from '../../../ui/fields';
import { useSubmit } from '../../../ui/hooks';
import { saveFields, saveMobile, sendNewNumberOtp } from './requests';

type Step = { type: 'form' | 'checking' | 'saving' | 'otp' | 'saved' | 'limit' } | { type: 'failed'; message: string };

export const SAVED = 'Beneficiary details updated successfully';

/** Too many beneficiaries hold that number already. */
const MOBILE_LIMIT = 40055;

const faultOf = ({ data }: FilteredResponse): string => data.message || SOMETHING_WRONG;

/** The way from a filled-in field to the saved record. A new mobile number takes the detour over its OTP. */
export function useEditSteps(record: ListRecord) {
  /** Counts the openings of the sheet. What an earlier one has sent still reaches the record, but no longer the sheet. */
  const [opening, setOpening] = useState(0);
  const [step, setStep] = useState<Step>({ type: 'form' });
  const [mobile, setMobile] = useState('');
  const [otp, setOtp] = useState<PinValue>([]);
  const showFault = (message: string) => setStep({ type: 'failed', message });

  const save = async (send: () => Promise<FilteredResponse>) => {
    const reply = await send();
    if (reply.error) throw new Error(faultOf(reply));
  };
  const saving = useSubmit(save, {
    key: opening,
    holdsNothing: true,
    about: record.name,
    success: SAVED,
    reopens: 'atOnce',
    after: () => setStep({ type: 'saved' }),
    onFault(message) {
      if (!message.includes('OTP could not be verified')) return showFault(message);
      systemAlert(translate('Incorrect otp entered'));
    },
  });

  const askForOtp = async (): Promise<Step> => {
    const reply = await sendNewNumberOtp(record, mobile);
    if (Number(reply.data.status_code) === 422 && Number(reply.data.code) === MOBILE_LIMIT) return { type: 'limit' };
    if (reply.error) throw new Error(faultOf(reply));
    return { type: 'otp' };
  };
  const asking = useSubmit(askForOtp, {
    // Once the number is saved no password is awaited.
    key: step.type === 'saved' ? step.type : opening,
    savesNothing: true,
    holdsNothing: true,
    reopens: 'atOnce',
    after(next) {
      setStep(next);
      if (next.type !== 'otp') return;
      setOtp([]);
      restartCountdown();
    },
    onFault: showFault,
  });

  return {
    step: saving.isSending ? ({ type: 'saving' } satisfies Step) : step,
    mobile,
    otp,
    setOtp,
    save: (fields: Record<string, unknown>) => saving.submit(() => saveFields(record, fields)),
    /** Whoever holds the form judges the number, and then asks for its OTP. */
    checkMobile(number: string) {
      setMobile(number);
      setStep({ type: 'checking' });
    },
    askForOtp: asking.submit,
    verify: () => saving.submit(() => saveMobile(record, mobile, otp.join(''))),
    restart() {
      setOpening(opening + 1);
      setStep({ type: 'form' });
    },
  };
}
