import { awaitsAadhaar } from '../../../core/constants/beneficiaryLists';
import type { ListRecord } from '../../../storage/cache/lists';

/** What the servers hold of the last minutes, which the record may not show yet. */
export interface Held {
  hasEkyc: boolean;
  /** The latest face match: "1" verified, "0" pending, "2" failed. */
  face?: { face_verified?: string };
}

export const isFaceVerified = (record: ListRecord, { face }: Held): boolean =>
  record.face_verified === '1' && (!!face || record.is_profile_self_photo === 'Y');

/**
 * Whether the server has judged her face since her record came. It tells of a match for some minutes; a record on which one
 * is pending for longer is old.
 */
export function lacksMatch({ ekyc_status, is_profile_self_photo, face_verified }: ListRecord, latest: Held['face']): boolean {
  if (latest) return latest.face_verified !== face_verified;
  return ekyc_status === 'Y' && is_profile_self_photo === 'Y' && face_verified === '0';
}

const ADD_AADHAAR = 'Complete eKYC for continuous THR distribution.';
const BOTH_MISSING =
  'e-KYC and Face capture for the beneficiary are incomplete, which are important for enabling THR and HCM distribution.';
const FACE_MISSING = 'Complete Face Verification for continuous THR distribution.';

/** What is missing before she can be handed a ration; empty when nothing is. */
export function noticeOf(record: ListRecord, held: Held): string {
  const { ekyc_status, is_profile_self_photo, face_verified } = record;
  const hasPhoto = is_profile_self_photo === 'Y';
  if (!held.hasEkyc && ekyc_status === 'Y' && isFaceVerified(record, held)) return '';
  if (awaitsAadhaar(record)) return hasPhoto ? '' : ADD_AADHAAR;
  if (held.hasEkyc || ekyc_status === 'N') return BOTH_MISSING;
  const isUnmatched = !held.face && hasPhoto && (face_verified === '0' || face_verified === '2');
  return ekyc_status === 'Y' || isUnmatched ? FACE_MISSING : '';
}

export type Flow = 'verification' | 'ekyc' | 'consent';

/** The flows that "Complete Now" opens, the one in front first. Leaving one shows the next. */
export function flowsOf(record: ListRecord, held: Held): Flow[] {
  // Her record may have come since the press.
  if (!noticeOf(record, held)) return [];
  const { hasEkyc, face } = held;
  const { ekyc_status: ekyc, is_profile_self_photo: photo, face_verified } = record;
  const onlyOnRecord = !face && photo === 'Y';
  const hasNoFace = !face && photo === 'N';
  const justFailed = face?.face_verified === '2';

  const due: Record<Flow, boolean> = {
    verification: justFailed || ((ekyc === 'Y' || (ekyc === '1' && hasEkyc)) && onlyOnRecord && face_verified === '2'),
    ekyc: hasEkyc ? hasNoFace || justFailed : ekyc === 'N',
    consent:
      onlyOnRecord ||
      (ekyc === 'Y' && photo === 'N' && !hasEkyc) ||
      (ekyc === 'Y' && (photo === 'N' || face_verified === '0') && (hasNoFace || justFailed)),
  };
  return (['verification', 'ekyc', 'consent'] as const).filter(flow => due[flow]);
}
