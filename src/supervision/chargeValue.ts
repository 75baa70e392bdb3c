import { sessionValue } from '../core/store/sharedValue';
import { during } from '../core/timing';

const ofCharge: (() => void)[] = [];

/** A shared value that belongs to the charge in which the officer works: a change of charge sets it back, as a sign-out does. */
export function chargeValue<Value>(initial: Value) {
  const value = sessionValue(initial);
  ofCharge.push(() => value.set(initial));
  return value;
}

const standingCharge = chargeValue<object | undefined>(undefined);

/** The work of an officer in one charge: an answer for the last one is none for the next. */
export const inCharge = during(() => {
  if (!standingCharge.get()) standingCharge.set({});
  return standingCharge.get();
});

export const forgetCharge = (): void => ofCharge.forEach(forget => forget());
