/*
 * An area of the back end is a folder with a `routes.ts`, which is found by itself:
 *
 *   const visits = remembered(() => [{ id: 1, awc_id: 1001, done: false }]);   // as new after every reset
 *
 *   export default area({
 *     HOMEVISIT_DUE_LIST: ({ user }) => visits().filter(visit => visit.awc_id === user.awcId),
 *     HOMEVISIT_SAVE_ANSWERS: ({ body }) => {
 *       const visit = visits().find(one => one.id === Number(body.id));
 *       if (!visit) throw refuse(404, 'No such home visit.');
 *       visit.done = true;
 *     },
 *   });
 *
 * Keys are those of `src/core/endpoints.json`; of several with one address, the first that has a handler answers.
 * What a handler returns is the reply's `data`. `reply({ message, code, data })` says more than data, and
 * `raw('text/html', page)` answers without envelope: pictures, recordings, web pages. Envelopes, tokens, log and
 * `/dev/rules` are dealt with around the handler. Centres, people and beneficiaries stand in `data/`, for all areas.
 * Found in the same way are an area's `samples.ts`, its public files in `cdn.ts` and its switches in `dev.ts`.
 */
import type { IncomingHttpHeaders } from 'node:http';
import type { Dayjs } from 'dayjs';
import type { EndpointKey } from '../src/core/endpoints';
import type { User } from './data/users';

export interface Call {
  /** The opened payload of a POST (without envelope: its text fields), or the query of a GET. */
  body: any;
  /** Who calls. Endpoints that work without a session get `nobody` when no valid token came. */
  user: User;
  /** The app's language code. */
  lang: string;
  /** What the caller appended to the endpoint's path: "SBIN0001234" of "bankInfo/SBIN0001234". */
  rest: string;
  /** The servers' clock, as the wall clock in India shows it. */
  now: Dayjs;
  /** All fields of the request, for those that send files beside the payload. */
  form: FormData;
  headers: IncomingHttpHeaders;
  /** Where this back end stands, for addresses that a reply holds. */
  origin: string;
}

export type Handler = (call: Call) => unknown;
export type Area = Partial<Record<EndpointKey, Handler>>;

export const area = (handlers: Area): Area => handlers;

interface Parts {
  data?: unknown;
  message?: string;
  code?: number;
  /** Few endpoints answer with members of their own beside `data`. */
  [member: string]: unknown;
}

export class Reply {
  constructor(readonly parts: Parts) {}
}
export const reply = (parts: Parts) => new Reply(parts);

export class Raw {
  constructor(
    readonly type: string,
    readonly content: string | Uint8Array,
  ) {}
}
export const raw = (type: string, content: string | Uint8Array) => new Raw(type, content);

export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code: number,
    readonly errors: unknown,
  ) {
    super(message);
  }
}

/** `status` is both HTTP status and `status_code`; `errors` is a map like { mobile_no: { message: '...' } }. */
export const refuse = (status: number, message: string, more: { code?: number; errors?: unknown } = {}) =>
  new Refusal(status, message, more.code ?? status * 100, more.errors ?? null);

/** A refusal with `errors`, from a message for each field at fault. */
export const refuseFields = (faults: Record<string, string>, message = Object.values(faults)[0]) =>
  refuse(422, message, { errors: Object.fromEntries(Object.entries(faults).map(([field, text]) => [field, { message: text }])) });
