import { Api, dataOf, isOutage, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import type { ReferralStatus } from './rules';

/** A child's referrals, and one more entry without a number where another may begin. A refusal stands for none. */
export async function loadReferrals(beneficiary_id: unknown): Promise<ReferralStatus[]> {
  const reply = await postSealed<ReferralStatus[]>(Api.REFERRAL_STATUS, { beneficiary_id, awc_id: sessionIds().awc_id });
  return reply.error && !isOutage(reply) ? [] : dataOf(reply, []);
}
