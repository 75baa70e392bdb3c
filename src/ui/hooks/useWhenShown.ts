import { useEffect, useRef } from 'react';
import { useScreenShown } from '../screenShown';

/**
 * For the step that follows a save: it is taken when the screen is in front. A worker who has moved on is not pulled back:
 * it then follows when she returns, since the screen has done its work. Once the screen is closed it is dropped. It tells
 * whether the step was taken at once.
 */
export function useWhenShown(): (step: () => void) => boolean {
  const isShown = useScreenShown();
  const isInFront = useRef(false);
  const next = useRef<() => void>(undefined);
  const goOn = () => {
    const step = next.current;
    next.current = undefined;
    step?.();
  };
  useEffect(() => {
    isInFront.current = isShown;
    if (isShown) goOn();
    return () => void (isInFront.current = false);
  }, [isShown]);

  return step => {
    next.current = step;
    if (isInFront.current) goOn();
    return isInFront.current;
  };
}
