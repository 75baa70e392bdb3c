import { useState } from 'react';
import { isOnline } from '../core/network';
import { debounce } from '../core/timing';

/** For a header's refresh icon: a burst of taps runs once, and only while the phone is online. */
export function useRefresh(refresh: () => unknown): () => void {
  const [runSoon] = useState(() => debounce((run: () => unknown) => void (isOnline() && run()), 500));
  return () => runSoon(refresh);
}
