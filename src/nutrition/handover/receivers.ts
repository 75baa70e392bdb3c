import type { HandOver } from '../entry';
import { FACES, type Whose } from '../faces';
import { isWithoutAadhaar, type ThrHcmListRecord } from '../row';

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

/** A verification that failed has its time too. */
const isVerifiedOn = (today: string, { face_verified, face_verified_at }: FrsStatusRecord) =>
  String(face_verified_at).slice(0, 10) === today && String(face_verified) !== '2';

/** Then the ration needs no further match. Only a phone that has asked the server may say so. */
export const wasVerifiedToday = (row: ThrHcmListRecord, status: FrsStatusRecord | undefined, today: string): boolean =>
  !!status && isVerifiedOn(today, { ...row, ...status, face_verified_at: status.face_verified_at || row.face_verified_at });

export const lacksFace = (row: ThrHcmListRecord, status?: FrsStatusRecord): boolean =>
  isWithoutAadhaar(row) && ({ ...row, ...status }.is_profile_self_photo ?? 'N') === 'N';

/** Herself, and her nominee if she has one. */
export function receiversOf(row: ThrHcmListRecord, asked: FrsStatusRecord | undefined, today: string): Receiver[] {
  const status = asked ?? (row as FrsStatusRecord);
  const isOpen = isWithoutAadhaar(row) ? !lacksFace(row, status) : !isVerifiedOn(today, status);
  const faceOf = (whose: Whose) => ({ whose, photo: row[FACES[whose].path], verifiedAt: row[FACES[whose].time] });

  const herself = {
    ...faceOf('beneficiary'),
    label: 'Face Verification',
    name: row.name ?? '',
    pin: row.secret_pin ?? '',
    isVerified: Number(row.face_verified) === 1,
    isEnabled: isOpen && (isWithoutAadhaar(row) || Number(status.face_verified) === 1),
  };
  const nomineeName = row.nominee_name ?? '';
  const nominee = {
    ...faceOf('nominee'),
    label: nomineeName,
    name: nomineeName,
    pin: row.nominee_pin ?? '',
    isVerified: Number(row.nominee_face_verified) === 1,
    isEnabled: isOpen,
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
