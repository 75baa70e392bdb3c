import type { DecodedReply, FilteredResponse } from '../envelope';
import { errorText, SOMETHING_WRONG } from './calls';

/** The data of a reply; throws with the reply's text when it was refused. With `whenAbsent`, 404 gives that instead. */
export function dataOf<Data>(reply: FilteredResponse<Data>, whenAbsent?: NoInfer<Data>): Data {
  if (whenAbsent !== undefined && Number(reply.data.status_code) === 404) return whenAbsent;
  if (reply.error) throw new Error(errorText(reply));
  return (reply.data.data ?? whenAbsent) as Data;
}

/** Some services tell a failure by `code` alone, which begins with the status. */
const statusOf = ({ status_code, code }: DecodedReply) => (status_code == null ? Number(code) / 100 : Number(status_code));

/** The back end has judged nothing: no answer came, or a proxy's page, or it has broken down. A refusal is no outage. */
export const isOutage = ({ error, data }: FilteredResponse): boolean => error && !(statusOf(data) < 500);

/** What to tell of a rejection. The text of a programming error (a TypeError and its kin) is not for a worker. */
export const faultText = (error: unknown): string => (error instanceof Error && error.name === 'Error' && error.message) || SOMETHING_WRONG;
