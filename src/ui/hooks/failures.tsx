import { createContext, useContext, useEffectEvent, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { sharedValue } from '../../core/store/sharedValue';
import { useScreenShown } from '../screenShown';

/** A load as far as its failure goes; what `useLoad` gives is one. */
export interface Failure {
  /** Undefined while nothing has failed. */
  fault: string | undefined;
  reload: () => unknown;
  /** It is being tried again. */
  isBusy?: boolean;
}

const noFailures = () => sharedValue<Failure[]>([]);
const Failures = createContext(noFailures());

/** Gathers what one screen couldn't load, wherever in it that was asked for. */
export function FailuresOfScreen({ children }: { children: ReactNode }) {
  const [failures] = useState(noFailures);
  return <Failures value={failures}>{children}</Failures>;
}

/** Has the screen say that this has failed, and offer another try. `useLoad` does so by itself. */
export function useFailure({ fault, reload, isBusy }: Failure): void {
  const failures = useContext(Failures);
  // A tab that isn't chosen keeps its failure to itself.
  const isShown = useScreenShown();
  const tryAgain = useEffectEvent(() => reload());
  // Before the screen is painted, or its list would be called empty for a moment.
  useLayoutEffect(() => {
    if (fault === undefined || !isShown) return;
    const failure = { fault, isBusy, reload: () => tryAgain() };
    failures.set([...failures.get(), failure]);
    return () => failures.set(failures.get().filter(other => other !== failure));
  }, [failures, fault, isBusy, isShown]);
}

/** All of the screen's failures as one. */
export function useScreenFailure(): Failure {
  const { subscribe, get } = useContext(Failures);
  const all = useSyncExternalStore(subscribe, get, get);
  return {
    fault: all[0]?.fault,
    isBusy: all.every(({ isBusy }) => isBusy),
    reload: () => all.forEach(({ isBusy, reload }) => isBusy || reload()),
  };
}
