import { NetworkErrorCode, type FilteredResponse } from '../../core/envelope';
import { translate } from '../../core/i18n';
import { Api, errorText, postSealed, SOMETHING_WRONG } from '../../core/request';

export const NO_NETWORK = 'Network is not reachable.';

export interface Post {
  poster: string;
  /** HTML, from outside. */
  body: string;
  created: string;
  /** Above 0 for the help desk's own posts. */
  staff_id?: number;
}

export interface TicketRecord {
  ticket?: { subject: string; status: string; created: string; phone: string };
  thread?: Post[];
}

/** The help desk's own answer lies inside the API's: it can refuse in a reply that is a success to the API. */
export type DeskReply = FilteredResponse<{ status?: unknown; data?: any } | null>;

export const isAccepted = (reply: DeskReply): boolean => !reply.error && reply.data.data?.status === 'true';

export const isUnreachable = (reply: DeskReply): boolean => Number(reply.data.status_code) === NetworkErrorCode;

/** The help desk's words, where it has sent some in place of a record. */
export function reasonOf({ data }: DeskReply): string | undefined {
  const inner = data.data?.data;
  return typeof inner === 'string' && inner ? inner : undefined;
}

export const searchTicket = (ticket_id: string): Promise<DeskReply> => postSealed(Api.SEARCH_OS_TICKET, { ticket_id }, { lang: 'en' });

export const replyToTicket = (ticket_id: string, message: string): Promise<DeskReply> =>
  postSealed(Api.OS_TICKET_REPLY, { ticket_id, message, files: [] }, { lang: 'en' });

export type Raised = { type: 'ticket'; number: string } | { type: 'error'; text: string };

/** What the worker is told of a new ticket, in her language. */
export function raisedOf(reply: DeskReply): Raised {
  const { status_code, message, data } = reply.data;
  if (isAccepted(reply)) return { type: 'ticket', number: `${data?.data?.ticket_id ?? ''}` };
  if (!reply.error) return { type: 'error', text: translate(data?.data?.error_desc || message || SOMETHING_WRONG) };
  return { type: 'error', text: !status_code || isUnreachable(reply) ? translate(NO_NETWORK) : errorText(reply) };
}
