import { typeOfScreen } from '../../core/constants/beneficiaryLists';
import type { Destination } from '../../core/navigation';
import type { RegistrationDraft } from '../draft';
import { GUIDED_FORM_OF, type GuidedFormRoute } from '../guided/routes';
import { bringsMother } from '../road/eligibility/countRules';
import type { StartParams } from './routes';

/** The More menu is the one way to a registration without Aadhaar. */
const startsInMore = ({ keyName }: Partial<StartParams>) => keyName === 'More';

/** What follows the instructions; nothing for a category that doesn't exist. */
export function firstStepOf(start: Partial<StartParams>): 'childCount' | 'parent' | 'identity' | undefined {
  const type = typeOfScreen(start.screenName) ?? '';
  if (type === 'lactating_mother') return 'childCount';
  if (startsInMore(start)) return 'identity';
  if (type) return type.startsWith('children') ? 'parent' : 'identity';
}

/** Where it is said who is being registered. */
export const identityStep = (start: Partial<StartParams>, more?: { no_of_child: number }): Destination =>
  startsInMore(start)
    ? { route: 'BeneficiaryNonAadhaarDeclaration', params: { formValues: { beneficiary_type: typeOfScreen(start.screenName) ?? '' } } }
    : { route: 'BeneficiaryVerifyAadhaarMobile', params: { screenName: start.screenName, ...more } };

/** A newborn whose mother isn't registered comes in with her, through her form. */
export const formAfterMatch = (draft: RegistrationDraft): GuidedFormRoute | undefined =>
  draft.beneficiary_type && GUIDED_FORM_OF[bringsMother(draft) ? 'lactating_mother' : draft.beneficiary_type];
