import { Api, errorOf, onceForAll, postSave } from '../../../core/request';
import { loadOptionRequests, type OptionRequest } from '../../centres/loads';

export const REASON_LENGTH = { min: 10, max: 200 };

export const cleanReason = (typed: string): string => typed.replace(/[^A-Za-z0-9 ]/g, '').slice(0, REASON_LENGTH.max);

/** A request is decided once; a reason makes it a rejection. Rejects with the text for the toast. */
export async function decideOptionRequest(awc_id: number, request: OptionRequest, reason?: string): Promise<void> {
  const isRejected = reason !== undefined;
  const body = {
    awc_id,
    beneficiary_id: request.beneficiary_id,
    unique_id: request.unique_id,
    is_accepted: Number(!isRejected),
    is_rejected: Number(isRejected),
    rejection_reason: reason ?? '',
  };
  const isDecided = async () =>
    (await loadOptionRequests(awc_id))[isRejected ? 'REJECT' : 'ACCEPT']?.some(
      ({ unique_id, rejection_reason }) => unique_id === request.unique_id && (!isRejected || rejection_reason === reason),
    ) ?? false;
  const reply = await postSave(Api.SS_SNP_OPT_REQUEST_UPDATE, body, isDecided, onceForAll(`option request ${request.unique_id}`));
  if (reply.error) throw errorOf(reply, Number(reply.data.status_code) === 899 ? 'Network is not reachable.' : 'Invalid data entry !');
}
