import dayjs, { type Dayjs } from 'dayjs';
import { isWithoutAadhaar } from '../../../core/constants/beneficiaryLists';
import { isVector } from '../../../identity';
import type { ListRecord } from '../../../storage/cache/lists';
import { isInProcess, sentDay, type Profile } from '../profile';

const DAYS_WITHOUT_ENROLMENT = 30;

/** How long somebody registered without Aadhaar still gets rations. `today` is the start of the day. */
export function getDaysLeft(record: ListRecord, today: Dayjs): number {
  const [expiry, approval] = [sentDay(record.eligibility_expiry_date), sentDay(record.ls_verification_date)];
  if (!isWithoutAadhaar(record) || !expiry) return 0;
  const untilExpiry = -today.diff(expiry, 'day');
  if (record.enrollment_number) return Math.max(0, untilExpiry);
  return Math.max(0, approval ? DAYS_WITHOUT_ENROLMENT - today.diff(approval, 'day') : Math.min(untilExpiry, DAYS_WITHOUT_ENROLMENT));
}

/** Older records carry "G" for a father too; their second flag tells the two apart. */
export function whoseAadhaar({ aadhar_flag, nb_aadhaar_flag }: ListRecord): string {
  if (aadhar_flag === 'S') return "Child's Aadhaar";
  if (aadhar_flag === 'M') return "Mother's Aadhaar";
  const isGuardian = (aadhar_flag === 'G' && nb_aadhaar_flag === 'GUARDIAN') || nb_aadhaar_flag === 'NONE';
  return isGuardian ? "Guardian's Aadhaar" : "Father's Aadhaar";
}

export function mobileControls({ record, fromScreen }: Pick<Profile, 'record' | 'fromScreen'>, isOnline: boolean) {
  const isVerified = record.mobile_verified === 'verified';
  const isOpen = !isVerified && !isInProcess(record);
  const offersVerify = isOpen && !!record.mobile;
  return {
    isVerified,
    offersVerify,
    offersAdd: isOpen && !record.mobile,
    offersEdit: isOnline && (isVerified || (offersVerify && fromScreen !== 'BeneficiaryListReferral')),
  };
}

const DAYS_BETWEEN_FACE_CAPTURES = 15;

/** `verifiedAt` is the time of the last face verification, "YYYY-MM-DD HH:mm:ss". */
export function mayRecaptureFace(
  verifiedAt: string | null | undefined,
  beneficiary?: { beneficiary_profile_photo_data?: unknown; beneficiary_vector?: unknown[] | null } | null,
): boolean {
  const verified = dayjs(verifiedAt || undefined);
  if (!verifiedAt || !verified.isValid()) return true;
  const vector = beneficiary?.beneficiary_vector;
  const photoWithoutFace = beneficiary?.beneficiary_profile_photo_data && vector && !isVector(vector);
  return Boolean(photoWithoutFace) || dayjs().diff(verified, 'day') >= DAYS_BETWEEN_FACE_CAPTURES;
}
