import type { Dayjs } from 'dayjs';
import { refuse, refuseFields } from '../area';
import { childType } from '../data/beneficiaries';
import { everybodyOnRecord } from '../data/departures';

/** What is wrong with a registration, by field, in the words that the worker reads. */
export function faultsOf(sent: any, now: Dayjs): Record<string, string> {
  const faults: Record<string, string> = {};
  const isChild = sent.beneficiary_type.startsWith('children');
  const born = now.diff(sent.dob, 'day');
  if (!sent.name?.trim()) faults.name = 'Name is required.';
  if (!/^[6-9]\d{9}$/.test(sent.mobile ?? '')) faults.mobile = 'Mobile number is not valid.';
  if (!(born >= 0)) faults.dob = 'Date of birth is not valid.';
  else if (isChild && childType(sent.dob, now) !== sent.beneficiary_type) {
    faults.dob = 'Date of birth does not match the beneficiary type.';
  }
  return faults;
}

export function refuseFaults(faults: Record<string, string>): void {
  if (Object.keys(faults).length > 0) throw refuseFields(faults, 'Please check the details.');
}

/** A parent's number serves all her children; one's own is registered once. */
export function refuseTakenNumber({ aadhar_flag = 'S', aadhar_number }: any, ownId?: number): void {
  const holder = everybodyOnRecord().find(one => one.id !== ownId && one.aadhar_flag === 'S' && one.aadhar_number === aadhar_number);
  if (aadhar_flag === 'S' && aadhar_number && holder) {
    throw refuse(409, 'A beneficiary with this Aadhaar number is already registered.');
  }
}

/** The number and its owner under the names that a record has for them, whichever form sent them. */
export const aadhaarOf = (sent: any) => ({
  aadhar_number: sent.aadhar_number || sent.aadhar || sent.aadhaar_number || '',
  ...('aadhar_name' in sent && { aadhaar_name: sent.aadhar_name, aadhaar_dob: sent.aadhar_dob, aadhaar_gender: sent.aadhar_gender }),
});
