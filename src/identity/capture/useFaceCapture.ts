import { useEffect, useRef, useState } from 'react';
import { getFreeRAM } from '../../core/device';
import { useIsOnline } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { captureFace, matchFace } from './captureFace';
import { captureMethod, type CaptureMethod } from './settings';

/** How a face is taken on this phone now; it follows the network. */
function useCaptureMethod(): CaptureMethod {
  const [memory, setMemory] = useState<number>();
  useEffect(() => {
    // A phone that doesn't tell its memory takes photos.
    getFreeRAM().then(setMemory, () => undefined);
  }, []);
  return captureMethod(useIsOnline(), memory);
}

/** The camera for one screen or pop-up: what still waits or runs ends as "nothing" when that goes, or its `stage` changes. */
export function useFaceCapture(stage?: string) {
  const method = useCaptureMethod();
  const isShown = useScreenShown();
  const visit = useRef<AbortController>(undefined);
  useEffect(() => {
    if (!isShown) return;
    const mine = (visit.current = new AbortController());
    return () => mine.abort();
  }, [isShown, stage]);

  return {
    method,
    captureFace: (options: { method?: CaptureMethod; waitMs?: number; onOpen?: () => void } = {}) =>
      captureFace({ method, ...options, signal: visit.current?.signal }),
    matchFace: (vector: number[], options: { waitMs?: number } = {}) => matchFace(vector, { ...options, signal: visit.current?.signal }),
  };
}
