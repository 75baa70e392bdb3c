// What travels to and from the switches under /dev. It holds types only: the journeys may read this file, and no other here.

/** One request that the app made. */
export interface LogEntry {
  at: string;
  /** The endpoint's name, as in `src/core/endpoints.json`. */
  key: string;
  path: string;
  status: number;
  /** The mobile number of the one who asked. */
  user: string | null;
  headers: Record<string, string | string[] | undefined>;
  body: any;
  /** How many rows the reply's list held, or each of its lists by name. */
  rows: number | Record<string, number>;
}

/** What the next calls of an endpoint get instead of its own answer. */
export interface Rule {
  /** An endpoint's name, or "*" for all. */
  key: string;
  times?: number;
  /** Waits first. Alone, the endpoint then answers as ever. */
  delayMs?: number;
  /** Alone: a bare error page with this status, as a proxy would send it, without envelope. */
  httpStatus?: number;
  status_code?: number;
  code?: number;
  message?: string;
  errors?: unknown;
  /** Cuts the connection. */
  noAnswer?: boolean;
  /** The endpoint does its work, and then the connection is cut. */
  loseAnswer?: boolean;
  /** The endpoint answers, but with nothing in its lists. */
  emptyLists?: boolean;
}

export interface BackendState {
  /** The servers' clock: an ISO time, "next morning", or "real" for this computer's. */
  now?: string;
  remoteConfig?: { minimum_supported_version?: string; force_update?: boolean };
  expireTokens?: boolean;
  refresh?: 'normal' | 'refuse' | 'drop';
}
