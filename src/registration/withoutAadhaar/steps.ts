import { BeneficiaryType, NON_AADHAAR } from '../../core/constants/beneficiaryLists';
import { uploadForRegistration, type PickedImage } from '../../core/photos';
import { Api, dataOf, lastCounts, postSave } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { registrationDraft, type IdentityProof, type RegistrationDraft } from '../draft';
import { keepTransaction, parentRelationOf, startTransaction } from '../road/transaction';

const keyOf = async (picture: PickedImage, txn_id: string): Promise<string> => (await uploadForRegistration(picture, { txn_id })).key;

const NOTHING_PROVED: IdentityProof = {
  identity_proof_name: undefined,
  identity_proof_number: undefined,
  identity_proof_path: undefined,
  is_profile_self_photo: undefined,
  profile_self_photo_path: undefined,
  profile_self_vector_path: undefined,
};

interface Declared {
  beneficiary_type: BeneficiaryType;
  aadhaar_enrollment_number: string;
  receipt?: PickedImage;
}

/**
 * Begins a new transaction, with the enrolment receipt if there is one, and gives the draft. `isWanted` is asked before
 * that is written, which may be another registration's by then.
 */
export async function declare({ receipt, ...declared }: Declared, isWanted: () => boolean): Promise<RegistrationDraft | undefined> {
  const transaction_id = await startTransaction(declared.beneficiary_type);
  const enrollment_receipt_path = receipt && (await keyOf(receipt, transaction_id));

  const { aadhaar_flag } = await registrationDraft.read();
  if (!isWanted()) return;
  return keepTransaction({
    ...NOTHING_PROVED,
    ...declared,
    non_aadhaar: true,
    transaction_id,
    registration_mode: NON_AADHAAR,
    enrollment_receipt_path,
    parent_relation: parentRelationOf(aadhaar_flag),
  });
}

interface Proof {
  mobile_number: string;
  identity_proof_number: string;
  identity_proof_name: string;
}

/** Sends the whole draft with the proof, keeps that in it, and gives it. Gives nothing without a registration to prove. */
export async function saveProof(proof: Proof, document: PickedImage): Promise<RegistrationDraft | undefined> {
  const draft = await registrationDraft.read();
  if (!draft.transaction_id) return;

  const identity_proof_path = await keyOf(document, draft.transaction_id);
  const record = { ...draft, ...proof, awc_id: sessionIds().awc_id, identity_proof_path };
  const options = { ...lastCounts(`proof for ${draft.transaction_id}`), lang: 'en' };
  dataOf(await postSave(Api.NO_AADHAAR_SAVE_PROOF_IDENTITY, record, undefined, options));
  await registrationDraft.mergeInto(draft.transaction_id, record);
  return record;
}
