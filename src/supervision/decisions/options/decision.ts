import { Api, postSealed } from '../../../core/request';
import type { OptionRequest } from '../../centres/loads';

export const REASON_LENGTH = { min: 10, max: 200 };

export const cleanReason = (typed: string): string => typed.replace(/[^A-Za-z0-9 ]/g, '').slice(0, REASON_LENGTH.max);

/** A reason makes it a rejection. Rejects with the text for the toast. */
export async function decideOptionRequest(awc_id: number | undefined, request: OptionRequest, reason?: string): Promise<void> {
  const isRejected = reason !== undefined;
  const { error, data } = await postSealed(Api.SS_SNP_OPT_REQUEST_UPDATE, {
    awc_id,
    beneficiary_id: request.beneficiary_id,
    unique_id: request.unique_id,
    is_accepted: Number(!isRejected),
    is_rejected: Number(isRejected),
    rejection_reason: reason ?? '',
  });
  if (error) throw new Error(Number(data.status_code) === 899 ? 'Network is not reachable.' : 'Invalid data entry !');
}
