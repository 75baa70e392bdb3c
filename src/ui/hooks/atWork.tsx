import { createContext, useContext, useLayoutEffect, useState, type ReactNode } from 'react';
import { sharedValue } from '../../core/store/sharedValue';

/** For how many submits and answers the buttons of a screen wait, and how many spinners turn there. */
const nothing = () => ({ waits: sharedValue(0), spinners: sharedValue(0) });
type Work = ReturnType<typeof nothing>;

const WorkOfScreen = createContext(nothing());

/** Gathers what one screen is at work with, wherever in it that was begun. */
export function AtWork({ children }: { children: ReactNode }) {
  const [work] = useState(nothing);
  return <WorkOfScreen value={work}>{children}</WorkOfScreen>;
}

/** Counts the caller among them as long as `isRunning`. */
export function useCounted(kind: keyof Work, isRunning = true): void {
  const counter = useContext(WorkOfScreen)[kind];
  useLayoutEffect(() => {
    if (!isRunning) return undefined;
    counter.set(counter.get() + 1);
    return () => counter.set(counter.get() - 1);
  }, [counter, isRunning]);
}

/**
 * Whether something is waited for that nothing else on the screen shows. A submit that was under way when the caller appeared,
 * such as a sheet that asks for a code, waits for the worker's answer there. A spinner that turned before shows other work,
 * such as a photo that is loading.
 */
export function useWorksUnseen(): boolean {
  const { waits, spinners } = useContext(WorkOfScreen);
  const [waiting, turning] = [waits.useValue(), spinners.useValue()];
  const [asking, setAsking] = useState(waiting);
  if (waiting < asking) setAsking(waiting);
  const isWaiting = waiting > asking;
  const [before, setBefore] = useState(turning);
  if (isWaiting ? turning < before : turning !== before) setBefore(turning);
  return isWaiting && turning <= before;
}
