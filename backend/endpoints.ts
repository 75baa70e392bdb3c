import { endpointBases, type EndpointBase, type EndpointKey } from '../src/core/endpoints';
import type { Config } from './config';

/** Callers append to these. */
const EXTENDED: EndpointKey[] = ['GET_IFSC_DETAILS', 'GET_VACCINATION_DUE_LIST', 'EVENTS_TRACKING'];

export interface Endpoint {
  /** All keys of one address. */
  keys: EndpointKey[];
  base: EndpointBase;
}

/** Finds an endpoint by the path of a request; `rest` is what the caller appended. */
export function endpointFinder(config: Config) {
  const byPath = new Map<string, Endpoint>();
  for (const [key, base] of endpointBases()) {
    const path = new URL(config.api[key].replace('{lang}', '')).pathname;
    const known = byPath.get(path);
    if (known) known.keys.push(key);
    else byPath.set(path, { keys: [key], base });
  }
  const extended = [...byPath].filter(([, { keys }]) => keys.some(key => EXTENDED.includes(key)));

  return (path: string): (Endpoint & { rest: string }) | undefined => {
    const exact = byPath.get(path);
    if (exact) return { ...exact, rest: '' };
    for (const [start, endpoint] of extended) {
      const prefix = start.endsWith('/') ? start : `${start}/`;
      if (path.startsWith(prefix)) return { ...endpoint, rest: decodeURIComponent(path.slice(prefix.length)) };
    }
  };
}
