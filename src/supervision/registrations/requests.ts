import { Api, dataOf, onceForAll, postSave, postSealed } from '../../core/request';
import type { RequestRow } from '../../registration';
import { sectorIds, userId } from '../charge';
import type { Figure } from '../kit';

// All of these reject with the toast's text.

export interface CentreCount {
  awc_id?: Figure;
  awc_name?: string;
  awc_code?: Figure;
  aww_name?: string;
  pending_count?: Figure;
  approved_count?: Figure;
  rejected_count?: Figure;
}

type Text = string | null;

interface Details {
  name_native?: Text;
  category?: Text;
  resident_type?: Text;
}

export type Child = NonNullable<RequestRow['children_details']>[number] &
  Details &
  Partial<Record<'birth_weight' | 'birth_height' | 'udid_flag' | 'udid_number', Figure>>;

/** The supervisor's rows carry all that the form has asked. Days are "YYYY-MM-DD". */
export interface Registration extends RequestRow, Details {
  transaction_id?: string;
  beneficiary_unique_hash?: string;
  mobile_number?: Figure;
  mobile_verified?: Text;
  enrollment_receipt_path?: Text;
  identity_proof_path?: Text;
  address?: Text;
  pincode?: Figure;
  delivery_date?: Text;
  place_of_delivery?: Text;
  delivery_type?: Text;
  lmp?: Text;
  first_pregnancy?: Figure;
  first_anc_date?: Text;
  height?: Figure;
  weight?: Figure;
  hb?: Figure;
  children_details?: Child[] | null;
  updated_at?: Text;
}

export interface Namesake {
  beneficiary_id?: Figure;
  dob?: Text;
  husband_name?: Text;
  mother_name?: Text;
  awc_name?: Text;
}

export type Decision = { status: 'APPROVED' } | { status: 'REJECTED'; reason: string };

const ask = <Data>(url: string, body: object) => postSealed<Data>(url, body, { toldByHttp: true });

export const askCentreCounts = async (): Promise<CentreCount[]> =>
  dataOf(await ask<CentreCount[]>(Api.SS_NON_UID_BENEFICIERY_REQUEST_COUNT, { sector_id: sectorIds().sector_id }), []);

export const askRegistrations = async (url: string, awc_id: Figure): Promise<Registration[]> =>
  dataOf(await ask<{ list?: Registration[] }>(url, { awc_id }), {}).list ?? [];

/** Those of the same name who are registered in the sector. */
export async function askNamesakes({ beneficiary_unique_hash }: Registration): Promise<Namesake[]> {
  const body = { beneficiary_unique_hash, sector_id: sectorIds().sector_id };
  const reply = await ask<{ beneficiaryData?: Namesake[] } | undefined>(Api.SS_NON_UID_REG_BENEFICIARY_BY_UNIQUE_HASH, body);
  return dataOf(reply)?.beneficiaryData ?? [];
}

/** A registration of the centre is decided once, whenever she presses again. */
export async function saveDecision({ transaction_id }: Registration, awcId: Figure, decision: Decision): Promise<void> {
  const reason_of_rejection = decision.status === 'REJECTED' ? decision.reason : '';
  const body = { transaction_id, status: decision.status, reason_of_rejection, ls_verified_by: userId() ?? '' };
  const decided = decision.status === 'APPROVED' ? Api.SS_NON_UID_APPROVEDLIST : Api.SS_NON_UID_REJECTLIST;
  const lookUp = async () =>
    (await askRegistrations(decided, awcId)).some(
      row => row.transaction_id === transaction_id && (row.reason_of_rejection ?? '') === reason_of_rejection,
    );
  const options = { ...onceForAll(`registration ${transaction_id}`), toldByHttp: true };
  dataOf(await postSave(Api.SS_UID_REGISTRATION_UPDATE_STATUS, body, lookUp, options));
}

export const askDocumentAddress = async (media_path: string): Promise<string | undefined> =>
  dataOf(await ask<{ download_presigned_url?: string } | undefined>(Api.SS_NON_BEBI_PRESIGNED_URL, { media_path }))?.download_presigned_url;
