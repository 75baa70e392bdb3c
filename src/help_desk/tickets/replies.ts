import type { FilteredResponse } from '../../core/envelope';
import { translate } from '../../core/i18n';
import { Api, eachFormAdds, errorOf, errorText, isOutage, postSave, postSealed, SOMETHING_WRONG } from '../../core/request';
import { isAnswerLost, withDoubt } from '../lostAnswer';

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

/** The help desk's words, where it has sent some in place of a record. */
export function reasonOf({ data }: DeskReply): string | undefined {
  const inner = data.data?.data;
  return typeof inner === 'string' && inner ? inner : undefined;
}

export const searchTicket = (ticket_id: string): Promise<DeskReply> => postSealed(Api.SEARCH_OS_TICKET, { ticket_id }, { lang: 'en' });

/** A ticket that can't be had is shown empty, and can still be answered. */
export async function loadTicket(number: string): Promise<TicketRecord> {
  const reply = await searchTicket(number);
  if (isOutage(reply)) throw errorOf(reply);
  return (isAccepted(reply) && reply.data.data?.data) || {};
}

/** Without what HTML writes in its own way. */
const bare = (text: string) => text.replace(/[\s&<>"']/g, '');
const wordsOf = ({ body }: Post) => bare(body.replace(/<[^>]*>|&#?\w+;/g, ''));

/** She may ask the same twice, so this post has arrived when there is one more of them than before. */
function arrivalOf(ticket_id: string, message: string, thread: Post[] | undefined) {
  const equalIn = (posts: Post[] = []) => posts.filter(post => wordsOf(post) === bare(message)).length;
  const countEqual = async () => equalIn((await loadTicket(ticket_id)).thread);
  const lookUp = (before: number) => async () => (await countEqual()) > before && { status: 'true' };
  return thread ? lookUp(equalIn(thread)) : countEqual().then(lookUp);
}

interface Entered {
  /** When the box was last empty. */
  since: number;
  /** The posts that stand above it. Undefined where one may be missing: they are then asked for before the reply goes out. */
  thread: Post[] | undefined;
}

export const replyToTicket = (ticket_id: string, message: string, { since, thread }: Entered): Promise<DeskReply> =>
  postSave(Api.OS_TICKET_REPLY, { ticket_id, message, files: [] }, arrivalOf(ticket_id, message, thread), {
    ...eachFormAdds(since, `ticket ${ticket_id}`),
    isAccepted,
    lang: 'en',
  });

export type Raised = { type: 'ticket'; number: string } | { type: 'error'; text: string };

/** What the worker is told of a new ticket, in her language. */
export function raisedOf(reply: DeskReply): Raised {
  const { message, data } = reply.data;
  if (isAccepted(reply)) return { type: 'ticket', number: `${data?.data?.ticket_id ?? ''}` };
  if (!reply.error) return { type: 'error', text: translate(data?.data?.error_desc || message || SOMETHING_WRONG) };
  return { type: 'error', text: isAnswerLost(reply) ? withDoubt(reply, NO_NETWORK) : errorText(reply) };
}
