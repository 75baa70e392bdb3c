import { BeneficiaryType, isWithoutAadhaar } from '../../core/constants/beneficiaryLists';
import { asText } from '../../core/forms/checks';
import type { UserSession } from '../../core/session';
import type { FormValues } from '../../ui/forms';
import type { RegistrationDraft } from '../draft';
import { centreOf } from '../shared/queueing';
import { casteCategoryOf } from '../shared/rules';
import { getNonAdhaarIdentityProofData, PROOF_KEYS } from '../shared/withoutAadhaar';
import { GUIDED_CATEGORIES, type Held } from './forms';
import type { BeneficiaryRegistrationPayload } from './routes';

/** By the draft's `aadhaar_flag`. */
export const PARENTS = { M: 'Mother', F: 'Father', G: 'Guardian' } as const;

/** Every new child's record carries these; they would tell of an Aadhaar number that it had before. */
export const NO_EARLIER_AADHAAR = { is_child_aadhaar: 0, is_mother_aadhaar: 0, old_aadhaar: '', old_aadhaar_flag: '' };

export const without = (values: FormValues, names: string[]): FormValues =>
  Object.fromEntries(Object.entries(values).filter(([name]) => !names.includes(name)));

function startOfWoman(draft: RegistrationDraft): FormValues {
  if (draft.non_aadhaar) return { ...getNonAdhaarIdentityProofData(draft), gender: 'F' };
  const { ekycData, aadhaar_number } = draft;
  return ekycData ? { name: ekycData.name, dob: ekycData.dob, gender: ekycData.gender, aadhaar_number } : {};
}

const startOfChild = ({ aadhaar_flag, ekycData }: RegistrationDraft): FormValues => ({
  form: 1,
  aadhaar_available_of: '',
  ...NO_EARLIER_AADHAAR,
  mother_name: aadhaar_flag === 'M' ? ekycData?.name : '',
});

/** The type is the form's own: a mother may be registered from her child's draft. */
export function startOfDraft(type: BeneficiaryType, draft: RegistrationDraft): FormValues {
  const { family, start } = GUIDED_CATEGORIES[type];
  return {
    beneficiary_type: type,
    transaction_id: draft.transaction_id ?? '',
    mobile_number: draft.mobile_number,
    ...(family === 'woman' ? startOfWoman(draft) : startOfChild(draft)),
    ...start?.(draft),
  };
}

const parentOf = ({ aadhaar_flag, aadhaar_number, ekycData }: RegistrationDraft) => ({
  parent_relation: aadhaar_flag ? PARENTS[aadhaar_flag].toUpperCase() : '',
  parent_aadhaar: aadhaar_number ?? '',
  parent_name: ekycData?.name ?? '',
  parent_dob: ekycData?.dob ?? '',
  parent_gender: ekycData?.gender ?? '',
});

/** `values` are the form's, with their dates as "YYYY-MM-DD". */
export function payloadOfDraft(
  type: BeneficiaryType,
  values: FormValues,
  held: Held,
  session: UserSession,
): BeneficiaryRegistrationPayload {
  const { family, payload } = GUIDED_CATEGORIES[type];
  return {
    ...(isWithoutAadhaar(held.draft) ? values : without(values, PROOF_KEYS)),
    ...(family === 'child' && parentOf(held.draft)),
    ...payload?.(values, held),
    ...centreOf(session),
    beneficiary_type: type,
    name: asText(values.name),
    category: casteCategoryOf(values.category),
    isAdharWorkflow: 0,
  };
}
