/*
 * Carries each API request from its address to its sealed answer. The address leads to an
 * endpoint, whose keys choose a handler among those that the areas export. Around the handler come
 * the steps they all share: check the token, open the payload, apply a rule set for tests, check
 * the sender and log the outcome. Handlers refuse by throwing, and one catch turns that into a
 * reply. `handle` reports whether the address was one of the API's at all.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import type { EndpointBase, EndpointKey } from '../src/core/endpoints';
import { checkSender } from './access';
import { Raw, Refusal, refuse, Reply, type Area } from './area';
import { clock } from './clock';
import type { Config } from './config';
import { keepOtps } from './data/otps';
import { nobody, type User } from './data/users';
import { record } from './dev/log';
import type { Rule } from './dev/protocol';
import { takeRule } from './dev/state';
import { endpointFinder } from './endpoints';
import { joinedAreas } from './folders';
import { send, sendPage } from './http';
import { doWhatIsDue } from './later';
import { checkToken } from './signIn/tokens';
import { remembered } from './memory';
import { isSupervision, payloads } from './payload';

/** These work without a session. The token refresh is one: it brings its own proof. */
const OPEN = new Set<EndpointKey>([
  'REGISTER',
  'OTP_RESEND',
  'OTP_VERIFY',
  'SET_MPIN',
  'FORGOT_MPIN',
  'FORGOT_MPIN_RESEND',
  'FORGOT_MPIN_VERIFY',
  'FORGOT_MPIN_RESET',
  'LANG_TRANSLATIONS',
  'TIMESTAMP',
  'TOKEN_REFRESH_V2',
]);

/** In these a worker rightly names somebody else: her centre's helper, the centre that a beneficiary comes from. */
const NAMES_OTHERS = new Set<EndpointKey>(['EKYC_STATUS', 'MOBILE_VERIFY_VERIFY_OTP_NEW']);

/**
 * Web pages of the app's web views are open as a whole, whatever their key.
 */
const isOpen = (key: EndpointKey, base: EndpointBase) => OPEN.has(key) || base === 'APP_WEBVIEW';

/** The main servers want "Bearer token", the supervision server the token alone. */
const tokenOf = (authorization = '', base: EndpointBase) => (isSupervision(base) ? authorization : authorization.replace(/^Bearer /, ''));

/**
 * Empties lists at any depth of plain objects and leaves other values alone: { total: 2, items:
 * [1, 2] } becomes { total: 2, items: [] }.
 */
function withEmptyLists(data: unknown): unknown {
  if (Array.isArray(data)) return [];
  if (data?.constructor !== Object) return data;
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, withEmptyLists(value)]));
}

/** Another one after each reset, which no request that is held up outlives. */
const era = remembered(() => Symbol());

/** The programme's servers: open what the app sends, ask the area's handler, seal its answer. */
export function createApi(config: Config, origin: string) {
  const handlers = joinedAreas<Area>('routes.ts');
  const findEndpoint = endpointFinder(config);
  const payload = payloads(config);

  /** True when the rule was the whole answer. */
  async function applyRule(rule: Rule, res: ServerResponse, base: EndpointBase): Promise<boolean> {
    // A delay combines with whatever follows. After it the first match decides: no answer, then an
    // envelope, then a bare error page.
    const { delayMs, noAnswer, httpStatus, status_code, code, message, errors } = rule;
    if (delayMs) await wait(delayMs);
    if (noAnswer) res.destroy();
    else if (status_code ?? code ?? message ?? errors) {
      // A rule with only a message gets status 422 and code 42200. The HTTP status goes along
      // separately, so it can differ from the one in the envelope.
      const status = status_code ?? httpStatus ?? 422;
      payload.send(res, base, { status_code: status, code: code ?? status * 100, message: message ?? '', errors }, httpStatus);
    } else if (httpStatus) sendPage(res, httpStatus, `<h1>${httpStatus}</h1>`);
    else return false;
    // A rule that only delays, loses the answer or empties lists returned false above, and the
    // request goes on to its handler.
    return true;
  }

  async function answer(req: IncomingMessage, res: ServerResponse, endpoint: NonNullable<ReturnType<typeof findEndpoint>>) {
    const { keys, base, rest } = endpoint;
    // Several keys can share one address. If none has a handler, the first still gives the log and
    // the refusal a name.
    const key = keys.find(one => handlers[one]) ?? keys[0];
    const { headers } = req;
    const who = checkToken(tokenOf(headers.authorization, base));
    // The check yields either a user or a word that says why there is none.
    const user: User | null = typeof who === 'string' ? null : who;
    const askedIn = era();
    let body: unknown;
    let data: unknown;
    // Registered before anything can fail, so that refused and dropped requests are logged too.
    // Status 0 means that the answer was not sent completely. `body` and `data` are declared
    // outside the try because they are read here at the end.
    res.on('close', () => {
      const status = res.writableFinished ? res.statusCode : 0;
      record({ key, path: req.url!, status, user: user?.mobileNumber ?? null, headers, body, data });
    });

    try {
      const opened = await payload.open(req, base);
      body = opened.body;
      // Rules come before the session check, so a test can also set the answer to a request
      // without a valid token.
      const rule = takeRule(keys);
      if (rule && (await applyRule(rule, res, base))) return;
      // A reset came while this request was waiting. It is dropped, so that it doesn't change the
      // fresh data.
      if (askedIn !== era()) return void res.destroy();
      if (!user && !isOpen(key, base)) {
        // A forged token gets a bare page, any other missing session an envelope whose code lets
        // the app tell that a refresh may help.
        if (who === 'refused') return sendPage(res, 401, '<h1>401</h1>');
        throw refuse(401, 'The access token has expired.', { code: isSupervision(base) ? 401 : 40100 });
      }
      const handler = handlers[key];
      if (!handler) throw refuse(501, `The local back end has no answer for ${key} yet.`);

      if (user && !NAMES_OTHERS.has(key)) checkSender(user, body);
      if (user) clock.begin();
      doWhatIsDue();
      const lang = headers['accept-language'] ?? 'en';
      const giveBackOtps = keepOtps();
      const result = await handler({ ...opened, user: user ?? nobody, lang, rest, now: clock.now(), headers, origin });
      // The handler has done its work, but the caller doesn't learn of it and will ask again.
      // One-time codes are given back, so that the repeated request can succeed. Other changes
      // stay.
      if (rule?.loseAnswer) {
        giveBackOtps();
        return void res.destroy();
      }
      if (result instanceof Raw) return send(res, 200, result.type, result.content);
      const parts = result instanceof Reply ? result.parts : { data: result };
      data = rule?.emptyLists ? withEmptyLists(parts.data) : parts.data;
      // A reply's own parts replace the defaults. `data` comes last, so that the emptied lists win
      // over those in `parts`.
      payload.send(res, base, { status_code: 200, code: 20001, message: 'OK', ...parts, data });
    } catch (error) {
      // A refusal is an ordinary answer. Anything else is an error in a handler, which is printed
      // and answered with 500.
      if (!(error instanceof Refusal)) console.error(`${key}:`, error);
      const { status, code, message, errors } = error instanceof Refusal ? error : refuse(500, `${key}: ${error}`);
      if (base === 'APP_WEBVIEW') sendPage(res, status, `<p>${message}</p>`);
      else payload.send(res, base, { status_code: status, code, message, errors });
    }
  }

  return async function handle(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
    const endpoint = findEndpoint(new URL(req.url!, origin).pathname);
    if (endpoint) await answer(req, res, endpoint);
    return Boolean(endpoint);
  };
}
