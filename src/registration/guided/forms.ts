import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import { isYes, type FormField, type FormRules, type FormValues, type SubmitCheck } from '../../ui/forms';
import type { ChildDetailsRecord } from '../childrenSlice';
import type { RegistrationDraft } from '../draft';
import { OF_OLDER_CHILD } from '../onePage/categories';
import { DEFINITIONS } from '../onePage/definitions';
import { EARLIEST_INFANT_BIRTH, UDID_CHECKS } from '../shared/rules';
import { getDeliveryType } from './children/limit';
import {
  adolescentGirlNewFormDefinition,
  children0m6mNewFormDefinition,
  children3y6yNewFormDefinition,
  children6m3yNewFormDefinition,
  lactatingMotherNewFormDefinition,
  pregnantWomanNewFormDefinition,
} from './definitions';
import { CHOICES_STAY, FIRST_ANC_CHECKS, PREGNANCY_RULES } from './rules';

/** What belongs to a registration beside the form's values. */
export interface Held {
  draft: RegistrationDraft;
  children: ChildDetailsRecord[];
  /** Whether the server has the child's photo. */
  hasPhoto: boolean;
}

/** What one category's form has of its own. */
interface GuidedCategory {
  /** Mothers and girls prove who they are themselves; a child is registered on a parent's Aadhaar. */
  family: 'woman' | 'child';
  title: string;
  fields: FormField[];
  rules?: FormRules;
  typeRules?: FormRules;
  start?: (draft: RegistrationDraft) => FormValues;
  /** Before the worker's OTP is asked for. */
  checks?: (held: Held) => SubmitCheck[];
  checksAfterOtp?: (held: Held) => SubmitCheck[];
  payload?: (values: FormValues, held: Held) => FormValues;
}

/** The parent's own registration, where there is one. */
const parentIdOf = ({ aadhaar_check }: RegistrationDraft) => aadhaar_check?.data?.self_details?.beneficiary_id ?? '';

export const GUIDED_CATEGORIES: Record<BeneficiaryType, GuidedCategory> = {
  pregnant_woman: {
    family: 'woman',
    title: DEFINITIONS.pregnant_woman.heading,
    fields: pregnantWomanNewFormDefinition,
    rules: PREGNANCY_RULES,
    checks: () => FIRST_ANC_CHECKS,
    payload: values => ({ miscarried_before: isYes(values.first_pregnancy) ? null : values.miscarried_before }),
  },
  lactating_mother: {
    family: 'woman',
    title: DEFINITIONS.lactating_mother.heading,
    fields: lactatingMotherNewFormDefinition,
    typeRules: CHOICES_STAY,
    start: draft => ({
      gender: 'F',
      religious_minority: 0,
      accept_nutrition: 1,
      old_aadhaar: '',
      old_aadhaar_flag: '',
      aadhar_flag: 'S',
      ...(draft.non_aadhaar && { delivery_type: getDeliveryType(draft.no_of_child) }),
    }),
    checks: ({ children }) => [{ when: () => children.length === 0, text: 'Children details field is required' }],
    payload: (_, { children }) => ({ children_details: children }),
  },
  adolescent_girl: {
    family: 'woman',
    title: DEFINITIONS.adolescent_girl.heading,
    fields: adolescentGirlNewFormDefinition,
    typeRules: CHOICES_STAY,
    start: () => ({ decease: 0 }),
  },
  children_0m_6m: {
    family: 'child',
    title: DEFINITIONS.children_0m_6m.heading,
    fields: children0m6mNewFormDefinition,
    rules: { dob: { earliest: EARLIEST_INFANT_BIRTH } },
    typeRules: CHOICES_STAY,
    checksAfterOtp: () => UDID_CHECKS,
    payload: (_, { draft }) => ({ parent_id: parentIdOf(draft) }),
  },
  children_6m_3y: {
    family: 'child',
    title: DEFINITIONS.children_6m_3y.heading,
    fields: children6m3yNewFormDefinition,
    typeRules: CHOICES_STAY,
    start: () => OF_OLDER_CHILD,
    checksAfterOtp: () => UDID_CHECKS,
  },
  children_3y_6y: {
    family: 'child',
    title: 'Children (3 years - 6 years)',
    fields: children3y6yNewFormDefinition,
    typeRules: CHOICES_STAY,
    start: () => ({ ...OF_OLDER_CHILD, going_to_school: 0 }),
    checksAfterOtp: ({ hasPhoto }) => [{ when: () => !hasPhoto, text: "Child's Photo field is required" }, ...UDID_CHECKS],
    // The photo itself is with the service already, under the same transaction.
    payload: (_, { draft }) => ({ parent_id: parentIdOf(draft), api_version: 'v1', child_photo: 'Y', "Child's Photo": 'Y' }),
  },
};
