import { useEffect, useState } from 'react';
import type { LoadRequest } from './section';

const LONGEST_MS = 8000;

/**
 * Runs `load` at each request. True while a load that the worker asked for is under way, for 8 seconds at most; a load
 * that comes with the screen leaves what the phone already shows in reach.
 */
export function useLoading(request: LoadRequest, load: (request: LoadRequest) => Promise<unknown>): boolean {
  const [doneRun, setDoneRun] = useState(0);
  useEffect(() => {
    const done = () => setDoneRun(request.run);
    const timer = setTimeout(done, LONGEST_MS);
    void load(request)
      .catch(() => undefined)
      .then(done);
    return () => clearTimeout(timer);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a request is answered once, whatever else changes
  }, [request]);
  return request.forced && doneRun !== request.run;
}
