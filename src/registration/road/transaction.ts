import { Api } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { registrationDraft, type FaceFields, type ParentFlag, type RegistrationDraft } from '../draft';
import { askService } from './requests';

const PARENT_RELATIONS = { M: 'MOTHER', F: 'FATHER', G: 'GUARDIAN' };

export const parentRelationOf = (flag: string | null | undefined): string => PARENT_RELATIONS[flag as ParentFlag] ?? '';

/** Who asks, as most steps begin their body. */
export function centreAndWorker() {
  const { awc_id, aww_id } = sessionIds();
  return { awc_id, aww_id };
}

/** Begins an attempt to register somebody and gives its id, which every later step carries. Rejects with the toast's text. */
export async function startTransaction(beneficiary_type: string): Promise<string> {
  const data = await askService<{ transaction_id?: string }>(Api.GET_TRANSACTION_Id, { ...centreAndWorker(), beneficiary_type });
  if (!data?.transaction_id) throw new Error('Some error occurred while registering a new beneficiary. Please try after some time.');
  return data.transaction_id;
}

/** Merged into a draft, it drops all that eKYC and camera have put there. */
export const NO_FACE: Record<keyof FaceFields, undefined> = {
  ekycData: undefined,
  ekyc_img: undefined,
  whichMethod: undefined,
  base64_capture_img: undefined,
  vector_capture_img: undefined,
  url_capture_vid: undefined,
  bytes_capture_vid: undefined,
};

/** Stores a new transaction in the draft. It may be another person's, so what was learned of the last one goes. */
export const keepTransaction = (fields: RegistrationDraft & { transaction_id: string }) =>
  registrationDraft.merge({ ...NO_FACE, mobile_check: undefined, aadhaar_check: undefined, ...fields });
