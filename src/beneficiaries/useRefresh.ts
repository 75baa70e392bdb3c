import { useState } from 'react';
import { isOnline } from '../core/network';
import { SOMETHING_WRONG } from '../core/request';
import { debounce } from '../core/timing';
import { showError } from '../core/toast';

/**
 * For a header's refresh icon: a burst of taps runs once, and only while the phone is online. `refresh` gives the text of its
 * failure, which she hears: the list that stays would pass for a new one.
 */
export function useRefresh(refresh: () => Promise<string | undefined>): () => void {
  const [runSoon] = useState(() =>
    debounce(async (run: typeof refresh) => {
      const fault = isOnline() ? await run() : undefined;
      if (fault !== undefined) showError(fault || SOMETHING_WRONG);
    }, 500),
  );
  return () => runSoon(refresh);
}
