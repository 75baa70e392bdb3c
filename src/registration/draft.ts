import type { BeneficiaryType } from '../core/constants/beneficiaryLists';
import { sessionValue } from '../core/store/sharedValue';
import { getEncryptedItem, removeEncryptedItem, setEncryptedItem } from '../core/encryptedItems';

// What the steps of a road have learned so far. It lies in the phone's store and not in memory, so that it outlasts
// the trips to the camera and to the eKYC page. Every field may be missing.

/** Whose Aadhaar a child is registered on: the mother's, the father's or a guardian's. */
export type ParentFlag = 'M' | 'F' | 'G';

export interface EkycData {
  name?: string;
  /** "YYYY-MM-DD" */
  dob?: string;
  gender?: string;
  ekyc_date?: string;
  ekyc_photo_path?: string;
  ekyc_status?: string;
}

/** What eKYC and face capture add, on both roads. Pictures and the video are Base64. */
export interface FaceFields {
  ekycData?: EkycData;
  ekyc_img?: string;
  whichMethod?: 'image' | 'video';
  /** "" after a video until the server has converted it, like the vector. */
  base64_capture_img?: string;
  vector_capture_img?: number[] | string;
  url_capture_vid?: string;
  bytes_capture_vid?: string;
}

/** The registered beneficiary whose own number an Aadhaar number is. */
export interface AadhaarHolder {
  beneficiary_type?: string;
  beneficiary_id?: number | string;
  name?: string;
  dob?: string | null;
  /** The year of birth, where the day isn't known. */
  yob?: number | string | null;
}

export interface CheckResults {
  /** `count`: those already registered with the mobile number. */
  mobile_check?: { count?: number | string };
  aadhaar_check?: {
    data?: { count?: { self?: number | string; dependent?: number | string }; self_details?: AadhaarHolder | null };
    self_details?: AadhaarHolder | null;
  };
}

/** What stands in for the eKYC in a registration without Aadhaar. Paths are storage keys. */
export interface IdentityProof {
  /** "NON_AADHAAR"; in a move to lactating mother, the moved record's own mode. */
  registration_mode?: string | null;
  aadhaar_enrollment_number?: string | null;
  enrollment_receipt_path?: string | null;
  identity_proof_name?: string | null;
  identity_proof_number?: string | null;
  identity_proof_path?: string | null;
  is_profile_self_photo?: string | null;
  profile_self_photo_path?: string | null;
  profile_self_vector_path?: string | null;
}

/** The move to lactating mother lays her list record over the draft. A record spells some things otherwise. */
interface MovedMother {
  id?: number | string;
  name?: string | null;
  dob?: string | null;
  mobile?: number | string | null;
  aadhar_number?: number | string | null;
  enrollment_number?: string | null;
  poi_name?: string | null;
  poi_number?: string | null;
  poi_image_path?: string | null;
  category?: string | null;
  resident_type?: string | null;
}

export interface RegistrationDraft extends FaceFields, CheckResults, IdentityProof, MovedMother {
  beneficiary_type?: BeneficiaryType;
  transaction_id?: string;
  aadhaar_number?: string;
  mobile_number?: string;
  /** Only for a child. */
  aadhaar_flag?: ParentFlag;
  aadhaar_reason?: string;
  /** Only for a lactating mother: 1, 2 or 3. */
  no_of_child?: number;
  non_aadhaar?: boolean;
  parent_relation?: string;
  awc_id?: number | string | null;
}

export interface NomineeDraft extends FaceFields {
  transaction_id?: string;
  beneficiary_type?: BeneficiaryType | '';
  beneficiary_id?: number | string;
  b_uid_hash?: string;
  /** The beneficiary's. */
  mobile_number?: string;
  /** The nominee's. */
  aadhaar_number?: string;
  nom1_relation?: string;
  nom1_consent?: 1;
  awc_id?: number | string;
  aww_id?: number | string;
  /** The list to return to. */
  screenName?: string;
}

/** All three reject when the store fails. */
interface DraftStore<Draft> {
  /** Empty when there is none. */
  read(): Promise<Draft>;
  /** Lays the fields over what is stored now and gives the result. A field given as `undefined` is dropped. */
  merge(fields: Draft): Promise<Draft>;
  /** The same for what belongs to one person, such as her face. Changes nothing, and gives nothing, when the draft is another's by now. */
  mergeInto(transaction_id: string | undefined, fields: Draft): Promise<Draft | undefined>;
  remove(): Promise<void>;
}

function draftUnder<Draft extends { transaction_id?: string }>(key: string): DraftStore<Draft> {
  let last: Promise<unknown> = Promise.resolve();
  /** One after the other: two merges at once would each write over the other's fields. */
  function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
    const result = last.then(work);
    // Without its value: a draft that is gone from the phone must not stay in memory.
    last = result.then(
      () => undefined,
      () => undefined,
    );
    return result;
  }
  const stored = async () => (await getEncryptedItem<Draft>(key)) ?? ({} as Draft);

  const write = async (draft: Draft) => {
    await setEncryptedItem(key, draft);
    return draft;
  };

  return {
    read: () => inTurn(stored),
    merge: fields => inTurn(async () => write({ ...(await stored()), ...fields })),
    mergeInto: (transaction_id, fields) =>
      inTurn(async () => {
        const draft = await stored();
        return draft.transaction_id === transaction_id ? write({ ...draft, ...fields }) : undefined;
      }),
    remove: () => inTurn(() => removeEncryptedItem(key)),
  };
}

/** Her papers are sent or her mobile number is proved, and her form isn't stored yet: closing the registration costs all of its steps. */
export const isUnderWay = sessionValue(false);

export const registrationDraft = draftUnder<RegistrationDraft>('registrationData');
export const nomineeDraft = draftUnder<NomineeDraft>('nomineeData');
