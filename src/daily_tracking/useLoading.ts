import { useEffect, useState } from 'react';
import { withLimit } from '../core/timing';
import type { LoadRequest } from './section';

const LONGEST_MS = 8000;

type Load = (request: LoadRequest) => Promise<unknown>;

/** Runs `load` at each request. True once the latest has ended, well or badly. */
export function useAnswered(request: LoadRequest | undefined, load: Load, longestMs?: number): boolean {
  const [answered, setAnswered] = useState<LoadRequest>();
  useEffect(() => {
    if (!request) return;
    let isLatest = true;
    const done = () => isLatest && setAnswered(request);
    const timer = longestMs ? setTimeout(done, longestMs) : undefined;
    void withLimit(load(request)).then(done, done);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [request, load, longestMs]);
  return request !== undefined && answered === request;
}

/**
 * True while a load that the worker asked for is under way, for 8 seconds at most; a load that comes with the screen
 * leaves what the phone already shows in reach.
 */
export function useLoading(request: LoadRequest | undefined, load: Load): boolean {
  const isAnswered = useAnswered(request, load, LONGEST_MS);
  return Boolean(request?.forced) && !isAnswered;
}
