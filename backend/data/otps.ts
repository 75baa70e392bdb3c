import { randomInt } from 'node:crypto';
import { record } from '../dev/log';
import { remembered } from '../memory';
import type { User } from './users';

const waiting = remembered(() => new Map<string, { to: string; otp: string }>());

interface Sending {
  digits?: number;
  /** What the code belongs to, if not just to the number: a transaction's id, or a purpose with the number. */
  key?: string;
}

/** A new code, which ends the one before it. No message leaves this machine: /dev shows it. */
export function sendOtp(mobileNumber: unknown, { digits = 6, key = `${mobileNumber}` }: Sending = {}) {
  const [to, otp] = [`${mobileNumber}`, `${randomInt(10 ** (digits - 1), 10 ** digits)}`];
  waiting().delete(key); // The newest stands last.
  waiting().set(key, { to, otp });
  record({ key: 'sms', path: '', status: 200, user: to, headers: {}, body: { to, text: `Your OTP is ${otp}.` } });
}

/** Whether this is the code that was last sent for the number or key. A right one is used up; a wrong one changes nothing. */
export const takeOtp = (key: unknown, otp: unknown): boolean => waiting().get(`${key}`)?.otp === `${otp}` && waiting().delete(`${key}`);

/** For an answer that will be lost: gives back what it has used up, so that the same code gets the same answer again. */
export function keepOtps(): () => void {
  const kept = [...waiting()];
  return () => kept.forEach(([key, sent]) => waiting().has(key) || waiting().set(key, sent));
}

export const waitingOtps = () => [...waiting().values()];

const proofs = remembered(() => new Set<string>());

/** A worker who has entered a number's code may see who is registered on it, at any centre. */
export const noteProof = (user: User, mobileNumber: unknown): void => void proofs().add(`${user.id} ${mobileNumber}`);

export const hasProved = (user: User, mobileNumber: unknown): boolean => proofs().has(`${user.id} ${mobileNumber}`);
