/** The servers send a number as a number or as its text. */
type Numeric = number | string;

/** Days are "YYYY-MM-DD", some with a time after it. */
type Day = string;

type Person = {
  /** What requests send as `beneficiary_id`, and what the cache knows her by. */
  id: Numeric;
  beneficiary_id: number;
  beneficiary_type: string;
  name: string;
  name_native: string;
  gender: string | null;
  dob: Day | null;
  yob: Numeric | null;
  mother_name: string | null;
  father_name: string | null;
  husband_name: string | null;
  parent_id: Numeric;
  relation_with_child: string;
  mobile: Numeric | null;
  mobile_number: Numeric | null;
  contact_person_mobile_number: Numeric | null;
  mobile_verified: string | null;
  going_to_school: Numeric;
  udid_flag: Numeric;
  udid_number: string;
  udid_type: Numeric;
  created_at: Day | null;
  updated_at: Day;
  transaction_id: string;
  /** "pending" while her registration, "update_pending" while a change is in process. */
  transaction_status: string | null;
};

type Papers = {
  aadhar_number: Numeric | null;
  /** Whose number it is: her own ("S"), the mother's, the father's or a guardian's. */
  aadhar_flag: string | null;
  nb_aadhaar_flag: string;
  aadhar_verified: string | null;
  aadhaar_name: string | null;
  aadhaar_dob: Day | null;
  aadhaar_gender: string | null;
  b_uid_hash: string;
  secret_pin: string;
  nb_secret_pin: string;
  /** "NON_AADHAAR" for one who was registered on another proof. */
  registration_mode: string;
  poi_name: string;
  poi_number: string;
  enrollment_number: string | null;
  ls_verification_date: Day | null;
  eligibility_expiry_date: Day | null;
  birth_registration_number: string | null;
  apaar_id: Numeric | null;
  health_id: Numeric | null;
  abha_address: string | null;
  abha_verified: string | null;
  phr_status: number;
};

type Face = {
  ekyc_status: string | null;
  ekyc_date: Day;
  ekyc_photo_path: string;
  is_profile_self_photo: string;
  profile_self_photo_path: string;
  profile_self_vector_path: string;
  child_self_photo_path: string;
  face_verified: Numeric;
  face_verified_at: Day | null;
  /** Where a ration list's face is fetched from, and where the phone keeps its photo. */
  beneficiary_vector_data: string;
  beneficiary_profile_photo_data: string;
  beneficary_local_path: string;
};

type Nominee = {
  nominee_name: string;
  nominee_relation: string;
  nominee_consent: Numeric | null;
  nominee_pin: string;
  nominee_ekyc_status: string;
  nominee_face_verified: Numeric;
  nominee_face_verified_at: Day | null;
  nominee_profile_photo_path: string;
  nominee_vector_data: string;
  nominee_profile_photo_data: string;
  nominee_local_path: string;
};

type Health = {
  lmp: Day | null;
  delivery_date: Day | null;
  first_pregnancy: Numeric;
  miscarried_before: Numeric;
  child_sam_mam_type: string | null;
  height: Numeric | null;
  height_unit: string;
  weight: Numeric | null;
  weight_unit: string;
  birth_height: Numeric;
  birth_height_unit: string;
  birth_weight: Numeric;
};

type Rations = {
  accept_nutrition: Numeric;
  thr_provided: Numeric;
  hcm_provided: Numeric;
  stock_beneficiary_type: string;
  last_data_entered_date: Day;
  last_thr: Numeric;
  last_hcm: Numeric;
  total_thr: Numeric;
  total_thr_pkt: Numeric;
  total_hcm: Numeric;
  total_snp: Numeric;
  disableThr: boolean | string;
  limitReached: boolean;
  /** Set by the phone: the day of its marks, whose month its totals count. */
  counted_on: Day;
};

type CentreUser = { user_type: { type?: string } | null; status: string };

/** The one row of an officer's figures of the day. */
type OfficersDay = {
  dailyStatus: { openedAwc?: number; assignedAwc?: number; compeletedMeetingCount?: number; assignedWorkerCount?: number };
  updatedAt: number | string;
};

/**
 * A row of a cached list, as the back end sends it. Which fields it has depends on the list and on her category; those
 * that only one screen reads are that screen's to check.
 */
export type ListRecord = Partial<Person & Papers & Face & Nominee & Health & Rations & CentreUser & OfficersDay> & Record<string, unknown>;
