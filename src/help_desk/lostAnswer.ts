import { NetworkErrorCode, type FilteredResponse } from '../core/envelope';
import { translate } from '../core/i18n';

/** No answer came, or a page in its place. */
export const isAnswerLost = ({ error, data }: FilteredResponse): boolean =>
  error && (!data.status_code || Number(data.status_code) === NetworkErrorCode);

const MAY_HAVE_ARRIVED = 'It may have arrived all the same. Sent again, it would be there twice.';

/** For what the worker can't look up, and what stands there twice when she sends it again. */
export const withDoubt = (reply: FilteredResponse, text: string): string =>
  isAnswerLost(reply) ? `${translate(text)}\n${translate(MAY_HAVE_ARRIVED)}` : text;
