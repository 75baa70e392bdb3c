import { Api, dataOf, firstCounts, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';

/** A beneficiary's own request to be registered. */
export interface BeneficiaryRequestRecord {
  id?: number | string;
  name?: string;
  name_native?: string;
  beneficiary_type?: string;
  gender?: string;
  husband_name?: string;
  mother_name?: string;
  father_name?: string;
  dob?: string;
  profile_image_path?: string;
  created_at?: string;
  status_updated_at?: string;
  reason_of_rejection?: string;
  /** Whether the beneficiary's record has been made yet. */
  accepted_status?: 'In Process' | 'Success';
  awc_name?: string;
  awc_code?: string | number;
  mobile?: string;
  mobile_verified?: string;
  secret_pin?: string | number;
  category?: string;
  resident_type?: string;
  lmp?: string;
  delivery_date?: string;
  pregnancy_order?: string | number;
  miscarried_before?: string | number;
}

export type RequestStatus = 'pending' | 'accepted' | 'rejected';

export interface Page {
  list?: BeneficiaryRequestRecord[];
  /** Goes back unchanged for the next page. The last page has none. */
  last_evaluated_key?: unknown;
}

const PAGE_DATA_SIZE = 10;

/** A 404 says that there is nothing to show. */
const ask = async <Data extends object>(url: string, body?: object) =>
  dataOf(await postSealed<Partial<Data>>(url, { awc_id: sessionIds().awc_id, ...body }), {});

export async function getRequestsCount(): Promise<Record<RequestStatus, number>> {
  const counts = await ask<Record<'PENDING' | 'APPROVED' | 'IN_PROGRESS' | 'REJECTED', number>>(Api.GET_BENEFICIARY_REQUESTS_COUNT);
  const count = (key: keyof typeof counts) => Number(counts[key]) || 0;
  return { pending: count('PENDING'), accepted: count('APPROVED') + count('IN_PROGRESS'), rejected: count('REJECTED') };
}

/** All in one page, those first whose record is still being made. */
async function getAcceptedRequests(): Promise<Page> {
  type Groups = Partial<Record<'IN_PROGRESS' | 'APPROVED', BeneficiaryRequestRecord[]>>;
  const { list } = await ask<{ list: Groups }>(Api.GET_ACCEPTED_BENEFICIARY_REQUEST);
  const marked = (group: keyof Groups, accepted_status: 'In Process' | 'Success') =>
    (list?.[group] ?? []).map(request => ({ ...request, accepted_status }));
  return { list: [...marked('IN_PROGRESS', 'In Process'), ...marked('APPROVED', 'Success')] };
}

export function getRequests(status: RequestStatus, last_evaluated_key: unknown): Promise<Page> {
  if (status === 'accepted') return getAcceptedRequests();
  const url = status === 'pending' ? Api.GET_PENDING_BENEFICIARY_REQUEST : Api.GET_REJECTED_BENEFICIARY_REQUEST;
  return ask<Page>(url, { limit: PAGE_DATA_SIZE, last_evaluated_key });
}

/** Looks through all pages of a status. */
async function isAmong(status: RequestStatus, isIt: (request: BeneficiaryRequestRecord) => boolean): Promise<boolean> {
  let page: Page = { last_evaluated_key: '' };
  do {
    page = await getRequests(status, page.last_evaluated_key);
    if (page.list?.some(isIt)) return true;
  } while (page.last_evaluated_key);
  return false;
}

/** The photo as an address that a picture can show. */
export async function getBeneficiaryImage(image_path: string | undefined): Promise<string> {
  const { type, data } = dataOf(await postSealed<{ type: string; data: string }>(Api.GET_BENEFICIARY_IMAGE, { image_path }));
  return `data:${type};base64,${data}`;
}

/** They are sent in English, whatever the worker reads. */
export const REJECTION_REASONS = ['Beneficiary already registered', 'Contact number not reachable', 'Beneficiary is not eligible'];

export type Decision = { status: 'APPROVED' } | { status: 'REJECTED'; reason_of_rejection: string };

export async function updateBeneficiaryRequest({ id }: BeneficiaryRequestRecord, decision: Decision, openedAt: number): Promise<void> {
  const isDecided = () => isAmong(decision.status === 'APPROVED' ? 'accepted' : 'rejected', request => `${request.id}` === `${id}`);
  const body = { id, aww_id: sessionIds().aww_id, ...decision };
  dataOf(await postSave(Api.BENEFICIARY_REQUEST_STATUS, body, isDecided, firstCounts(`request ${id}`, openedAt)));
}
