import { useEffect, useRef, useState } from 'react';
import type { FilteredResponse } from '../../../core/envelope';
import { translate } from '../../../core/i18n';
import { restartCountdown } from '../../../core/otpCountdown';
import { SOMETHING_WRONG } from '../../../core/request';
import { sleep } from '../../../core/timing';
import { showError, showToast } from '../../../core/toast';
import { systemAlert } from '../../../platform/alert';
import type { ListRecord } from '../../../storage/cache/lists';
import type { PinValue } from '../../../ui/fields';
import { useSubmit } from '../../../ui/hooks';
import { saveFields, saveMobile, sendNewNumberOtp } from './requests';

type Step = { type: 'form' | 'processing' | 'otp' | 'saved' | 'limit' } | { type: 'failed'; message: string };

export const SAVED = 'Beneficiary details updated successfully';

/** Too many beneficiaries hold that number already. */
const MOBILE_LIMIT = 40055;

const faultOf = ({ data }: FilteredResponse): string => data.message || SOMETHING_WRONG;

/** The way from a filled-in field to the saved record. A new mobile number takes the detour over its OTP. */
export function useEditSteps(record: ListRecord) {
  const [step, setStep] = useState<Step>({ type: 'form' });
  const [mobile, setMobile] = useState('');
  const [otp, setOtp] = useState<PinValue>([]);
  // What is answered after the sheet was closed still reaches the record, but no longer the sheet.
  const opening = useRef({ isOver: false, isBusy: false });
  useEffect(() => () => void (opening.current.isOver = true), []);

  // The opening in which the save was begun.
  const saver = useRef<{ isOver: boolean }>(undefined);
  /** In the sheet, or in a toast for who has closed it meanwhile. */
  const tell = (next: Step, toast: (text: string) => void, text: string) =>
    saver.current?.isOver ? toast(`${record.name}: ${translate(text)}`) : setStep(next);
  const save = async (send: () => Promise<FilteredResponse>) => {
    saver.current = opening.current;
    setStep({ type: 'processing' });
    const reply = await send();
    if (reply.error) throw new Error(faultOf(reply));
  };
  const { submit, isSending } = useSubmit(save, {
    holdsNothing: true,
    about: record.name,
    success: SAVED,
    reopens: 'atOnce',
    after: () => tell({ type: 'saved' }, text => showToast({ type: 'success', text }), SAVED),
    onFault(message) {
      const isWrongOtp = message.includes('OTP could not be verified') && !saver.current?.isOver;
      if (isWrongOtp) systemAlert(translate('Incorrect otp entered'));
      tell(isWrongOtp ? { type: 'otp' } : { type: 'failed', message }, showError, message);
    },
  });

  async function run(work: (isOver: () => boolean) => Promise<Step>, { shown = true } = {}) {
    const mine = opening.current;
    if (mine.isBusy) return;
    mine.isBusy = true;
    if (shown) setStep({ type: 'processing' });
    const next = await work(() => mine.isOver);
    mine.isBusy = false;
    if (!mine.isOver) setStep(next);
  }

  async function askForOtp(number: string, isOver: () => boolean): Promise<Step> {
    const reply = await sendNewNumberOtp(record, number);
    // By now the sheet may ask for another number's code.
    if (isOver()) return { type: 'form' };
    if (Number(reply.data.status_code) === 422 && Number(reply.data.code) === MOBILE_LIMIT) return { type: 'limit' };
    if (reply.error) return { type: 'failed', message: faultOf(reply) };
    setMobile(number);
    setOtp([]);
    restartCountdown();
    return { type: 'otp' };
  }

  return {
    step,
    mobile,
    otp,
    setOtp,
    /** Also from an earlier opening; the next save waits for its end. */
    isSaving: isSending,
    save: (fields: Record<string, unknown>) => submit(() => saveFields(record, fields)),
    proveMobile: (number: string, onInvalid: () => void) =>
      run(async isOver => {
        await sleep(2000);
        if (isOver()) return { type: 'form' };
        if (/^[6-9]\d{9}$/.test(number)) return askForOtp(number, isOver);
        onInvalid();
        return { type: 'form' };
      }),
    resend: () => run(isOver => askForOtp(mobile, isOver), { shown: false }),
    verify: () => submit(() => saveMobile(record, mobile, otp.join(''))),
    restart() {
      opening.current.isOver = true;
      opening.current = { isOver: false, isBusy: false };
      setStep({ type: 'form' });
    },
  };
}
