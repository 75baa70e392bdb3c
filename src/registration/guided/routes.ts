import type { BeneficiaryType } from '../draft';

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

declare module '../../core/navigation' {
  interface RouteParams extends Record<GuidedFormRoute, undefined> {
    BeneficiaryRegistrationSuccess: { valcopy: BeneficiaryRegistrationPayload };
  }
}
