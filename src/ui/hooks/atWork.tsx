import { createContext, useContext, useLayoutEffect, useState, type ReactNode } from 'react';
import { sharedValue } from '../../core/store/sharedValue';

/**
 * For how many submits and answers the buttons of a screen wait, how many spinners turn there, and how many saves its entries
 * rest for.
 */
const nothing = () => ({ waits: sharedValue(0), spinners: sharedValue(0), rests: sharedValue(0) });
type Work = ReturnType<typeof nothing>;

const WorkOfScreen = createContext(nothing());

/** The feature that the screen is from. What its records hold changes by the saves that are pressed there. */
export const FeatureOfScreen = createContext<object | undefined>(undefined);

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

/** How many of the `running` ones had begun when the caller appeared, or when `isBefore` was last true. */
function useEarlier(running: number, isBefore = false): number {
  const [earlier, setEarlier] = useState(running);
  if (isBefore ? running !== earlier : running < earlier) setEarlier(running);
  return earlier;
}

const RestedBefore = createContext(0);

/**
 * Entries that appear while others are sent, and take part in nothing that was under way then: a sheet that asks for a code, the
 * next row of a list. `BareModal` draws it around all that opens above a screen.
 */
export function OwnEntries({ children }: { children: ReactNode }) {
  const before = useEarlier(useContext(WorkOfScreen).rests.useValue());
  return <RestedBefore value={before}>{children}</RestedBefore>;
}

/** Whether the entries around the caller are being sent, or have arrived: what is changed now would be lost. */
export function useEntriesRest(): boolean {
  const before = useContext(RestedBefore);
  return useContext(WorkOfScreen).rests.useValue() > before;
}

/**
 * Whether something is waited for that nothing else on the screen shows. A submit that was under way when the caller appeared,
 * such as a sheet that asks for a code, waits for the worker's answer there. A spinner that turned before shows other work,
 * such as a photo that is loading.
 */
export function useWorksUnseen(): boolean {
  const { waits, spinners } = useContext(WorkOfScreen);
  const [waiting, turning] = [waits.useValue(), spinners.useValue()];
  const isWaiting = waiting > useEarlier(waiting);
  const hasSpinner = turning > useEarlier(turning, !isWaiting);
  return isWaiting && !hasSpinner;
}
