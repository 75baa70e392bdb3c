import { useEffect, useRef, useState } from 'react';
import { SOMETHING_WRONG } from '../../core/request';
import { withLimit } from '../../core/timing';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import type { Capture, FacePhoto } from '../capture/captureFace';
import type { CaptureMethod } from '../capture/settings';
import { frameOfVideo } from './requests';
import { RETRY_SECONDS, verifyFace } from './verifyFace';
import type { VerifyStep } from './VerifyPhoto';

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
  const isRunning = useRef(false);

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

  async function verify() {
    if (!face || ekycPath === undefined || isRunning.current) return;
    isRunning.current = true;
    setStep('verifying');
    const result = await verifyFace({ beneficiary, face, ekycPath, isRecapture, onWait: () => setCountdown(RETRY_SECONDS) });
    isRunning.current = false;
    setCountdown(0);
    if (result === 'notStored') {
      showError(SOMETHING_WRONG);
      return setStep(step);
    }
    setTriedAgain(false);
    setStep(result);
  }

  return {
    taken,
    step,
    countdown,
    canRecapture: ekycPath !== undefined && step === 'compare',
    canVerify: ekycPath !== undefined && !!face && (step === 'compare' || mayRepeat),
    frame: { fault: taken?.unread && SOMETHING_WRONG, reload: () => taken?.unread && readFrame(taken.unread) },
    take,
    tryAgain: () => setTriedAgain(true),
    verify,
  };
}
