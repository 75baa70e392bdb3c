import { useEffect, useRef, useState } from 'react';
import { tellFault } from '../../core/tellFault';

/** The step on show, of a road on which one waits for an eKYC's address. An address that comes after she has moved on is dropped. */
export function useStepsWithAddress<Step>(first: Step) {
  const [step, setStep] = useState(first);
  const [isWaiting, setWaiting] = useState(false);
  const awaited = useRef<Promise<string>>(undefined);
  useEffect(() => () => void (awaited.current = undefined), []);

  function goTo(next: Step) {
    awaited.current = undefined;
    setWaiting(false);
    setStep(next);
  }

  /** Without an address the error toast shows, and the step becomes `without`. */
  function goWithAddress(ask: () => Promise<string>, next: (address: string) => Step, without: Step = step) {
    if (awaited.current) return;
    const mine = (awaited.current = ask());
    setWaiting(true);
    mine.then(
      address => awaited.current === mine && goTo(next(address)),
      error => {
        if (awaited.current !== mine) return;
        tellFault(error);
        goTo(without);
      },
    );
  }

  return { step, isWaiting, goTo, goWithAddress };
}
