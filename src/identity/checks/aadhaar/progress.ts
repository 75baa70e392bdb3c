import type { CheckedRecord } from '../record';

export interface UnverifiedAadhaarEntry extends CheckedRecord {
  /** Null or empty while nothing was submitted, then "InProgress" or "UpdateProfile". */
  verified_status?: string | null;
}

interface Progress {
  line?: string;
  mark?: 'Error' | 'Success';
  /** The row leads to the verification. */
  isOpen?: boolean;
}

export function progressOf({ verified_status: status, aadhar_verified: verified }: UnverifiedAadhaarEntry): Progress {
  const hasFailed = verified === 'verified_error';
  if (status === null || status === '') return { isOpen: true };
  if (status === 'UpdateProfile') return { line: 'Update Aadhaar details', mark: hasFailed ? 'Error' : undefined };
  if (status !== 'InProgress') return {};
  if (hasFailed) return { line: 'Update Aadhaar details after 12 hours', mark: 'Error' };
  return verified === 'verified_success' ? { line: 'Updation may take 24 hours', mark: 'Success' } : {};
}
