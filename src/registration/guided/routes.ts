import { BeneficiaryType } from '../../core/constants/beneficiaryLists';

/** The form that ends a guided registration. It takes no parameters: all that it needs is in the draft. */
export const GUIDED_FORM_OF = {
  pregnant_woman: 'PregnantWomenNew',
  lactating_mother: 'LactatingWomanNew',
  adolescent_girl: 'AdolescentGirlNew',
  children_0m_6m: 'Children_0m_6m_New',
  children_6m_3y: 'Childrend_6m_3y_New',
  children_3y_6y: 'Childrend_3y_6y_New',
} as const satisfies Record<BeneficiaryType, string>;

export type GuidedFormRoute = (typeof GUIDED_FORM_OF)[BeneficiaryType];

/** A registration as it is queued. */
export interface BeneficiaryRegistrationPayload {
  beneficiary_type: BeneficiaryType;
  name: string;
  [field: string]: unknown;
}

/** A mother without Aadhaar, as her own form holds her. `parent_dob` is "DD/MM/YYYY". */
export type MotherData = Record<'parent_name' | 'parent_dob' | 'parent_gender', string>;

export interface ChildFormParams {
  mode?: 'create' | 'edit';
  /** Of the child to edit. */
  childId?: string;
  nonAdhaarMotherData?: MotherData;
}

export interface MovedChildFormParams extends ChildFormParams {
  /** The mother's; only "NON_AADHAAR" makes a difference. */
  registration_mode?: string | null;
  /** The delivery date, "DD-MM-YYYY". */
  child_dob?: string;
}

declare module '../../core/navigation' {
  interface RouteParams extends Record<GuidedFormRoute, undefined> {
    AddChildDetailsForm: ChildFormParams;
    AddChildDetailsMigrateForm: MovedChildFormParams;
    BeneficiaryRegistrationSuccess: { valcopy: BeneficiaryRegistrationPayload };
  }
}
