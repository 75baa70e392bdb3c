import { appNavigation } from '../core/navigation';
import type { ComparingWay } from '../core/request';
import { contextState } from '../core/store/contextStore';
import type { ListRecord } from '../storage/cache/lists';
import { savePerson } from '../storage/cache/savePerson';

/** What each screen of a referral hands to the next. */
export interface ReferralRoad {
  theProfileData: ListRecord;
  /** "" while the child has no referral. */
  referId?: number | string;
  /** The time of the last measurement; no referral lies before it. */
  minBeneReferDate?: string;
  /** The child's class of nutrition and its day, with which a referral begins. */
  health_condition?: string;
  health_condition_date?: string;
}

/** Posts a step in the name of the centre and the child. `lookUp` finds it when its answer was lost. Rejects with the reply's message. */
export async function sendForChild<Data>(
  url: string,
  child: ListRecord,
  fields: object,
  lookUp: () => Promise<unknown>,
  way: ComparingWay<unknown>,
): Promise<Data | undefined> {
  const { awc_id, awc_name, awc_code } = contextState().userData ?? {};
  const { id: beneficiary_id, beneficiary_type, name: beneficiary_name, gender, dob } = child;
  const body = { awc_id, awc_name, awc_code, beneficiary_id, beneficiary_type, beneficiary_name, gender, dob, ...fields };
  const { error, data } = await savePerson<Data>(child, url, body, lookUp, way);
  if (error) throw new Error(data.message);
  return data.data;
}

export const backToProfile = (): void =>
  appNavigation.closeScreens([
    'BeneficiaryReferral',
    'AppetiteTest',
    'ReferralAdditionalInfo',
    'RefusedFood',
    'AdditionalInfoResult',
    'AdditionalResultSuccess',
  ]);
