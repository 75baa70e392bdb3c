import paths from './endpoints.json';
import type { AppConfig } from './settings';

type Paths = typeof paths;
export type EndpointBase = keyof Paths;
export type EndpointKey = { [Base in EndpointBase]: keyof Paths[Base] }[EndpointBase];

/** Joins each base address with its paths. Nothing is escaped: a caller that appends typed text encodes it. */
export function buildApi(config: AppConfig): Readonly<Record<EndpointKey, string>> {
  const entries = Object.entries(paths).flatMap(([base, endpoints]) =>
    Object.entries(endpoints).map(([key, path]) => [key, config[base as EndpointBase] + path]),
  );
  return Object.freeze(Object.fromEntries(entries));
}

/** The base that each endpoint belongs to; it decides which payload envelope and token form the back end speaks. */
export function endpointBases(): Map<EndpointKey, EndpointBase> {
  return new Map(
    Object.entries(paths).flatMap(([base, endpoints]) =>
      Object.keys(endpoints).map(key => [key as EndpointKey, base as EndpointBase] as const),
    ),
  );
}
