import { isWithoutAadhaar } from '../../core/constants/beneficiaryLists';
import type { HandOver } from '../entry';
import { FACES, type Whose } from '../faces';
import type { ThrHcmListRecord } from '../row';

/** Somebody who may take her ration. */
export interface Receiver {
  whose: Whose;
  label: string;
  name: string;
  pin: string;
  isVerified: boolean;
  photo?: string;
  /** Tells one photo from the next under the same path. */
  verifiedAt?: string | null;
  isEnabled: boolean;
}

/** What the server has just said about her face; it goes before what her row says. */
export type FrsStatusRecord = Pick<ThrHcmListRecord, 'face_verified' | 'face_verified_at' | 'is_profile_self_photo'>;

interface FaceState {
  /** Then the ration needs no further match. */
  verifiedToday: boolean;
  canBeMatched: Record<Whose, boolean>;
  lacksFace: boolean;
}

/** Only a phone that has asked the server may say "verified today"; without its answer her row tells who can be matched. */
export function faceStateOf(row: ThrHcmListRecord, answer: FrsStatusRecord | undefined, today: string): FaceState {
  const { face_verified, is_profile_self_photo } = { ...row, ...answer };
  const isVerified = Number(face_verified) === 1;
  // A photo that was refused or is being judged may come with a time of today as well.
  const isOfToday = isVerified && String(answer?.face_verified_at || row.face_verified_at).slice(0, 10) === today;
  const lacksFace = isWithoutAadhaar(row) && (is_profile_self_photo ?? 'N') === 'N';
  const isOpen = isWithoutAadhaar(row) ? !lacksFace : !isOfToday;
  return {
    verifiedToday: !!answer && isOfToday,
    canBeMatched: { beneficiary: isOpen && (isWithoutAadhaar(row) || isVerified), nominee: isOpen },
    lacksFace,
  };
}

/** Herself, and her nominee if she has one. */
export function receiversOf(row: ThrHcmListRecord, { canBeMatched }: FaceState): Receiver[] {
  const faceOf = (whose: Whose) => ({
    whose,
    photo: row[FACES[whose].path],
    verifiedAt: row[FACES[whose].time],
    isEnabled: canBeMatched[whose],
  });

  const herself = {
    ...faceOf('beneficiary'),
    label: 'Face Verification',
    name: row.name ?? '',
    pin: row.secret_pin ?? '',
    isVerified: Number(row.face_verified) === 1,
  };
  const nomineeName = row.nominee_name ?? '';
  const nominee = {
    ...faceOf('nominee'),
    label: nomineeName,
    name: nomineeName,
    pin: row.nominee_pin ?? '',
    isVerified: Number(row.nominee_face_verified) === 1,
  };
  return nomineeName ? [herself, nominee] : [herself];
}

/** What her entry says about a receiver whose face has matched. */
export function proofOf(row: ThrHcmListRecord, { whose, name, pin }: Receiver, isOnline: boolean): HandOver {
  const isKnown = whose === 'nominee' ? row.nominee_ekyc_status === 'Y' : row.mobile_verified === 'verified';
  return {
    thr_received_by: whose === 'nominee' ? 'N' : 'S',
    receiver_name: name,
    receiver_pin: pin,
    face_auth_method: isKnown && isOnline ? 2 : 1,
  };
}
