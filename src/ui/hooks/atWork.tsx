import { createContext, useContext, useLayoutEffect, useState, type ReactNode } from 'react';
import { sharedValue } from '../../core/store/sharedValue';

/** How many submits are under way on a screen, and how many spinners turn there. */
const nothing = () => ({ submits: sharedValue(0), spinners: sharedValue(0) });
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
 * Whether a submit is under way that nothing else on the screen shows. One that was under way when the caller appeared, such
 * as a sheet that asks for a code, waits for the worker's answer there.
 */
export function useWorksUnseen(): boolean {
  const { submits, spinners } = useContext(WorkOfScreen);
  const [sending, turning] = [submits.useValue(), spinners.useValue()];
  const [asking, setAsking] = useState(sending);
  if (sending < asking) setAsking(sending);
  return sending > asking && turning === 0;
}
