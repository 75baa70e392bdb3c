import { isWithoutAadhaar } from '../../../core/constants/beneficiaryLists';
import { asText } from '../../../core/forms/checks';
import { displayAadhaarMask } from '../../../core/text/masks';
import { isEmpty, type FormField, type FormRules, type FormValues } from '../../../ui/forms';
import type { ChildDetailsRecord, ChildrenDetailsState } from '../../childrenSlice';
import type { RegistrationDraft } from '../../draft';
import { getNonAdhaarIdentityProofData, PROOF_KEYS } from '../../shared/withoutAadhaar';
import { childDetailsFormDefinition, childDetailsMigrateFormDefinition } from '../definitions';
import { NO_EARLIER_AADHAAR, without } from '../payload';
import type { Person } from '../ProvenPerson';
import type { ChildFormParams, MovedChildFormParams } from '../routes';
import { GUIDED_RULES } from '../rules';

/** How a child's form stands on its mother. */
export interface ChildSource {
  hasAadhaar: boolean;
  card?: Person;
  fields: FormField[];
  rules: FormRules;
  start: FormValues;
  /** What the child's record carries of the mother's identity. */
  ofMother: FormValues;
}

const ENTERED = ['name', 'name_native', 'gender', 'birth_weight', 'birth_height', 'udid_flag', 'udid_type', 'udid_number'];

const entriesOf = (edited: ChildDetailsRecord | undefined): FormValues => Object.fromEntries(ENTERED.map(name => [name, edited?.[name]]));

/** A mother who is being registered: the draft knows who she is, and the slice what her form holds. */
export function sourceOfNewMother(
  draft: RegistrationDraft,
  mother: ChildrenDetailsState,
  { nonAdhaarMotherData }: ChildFormParams,
  edited?: ChildDetailsRecord,
): ChildSource {
  const hasAadhaar = !draft.non_aadhaar;
  const { name, dob } = draft.ekycData ?? {};
  return {
    hasAadhaar,
    card: hasAadhaar ? { relation: 'Mother', name, dob, aadhaar: displayAadhaarMask(draft.aadhaar_number) } : undefined,
    fields: childDetailsFormDefinition,
    rules: GUIDED_RULES,
    start: {
      ...entriesOf(edited),
      mobile_number: draft.mobile_number,
      dob: mother.deliveryDate,
      category: mother.categoryField,
      resident_type: mother.residentType,
      ...(!hasAadhaar && { ...getNonAdhaarIdentityProofData(draft), ...nonAdhaarMotherData }),
    },
    ofMother: hasAadhaar ? { parent_name: '', parent_gender: '', parent_dob: '' } : {},
  };
}

const MOVE_RULES: FormRules = {
  ...GUIDED_RULES,
  category: { ...GUIDED_RULES.category, locked: ({ category }) => !isEmpty(category) },
  resident_type: { locked: ({ resident_type }) => !isEmpty(resident_type) },
};

const NO_FACE_FILES = { is_profile_self_photo: 'N', profile_self_photo_path: '', profile_self_vector_path: '' };

/** A pregnant woman who has delivered: the draft is her list record. */
export function sourceOfMove(
  record: RegistrationDraft,
  { registration_mode, child_dob = '' }: MovedChildFormParams,
  edited?: ChildDetailsRecord,
): ChildSource {
  const hasAadhaar = !isWithoutAadhaar({ registration_mode });
  const proof = {
    aadhaar_enrollment_number: record.enrollment_number,
    enrollment_receipt_path: record.enrollment_receipt_path,
    identity_proof_name: record.poi_name,
    identity_proof_number: record.poi_number,
    identity_proof_path: record.poi_image_path,
  };
  const knownProof = Object.fromEntries(Object.entries(proof).filter(([, value]) => typeof value === 'string'));
  const aadhaar = hasAadhaar ? displayAadhaarMask(record.aadhar_number) : undefined;
  return {
    hasAadhaar,
    card: { relation: 'Mother', name: record.name, dob: record.dob, aadhaar },
    fields: childDetailsMigrateFormDefinition,
    rules: MOVE_RULES,
    start: {
      ...entriesOf(edited),
      mobile_number: asText(record.mobile || record.mobile_number),
      dob: child_dob.replaceAll('-', '/'),
      category: asText((edited ?? record).category),
      resident_type: asText((edited ?? record).resident_type),
      ...(!hasAadhaar && getNonAdhaarIdentityProofData({ ...proof, registration_mode })),
    },
    ofMother: hasAadhaar ? {} : { ...knownProof, ...NO_FACE_FILES },
  };
}

const ONLY_SHOWN = ['parent_name', 'parent_gender', 'parent_dob', ...PROOF_KEYS, ...Object.keys(NO_FACE_FILES)];

/** `values` are the form's, with their dates as "YYYY-MM-DD". */
export const childRecordOf = (values: FormValues, { ofMother }: ChildSource, id: string): ChildDetailsRecord => ({
  ...(without(values, ONLY_SHOWN) as ChildDetailsRecord),
  ...ofMother,
  ...NO_EARLIER_AADHAAR,
  id,
  beneficiary_type: 'children_0m_6m',
  aadhar_flag: 'S',
  isAdharWorkflow: 0,
});
