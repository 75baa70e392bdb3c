import { randomUUID } from 'node:crypto';
import type { Dayjs } from 'dayjs';
import { refuse } from '../area';
import { remembered } from '../memory';
import type { BeneficiaryType } from './beneficiaries';
import { takeOtp } from './otps';
import type { User } from './users';

/** Whom an Aadhaar number belongs to. */
export interface Holder {
  name: string;
  dob: string;
  gender: 'F' | 'M';
}

/** One attempt to register somebody, or to add her nominee, and the steps that it has passed. */
export interface Transaction {
  id: string;
  awcId: number;
  type: BeneficiaryType;
  /** The beneficiary who names a nominee; a registration has none. */
  nomineeOf?: number;
  /** The numbers that were checked under it. */
  mobile?: string;
  aadhaar?: string;
  isMobileProved?: boolean;
  /** The code that proved it. */
  provedBy?: unknown;
  ekyc?: Holder & { ekyc_status: 'Y'; ekyc_date: string; ekyc_photo_path: string };
  /** The face that matched the eKYC photo, by its keys in the object storage. */
  match?: { at: Dayjs; photo: string; vector: string };
  /** What stands in for the eKYC in a registration without Aadhaar, under a record's names. */
  proof?: { poi_name: string; poi_number: string; poi_image_path: string; enrollment_number: string; enrollment_receipt_path?: string };
  /** Its registration or its nominee has arrived. */
  isFinished?: boolean;
}

export type Purpose = 'registration' | 'nominee';

export const transactions = remembered(() => new Map<string, Transaction>());

export function startTransaction(fields: Omit<Transaction, 'id'>): Transaction {
  const transaction = { ...fields, id: randomUUID() };
  transactions().set(transaction.id, transaction);
  return transaction;
}

/** A transaction of the worker's own centre, begun for this purpose; any other is refused. */
export function ownTransaction(user: User, id: unknown, purpose: Purpose = 'registration'): Transaction {
  const transaction = transactions().get(`${id}`);
  if (transaction?.awcId !== user.awcId || (purpose === 'nominee') !== !!transaction.nomineeOf) {
    throw refuse(404, 'This transaction is not known. Please start again.');
  }
  return transaction;
}

const STEPS = {
  isMobileProved: 'The mobile number has not been verified.',
  ekyc: 'The eKYC has not been completed.',
  match: 'The face has not been verified.',
  proof: 'The proof of identity has not been saved.',
};

/** What an earlier step has left; without it the request is out of turn. */
export function passed<Step extends keyof typeof STEPS>(transaction: Transaction, step: Step) {
  const result = transaction[step];
  if (!result) throw refuse(422, STEPS[step]);
  return result;
}

/** What was proved for one number says nothing about another. */
export function takeMobile(transaction: Transaction, mobile: string): void {
  if (transaction.mobile !== mobile) Object.assign(transaction, { mobile, isMobileProved: false });
}

export function takeAadhaar(transaction: Transaction, aadhaar: string): void {
  if (transaction.aadhaar !== aadhaar) Object.assign(transaction, { aadhaar, ekyc: undefined, match: undefined });
}

export const otpKeyOf = ({ id, mobile }: Transaction) => `${id} ${mobile}`;

export function proveMobile(transaction: Transaction, otp: unknown): void {
  // A phone that never got the answer asks again.
  if (transaction.isMobileProved && transaction.provedBy === otp) return;
  if (!takeOtp(otpKeyOf(transaction), otp)) throw refuse(422, 'Invalid OTP.');
  Object.assign(transaction, { isMobileProved: true, provedBy: otp });
}

const HELD_MINUTES = 5;

/** Between a match and the arrival of its registration nobody counts that person yet, so her numbers are held. */
export function refuseHeldNumber(asking: Transaction, field: 'mobile' | 'aadhaar', number: string, now: Dayjs): void {
  const holds = (other: Transaction) => other !== asking && !other.nomineeOf && !other.isFinished && other[field] === number && other.match;
  if ([...transactions().values()].some(other => holds(other) && now.diff(other.match!.at, 'minute') < HELD_MINUTES)) {
    throw refuse(409, 'A registration with this number is being processed.', { code: 30011 });
  }
}
