import { useEffect, useState } from 'react';
import { SOMETHING_WRONG } from '../../core/request';
import { withLimit } from '../../core/timing';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import { useSubmit } from '../../ui/hooks';
import type { Capture, FacePhoto } from '../capture/captureFace';
import type { CaptureMethod } from '../capture/settings';
import { frameOfVideo } from './requests';
import { RETRY_SECONDS, verifyFace } from './verifyFace';
import { OUTCOMES, type VerifyStep } from './VerifyPhoto';

/** The latest capture. A video has no face until the server has taken one from it. */
interface Taken {
  method: CaptureMethod;
  face?: FacePhoto;
  isLoading?: boolean;
  /** The video from which no face has come. */
  unread?: string;
}

/** The way of captured faces to the server's verdict. `ekycPath` is undefined while there is no eKYC photo. */
export function useFaceCheck(beneficiary: ListRecord, ekycPath: string | undefined, isRecapture: boolean) {
  const [taken, setTaken] = useState<Taken>();
  const [step, setStep] = useState<VerifyStep>('compare');
  const [isTriedAgain, setTriedAgain] = useState(false);
  const [countdown, setCountdown] = useState(0);

  useEffect(() => {
    if (countdown === 0) return;
    const timer = setTimeout(() => setCountdown(countdown - 1), 1000);
    return () => clearTimeout(timer);
  }, [countdown]);

  async function take(capture: Capture) {
    if (capture.type === 'image') return setTaken({ method: 'image', face: capture });
    await readFrame(capture.bytes);
  }

  async function readFrame(video: string) {
    const waiting: Taken = { method: 'video', isLoading: true };
    setTaken(waiting);
    const face = await withLimit(frameOfVideo(beneficiary, video));
    setTaken(latest => (latest === waiting ? { method: 'video', face, unread: face ? undefined : video } : latest));
  }

  const face = taken?.face;
  const mayRepeat = step === 'submitted' || (step === 'failed' && (isTriedAgain || taken?.method === 'video'));

  async function verify(photo: FacePhoto, path: string) {
    setStep('verifying');
    const result = await verifyFace({ beneficiary, face: photo, ekycPath: path, isRecapture, onWait: () => setCountdown(RETRY_SECONDS) });
    setCountdown(0);
    setStep(result === 'notStored' ? step : result);
    if (result === 'notStored') throw new Error(SOMETHING_WRONG);
    setTriedAgain(false);
    if (result === 'failed') throw new Error(OUTCOMES.failed);
    return result;
  }
  const { submit } = useSubmit(verify, {
    about: beneficiary.name,
    success: result => OUTCOMES[result],
    reopens: 'atOnce',
    // The page says by itself that a face didn't match.
    onFault: fault => fault !== OUTCOMES.failed && showError(fault),
  });

  return {
    taken,
    step,
    countdown,
    canRecapture: ekycPath !== undefined && step === 'compare',
    canVerify: ekycPath !== undefined && !!face && (step === 'compare' || mayRepeat),
    frame: { fault: taken?.unread && SOMETHING_WRONG, reload: () => taken?.unread && readFrame(taken.unread) },
    take,
    tryAgain: () => setTriedAgain(true),
    verify: () => face && ekycPath !== undefined && void submit(face, ekycPath),
  };
}
