import { isWithoutAadhaar } from '../../core/constants/beneficiaryLists';
import { EKYC_PLACES, type FaceStatus } from '../../identity';
import type { ThrHcmListRecord } from '../row';

// What must be on record before a ration is handed over, and which step gets it there.

type Step = 'mobileAlert' | 'photoAlert' | 'ekyc' | 'consent' | 'verification' | 'sheet';

/** `face` is "0" while unverified, "1" once verified, "2" after a failed verification. */
const checksOf = (row: ThrHcmListRecord) => ({ ekyc: row.ekyc_status, photo: row.is_profile_self_photo, face: String(row.face_verified) });

const isYoungChild = (row: ThrHcmListRecord) => EKYC_PLACES.ration.childTypes.includes(row.beneficiary_type ?? '');

/** Only the server can check. Nothing is asked of those without Aadhaar, or with a verified nominee. */
export const skipsChecks = (row: ThrHcmListRecord, isOnline: boolean): boolean =>
  !isOnline || isWithoutAadhaar(row) || String(row.nominee_face_verified) === '1';

export function stepAfterMobile(row: ThrHcmListRecord, isOnline: boolean): Step {
  const { ekyc, photo, face } = checksOf(row);
  return isOnline && (photo === 'N' || ekyc === 'N' || face === '0' || face === '2') ? 'photoAlert' : 'sheet';
}

export function firstStep(row: ThrHcmListRecord, isOnline: boolean): Step {
  if (skipsChecks(row, isOnline)) return 'sheet';
  return row.mobile_verified === 'verified' ? stepAfterMobile(row, isOnline) : 'mobileAlert';
}

/** Her row may say by now that the number or photo that was asked for isn't missing any more. */
export function stepNow(step: Step, row: ThrHcmListRecord): Step {
  const isSettled = step === 'mobileAlert' && row.mobile_verified === 'verified';
  return isSettled || step === 'photoAlert' ? stepAfterMobile(row, true) : step;
}

const CAPTURE_PHOTO = 'Please capture beneficiary photo in order to proceed with THR distribution';

/** What the photo alert says is missing. */
export function alertTexts(row: ThrHcmListRecord, isOnline: boolean): { title?: string; subtitle?: string } {
  const { ekyc, photo, face } = checksOf(row);
  const who = isYoungChild(row) ? 'Beneficiary’s Parent/Guardian' : 'Beneficiary';
  if (ekyc === 'Y' && photo === 'Y' && face === '2')
    return { title: 'Please verify beneficiary photo in order to proceed with THR distribution' };
  if (ekyc === 'N' && isOnline) {
    if (photo === 'N') {
      return {
        title: `${who} eKYC and photo capture are pending`,
        subtitle: 'Please complete eKYC and capture beneficiary photo in order to proceed with THR distribution',
      };
    }
    return {
      title: `${who} eKYC pending`,
      subtitle: photo === 'Y' ? 'Please complete eKYC in order to proceed with THR distribution' : undefined,
    };
  }
  const lacksPhoto = photo === 'N' || (photo === 'Y' && face === '0');
  const asksForPhoto = ekyc === 'Y' ? lacksPhoto : ekyc === 'N' && photo === 'Y' && (face === '0' || face === '2');
  return { title: lacksPhoto ? `${who} photo is not captured` : undefined, subtitle: asksForPhoto ? CAPTURE_PHOTO : undefined };
}

/** What the server still holds of her latest eKYC and face match. Undefined after an error: neither empty nor filled. */
export interface Replies {
  ekyc?: unknown[];
  frs?: FaceStatus[];
  hasAddress: boolean;
}

/** With neither a step nor a close, the alert stays. */
export interface Decision {
  opens?: Step;
  closes?: true;
  /** An earlier request of hers is still being worked on. */
  isBusy?: true;
  /** Her entry will say that an eKYC or a photo was needed. */
  needsCapture?: true;
  /** The server has verified her face since her row was fetched. */
  face?: FaceStatus;
}

/**
 * What "Proceed" on the photo alert leads to. A face that has been verified meanwhile needs nothing more; else every rule
 * that holds acts, and of two steps the later one shows.
 */
export function decide(row: ThrHcmListRecord, replies: Replies): Decision {
  const latest = replies.frs?.[0];
  if (String(latest?.face_verified) === '1') return { opens: 'sheet', face: latest };

  const { ekyc, photo, face } = checksOf(row);
  const noEkycNews = replies.ekyc?.length === 0;
  const noFaceNews = replies.frs?.length === 0;
  const hasFaceFailed = String(latest?.face_verified) === '2';
  const isParentCase = isYoungChild(row) && row.aadhar_flag === 'S';
  const unlessBusy = (isFree: boolean, decision: Decision): Decision => ({
    needsCapture: true,
    ...(isFree ? decision : { isBusy: true, closes: true }),
  });

  const rules: [holds: boolean, effect: Decision][] = [
    [!!replies.ekyc?.length && String(ekyc) !== '1' && !!replies.frs?.length && face === '0', { opens: 'sheet' }],
    [noEkycNews && ekyc === 'Y' && photo === 'N', { opens: 'consent' }],
    [
      ekyc === 'N' && (photo === 'Y' || photo === 'N'),
      unlessBusy(noEkycNews, isParentCase || replies.hasAddress ? { opens: 'ekyc' } : { closes: true }),
    ],
    [ekyc === 'Y' && photo === 'Y' && face === '2', unlessBusy(noFaceNews || hasFaceFailed, { opens: 'verification' })],
    [
      ekyc === 'Y' && (photo === 'N' || face === '0'),
      unlessBusy(hasFaceFailed || (noFaceNews && (photo === 'N' || photo === 'Y')), { opens: 'consent' }),
    ],
  ];
  return Object.assign({}, ...rules.filter(([holds]) => holds).map(([, effect]) => effect));
}
