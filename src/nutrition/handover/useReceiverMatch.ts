import dayjs from 'dayjs';
import { useEffect, useRef, useState } from 'react';
import { requestAppPermission } from '../../core/appPermission';
import { pauseBeforeSave } from '../../core/timing';
import { showError } from '../../core/toast';
import { useFaceCapture } from '../../identity';
import { logEvent } from '../../platform/analytics';
import { storedVector } from '../faces';
import type { ThrHcmListRecord } from '../row';
import { alertWithout, matchVideo, type MatchAlert, type MatchResult } from './match';
import type { Receiver } from './receivers';

type Stage = { type: 'capturing' | 'waitingForServer' } | MatchAlert | MatchResult;

const RESULT_DELAY_MS = 2000;

/** One match at a time of a receiver with her stored face: on the phone, or by a video where that has little memory. */
export function useReceiverMatch(row: ThrHcmListRecord) {
  const camera = useFaceCapture();
  const [match, setMatch] = useState<Stage & { receiver: Receiver }>();
  const latest = useRef<object>(undefined);
  useEffect(() => () => void (latest.current = undefined), []);

  async function onPhone(vector: number[] | null): Promise<Stage | undefined> {
    if (!vector?.length) return alertWithout(vector, dayjs().hour());
    logEvent('THR_Face_Matching_Normal_Device');
    const outcome = await camera.matchFace(vector);
    if (outcome !== 'matched' && outcome !== 'different') return undefined;
    await pauseBeforeSave(RESULT_DELAY_MS);
    return { type: 'result', isMatched: outcome === 'matched' };
  }

  async function start(receiver: Receiver) {
    const mine = (latest.current = {});
    const show = (stage: Stage | undefined) => latest.current === mine && setMatch(stage && { ...stage, receiver });
    show({ type: 'capturing' });
    if (!(await requestAppPermission('camera'))) return show(undefined);
    const vector = await storedVector(receiver.whose, row);
    if (camera.method === 'image') return show(await onPhone(vector));

    const video = await camera.captureFace({ method: 'video' });
    if (video.type !== 'video') return show(undefined);
    show({ type: 'waitingForServer' });
    const end = await matchVideo(row, vector, video.bytes);
    if (end.type === 'fault' && latest.current === mine) showError(end.message);
    show(end.type === 'fault' ? undefined : end);
  }

  /** The server's answer still shows after its wait was dismissed. */
  const dismiss = () => setMatch(undefined);
  return { match, start, dismiss };
}
