import { typeOfScreen } from '../../core/constants/beneficiaryLists';
import { Api, dataOf, errorText, firstCounts, ONE_AT_MOST, postSealed } from '../../core/request';
import { sessionValue } from '../../core/store/sharedValue';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { nomineeDraft, type NomineeDraft } from '../draft';
import type { Refusal } from '../road/eligibility/eligibilityPages';
import { askService } from '../road/requests';
import { centreAndWorker } from '../road/transaction';

let newestStart = 0;

/** Begins an attempt to add her nominee, in a fresh draft. Rejects with the toast's text, and then no draft is left. */
export async function startNominee(beneficiary: ListRecord, screenName: string | undefined): Promise<void> {
  const mine = ++newestStart;
  await nomineeDraft.remove();
  const { awc_id, aww_id } = centreAndWorker();
  const about = {
    beneficiary_type: typeOfScreen(screenName) ?? ('' as const),
    beneficiary_id: beneficiary.id,
    b_uid_hash: beneficiary.b_uid_hash,
  };
  const body = { awc_id, aww_id, ...about, b_aadhaar_number: beneficiary.aadhar_number };
  const data = await askService<{ transaction_id: string }>(Api.NOMINEE_GET_TRANSACTION_Id, body);
  // A later start may be for somebody else.
  if (mine !== newestStart) return;
  await nomineeDraft.merge({
    ...about,
    transaction_id: data?.transaction_id,
    mobile_number: beneficiary.mobile?.toString(),
    awc_id: awc_id ?? undefined,
    aww_id: aww_id ?? undefined,
    screenName,
  });
}

const REFUSALS: Record<string, Refusal> = {
  30008: {
    title: 'Nominee Aadhaar already used',
    lines: ['The Aadhaar number provided is already used as a nominee for other beneficiary. It cannot be used for nomination again.'],
  },
  40011: {
    title: 'Invalid nominee Aadhaar',
    lines: [
      'This Aadhaar belongs to the beneficiary and cannot be used as a nominee. Please use the Aadhaar of another eligible family member',
    ],
  },
};

/** Whether the number may be a nominee's. Any failure without a page of its own rejects with the toast's text. */
export async function checkNominee({
  aadhaar_number,
  transaction_id,
  beneficiary_id,
  b_uid_hash,
}: NomineeDraft): Promise<'passed' | Refusal> {
  const reply = await postSealed(Api.NOMINEE_AADHAAR_CHECK, {
    aadhaar_number,
    transaction_id,
    beneficiary_id,
    b_aadhaar_number: '',
    b_uid_hash,
  });
  if (!reply.error) return 'passed';
  const refusal = REFUSALS[`${reply.data.code}`];
  if (!refusal) throw new Error(errorText(reply));
  return refusal;
}

/** The attempt whose nominee has been saved: what lies open of it holds nothing any more. */
export const lastSavedAttempt = sessionValue<string | undefined>(undefined);

export async function saveNominee(): Promise<void> {
  const { transaction_id, beneficiary_id, beneficiary_type, nom1_relation, aadhaar_number } = await nomineeDraft.read();
  const body = { transaction_id, beneficiary_id, ben_consent: 1, nom1_consent: 1, beneficiary_type, nom1_relation };
  const nominee = { nominee_consent: '1', nominee_relation: nom1_relation, nominee_pin: aadhaar_number?.slice(-4) };
  const options = { ...firstCounts(`nominee of ${beneficiary_id}`, ONE_AT_MOST), lang: 'en' };
  dataOf(await savePerson({ beneficiary_type, id: beneficiary_id }, Api.NOMINEE_SAVE_DETAIL, body, nominee, options));
  lastSavedAttempt.set(transaction_id);
}
