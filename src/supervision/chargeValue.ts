import { sessionValue } from '../core/store/sharedValue';

const ofCharge: (() => void)[] = [];

/** A shared value that belongs to the charge in which the officer works: a change of charge sets it back, as a sign-out does. */
export function chargeValue<Value>(initial: Value) {
  const value = sessionValue(initial);
  ofCharge.push(() => value.set(initial));
  return value;
}

export const forgetCharge = (): void => ofCharge.forEach(forget => forget());
