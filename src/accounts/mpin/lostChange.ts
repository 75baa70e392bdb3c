import type { FilteredResponse } from '../../core/envelope';
import { translate } from '../../core/i18n';
import { isOutage } from '../../core/request';
import { sessionValue } from '../../core/store/sharedValue';

/** An answer to a change of the MPIN didn't come. Nobody can look up whether the change has arrived. */
const wasLost = sessionValue(false);

const MAY_HOLD = 'An earlier answer was lost. Your new MPIN may hold already: log in with it.';

/** What the user is told of a change that failed. A refusal after a lost answer may only mean that the first try has arrived. */
export function tellOfChange(reply: FilteredResponse, text: string): string {
  if (!isOutage(reply)) return wasLost.get() ? `${translate(text)}\n${translate(MAY_HOLD)}` : text;
  wasLost.set(true);
  return text;
}
