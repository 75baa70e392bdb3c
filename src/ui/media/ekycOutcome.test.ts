/*
 * Checks the plain reading of addresses, by a rule that has only a return page.
 */
import { appConfig } from '../../core/config';
import { ekycOutcome } from './ekycOutcome';

const PAGE = 'https://api.example/api/status';

// `+` and `%20` both become blanks, and a missing message an empty reason. The status must match
// exactly and come first in the query; a return page inside another address's query doesn't count.
test.each([
  [`${PAGE}?status=Success&status_message=Successfully+verified`, { end: 'success' }],
  [`${PAGE}?status=Failed&status_message=user+cancelled`, { end: 'cancelled' }],
  [`${PAGE}?status=Failed&status_message=Aadhar%20not+matched`, { end: 'failed', reason: 'Aadhar not matched' }],
  [`${PAGE}?status=Failed`, { end: 'failed', reason: '' }],
  [`${PAGE}?status=Successful`, undefined],
  [`${PAGE}?id=1&status=Success`, undefined],
  [appConfig.LOCKER_CANCEL_PAGE, undefined],
  [`https://other.example/?next=${PAGE}?status=Success`, undefined],
])('an eKYC that came to %s: %j', (address, outcome) => expect(ekycOutcome(address, { returnPage: PAGE })).toEqual(outcome));
