import { appConfig } from '../../core/config';
import type { ListRecord } from '../../storage/cache/lists';
import type { EkycRule } from '../../ui/media';
import type { EkycErrorKind } from './EkycErrorPopup';

const returnPage = `${appConfig.API_URL_V2}ekyc/beneficiary-ekyc-auth-redirectstatus`;

/** From the list of pending eKYCs, where one person follows another on the same phone. */
export const LIST_EKYC: EkycRule = { returnPage, signsOutFirst: true };

/** From a beneficiary's profile, and before her ration. */
export const BENEFICIARY_EKYC: EkycRule = {
  returnPage,
  cancelsAtLocker: true,
  anywhere: [
    [`${returnPage}?status=Success`, { end: 'success' }],
    ['user+cancelled', { end: 'cancelled' }],
  ],
};

/** The reasons are spelt as the service spells them. */
export function errorKindOf(reason: string): EkycErrorKind {
  if (reason === 'Aadhar not matched') return 'mismatch';
  return reason === 'eKYC not completed' ? 'notCompleted' : 'other';
}

const isUnmatched = ({ face_verified }: ListRecord) => face_verified === '0' || face_verified === '2';

export const needsFace = (record: ListRecord): boolean =>
  record.is_profile_self_photo === 'N' || (record.is_profile_self_photo === 'Y' && isUnmatched(record));

/** What follows the entry of a parent's Aadhaar. Offline nothing does, and the form stays. */
export function stepAfterParent(record: ListRecord, isOnline: boolean): 'confirm' | 'face' | undefined {
  if (record.ekyc_status === 'N') return isOnline ? 'confirm' : undefined;
  return record.ekyc_status === 'Y' && record.is_profile_self_photo === 'N' && isUnmatched(record) ? 'face' : undefined;
}
