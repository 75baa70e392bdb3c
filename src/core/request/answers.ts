import type { FilteredResponse } from '../envelope';
import { errorText, SOMETHING_WRONG, statusIn, type SupervisionReply } from './calls';

/** The data of a reply; throws with the reply's text when it was refused. With `whenAbsent`, 404 gives that instead. */
export function dataOf<Data>(reply: FilteredResponse<Data>, whenAbsent?: NoInfer<Data>): Data {
  if (whenAbsent !== undefined && Number(reply.data.status_code) === 404) return whenAbsent;
  if (reply.error) throw errorOf(reply);
  return (reply.data.data ?? whenAbsent) as Data;
}

/** The back end has judged nothing: no answer came, or a proxy's page, or it has broken down. A refusal is no outage. */
export const isOutage = ({ error, data }: FilteredResponse): boolean => error && !(Number(statusIn(data)) < 500);

/** The same for the supervision back end, whose replies have status 0 when a proxy has refused. */
export const isSupervisionOutage = ({ failed, status }: SupervisionReply): boolean => failed && !(status >= 200 && status < 500);

/** What a failed reply is thrown as. */
export const errorOf = (reply: FilteredResponse, text = errorText(reply)): Error =>
  Object.assign(new Error(text), { isOutage: isOutage(reply) });

/** Whether it was thrown for a reply that never came, and not for a refusal. */
export const isUnanswered = (error: unknown): boolean => (error as { isOutage?: boolean } | undefined)?.isOutage === true;

/** What to tell of a rejection. The text of a programming error (a TypeError and its kin) is not for a worker. */
export const faultText = (error: unknown): string => (error instanceof Error && error.name === 'Error' && error.message) || SOMETHING_WRONG;
