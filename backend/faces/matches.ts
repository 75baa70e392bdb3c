import type { Dayjs } from 'dayjs';
import { clock } from '../clock';
import type { Beneficiary } from '../data/beneficiaries';
import { remembered } from '../memory';
import { matchesEkycPhoto, storeFace, type Face } from './comparison';

export type Kind = 'first' | 'recapture';
export const HOLDS = ['no', 'once', 'always'] as const;
type Hold = (typeof HOLDS)[number];

/** One comparison of an uploaded face with the eKYC photo. */
interface Match {
  beneficiary: Beneficiary;
  kind: Kind;
  face: Face;
  at: Dayjs;
  /** What the status address tells. */
  status: { face_verified: '0' | '1' | '2' } & Record<string, unknown>;
  /** How many more times it is told as pending. */
  heldFor: number;
}

const STATUS_KEPT_MINUTES = 10;

const matches = remembered((): Match[] => []);
const hold = remembered(() => ({ pending: 'no' as Hold }));

function keepFace(beneficiary: Beneficiary, face: Face) {
  const { photo, vector } = storeFace(beneficiary.awc_id, face);
  const fields = { is_profile_self_photo: 'Y', profile_self_photo_path: photo, profile_self_vector_path: vector };
  Object.assign(beneficiary, fields);
  return fields;
}

function decide(match: Match): void {
  if (match.status.face_verified !== '0') return;
  const { beneficiary, kind, face } = match;
  const isSame = matchesEkycPhoto(beneficiary.ekyc_photo_path, face);
  if (kind === 'recapture' && !isSame) {
    // The face that was verified before stays hers.
    match.status = { face_verified: '2' };
    return;
  }
  match.status = {
    ...(kind === 'recapture' && keepFace(beneficiary, face)),
    face_verified: isSame ? '1' : '2',
    face_verified_at: clock.now().format('YYYY-MM-DD HH:mm:ss'),
  };
  Object.assign(beneficiary, match.status);
}

/** Takes an uploaded face. Without an eKYC there is nothing to compare it with, and it stays unverified. */
export function receiveFace(beneficiary: Beneficiary, kind: Kind, face: Face): void {
  if (kind === 'first') {
    keepFace(beneficiary, face);
    beneficiary.face_verified = '0';
  }
  if (beneficiary.ekyc_status !== 'Y') return;

  const heldFor = { no: 0, once: 1, always: Infinity }[hold().pending];
  if (hold().pending === 'once') hold().pending = 'no';
  const match: Match = { beneficiary, kind, face, at: clock.now(), status: { face_verified: '0' }, heldFor };
  // A newer face takes the place of one that is still held.
  for (const older of matches()) if (older.beneficiary === beneficiary) older.heldFor = 0;
  matches().push(match);
  if (heldFor === 0) decide(match);
}

/** The latest match of the last ten minutes, else an empty list. */
export function statusOf(beneficiary: Beneficiary, kind: Kind) {
  const match = matches().findLast(one => one.beneficiary === beneficiary && one.kind === kind);
  if (!match || clock.now().diff(match.at, 'minute') >= STATUS_KEPT_MINUTES) return [];
  if (match.heldFor > 0) match.heldFor--;
  else decide(match);
  return { beneficiary_id: beneficiary.id, ...match.status };
}

export const wasMatchedSince = (beneficiaryId: number, time: Dayjs): boolean =>
  matches().some(({ beneficiary, status, at }) => beneficiary.id === beneficiaryId && status.face_verified !== '0' && !at.isBefore(time));

/** With "no", what was held is decided now. */
export function holdMatches(pending: Hold): void {
  hold().pending = pending;
  if (pending !== 'no') return;
  for (const match of matches().filter(({ heldFor }) => heldFor > 0)) {
    match.heldFor = 0;
    decide(match);
  }
}
