import type { TaskRecord } from '../lists/useTasks';

/** What the checks read of a beneficiary's record. */
export interface CheckedRecord extends TaskRecord {
  /** "YYYY-MM-DD" */
  dob?: string | null;
  /** The year of birth, where the day isn't known. */
  yob?: string | number | null;
  mother_name?: string | null;
  mobile?: string | number | null;
  aadhar_number?: string | number | null;
  /** Whose number it is: her own ("S"), the mother's ("M"), the father's ("F") or a guardian's ("G"). */
  aadhar_flag?: string | null;
  aadhar_verified?: string | null;
}
