import { Api, dataOf, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import type { ReferralStatus } from './rules';

/** A child's referrals, and one more entry without a number where another may begin. */
export const loadReferrals = async (beneficiary_id: unknown): Promise<ReferralStatus[]> =>
  dataOf(await postSealed<ReferralStatus[]>(Api.REFERRAL_STATUS, { beneficiary_id, awc_id: sessionIds().awc_id }), []);
