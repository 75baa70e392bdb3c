/*
 * Runs the OpenID Connect sign-in below the path of its issuer. `handle` takes the requests under
 * that path: the sign-in form is served here, and the rest goes to `oidc-provider` with the path
 * cut off. A finished form hands the person's mobile number to the provider as the account id, on
 * which the claims, the grant and the ending of sessions then rely. Token, revocation and logout
 * requests also pass through `watch`, which applies development rules and logs them.
 */
import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import type { Configuration, default as Provider, interactionPolicy, KoaContextWithOIDC } from 'oidc-provider';
import type { Config } from '../config';
import { findUser } from '../data/users';
import { record } from '../dev/log';
import { takeRule } from '../dev/state';
import { readBody, sendPage } from '../http';
import { signInPage } from './signInPage';
import { endSessionsOf, MemoryStore } from './store';
import { privateKey, tokenClaims } from './tokens';

export const CLIENT = 'app-tracker';
const ACCESS_TOKEN_SECONDS = 3600;
const SESSION_SECONDS = 14 * 24 * 3600;

function configuration(config: Config, origin: string, path: string, policy: interactionPolicy.DefaultPolicy): Configuration {
  return {
    adapter: MemoryStore,
    jwks: { keys: [{ ...privateKey.export({ format: 'jwk' }), use: 'sig', alg: 'RS256' } as never] },
    cookies: { keys: [randomBytes(32).toString('hex')] },
    clients: [
      {
        client_id: CLIENT,
        client_secret: config.IDENTITY_CLIENT_SECRET,
        application_type: 'native',
        redirect_uris: ['com.veloratracker:/oauth2redirect', `${origin}/oauth2redirect`],
        post_logout_redirect_uris: ['com.veloratracker:/oauth2redirect', `${origin}/oauth2redirect`],
        grant_types: ['authorization_code', 'refresh_token'],
      },
    ],
    pkce: { required: () => true },
    clientBasedCORS: () => true,
    scopes: ['openid', 'profile', 'offline_access'],
    // Hands out a refresh token with each code, whichever scopes were asked for.
    issueRefreshToken: async () => true,
    ttl: {
      AccessToken: ACCESS_TOKEN_SECONDS,
      IdToken: ACCESS_TOKEN_SECONDS,
      RefreshToken: SESSION_SECONDS,
      Session: SESSION_SECONDS,
      Grant: SESSION_SECONDS,
      Interaction: 3600,
    },
    findAccount: async (_ctx, id) => findUser(id) && { accountId: id, claims: async () => ({ sub: id }) },
    extraTokenClaims: async (_ctx, token) => {
      const user = 'accountId' in token && findUser(token.accountId);
      return user ? tokenClaims(user) : {};
    },
    // Signing in is the consent: there is one client, the programme's own.
    loadExistingGrant: async ctx => {
      // With another grant, the tokens of this session would count no longer.
      const grantId = ctx.oidc.session!.grantIdFor(CLIENT);
      const standing = grantId && (await ctx.oidc.provider.Grant.find(grantId));
      if (standing) return standing;
      const grant = new ctx.oidc.provider.Grant({ clientId: CLIENT, accountId: ctx.oidc.session!.accountId });
      grant.addOIDCScope('openid profile offline_access');
      // The resource has to be the one of `defaultResource`; with scopes missing from the grant,
      // the provider would ask for consent.
      grant.addResourceScope(origin, 'openid profile');
      await grant.save();
      return grant;
    },
    interactions: { policy, url: (_ctx, interaction) => `${path}/sign-in/${interaction.uid}` },
    features: {
      devInteractions: { enabled: false },
      revocation: { enabled: true, allowedPolicy: (_ctx, client, token) => token.clientId === client.clientId },
      resourceIndicators: {
        enabled: true,
        defaultResource: () => origin,
        // A token request that names no resource still gets the one granted, and so a signed JWT;
        // otherwise the access token would be an opaque one for the provider's own use.
        useGrantedResource: () => true,
        getResourceServerInfo: () => ({
          scope: 'openid profile',
          audience: 'account',
          accessTokenFormat: 'jwt',
          accessTokenTTL: ACCESS_TOKEN_SECONDS,
          jwt: { sign: { alg: 'RS256' } },
        }),
      },
    },
  };
}

/** The endpoints that the log shows, by the name it gives them. */
const LOGGED: Record<string, string> = {
  '/token': 'identity/token',
  '/token/revocation': 'identity/revoke',
  '/session/end': 'identity/logout',
};
/**
 * Matches anywhere in a name: `code_verifier`, `refresh_token` and `client_secret` are hidden,
 * while `grant_type` stays readable.
 */
const SECRET_FIELDS = /secret|token|code|hint/;

/** True when a rule was the whole answer. */
async function applyRule(key: string, ctx: KoaContextWithOIDC): Promise<boolean> {
  // A rule with nothing but a delay only holds the request up: the result is then false, and the
  // provider answers as usual.
  const rule = takeRule([key]);
  if (rule?.delayMs) await wait(rule.delayMs);
  if (rule?.noAnswer) {
    // Keeps Koa from writing an answer of its own; the destroyed connection reaches the client as
    // a network failure, not as a status.
    ctx.respond = false;
    ctx.res.destroy();
  } else if (rule?.httpStatus) {
    ctx.status = rule.httpStatus;
    ctx.body = `<h1>${rule.httpStatus}</h1>`;
  }
  return Boolean(rule?.noAnswer || rule?.httpStatus);
}

function watch(provider: Provider, path: string) {
  /** Either token ends its person's session, also without the browser's cookies. */
  async function endSession(ctx: KoaContextWithOIDC) {
    // Has to run after the provider, which has by then looked up the token; where it found no
    // refresh token, there is nothing to end.
    if (ctx.path === '/token/revocation') {
      const accountId = ctx.oidc?.entities.RefreshToken?.accountId;
      if (accountId) endSessionsOf(accountId);
    }
    if (ctx.path === '/session/end') {
      const client = await provider.Client.find(CLIENT);
      // A missing hint becomes the text "undefined", which fails validation like a malformed token
      // and ends no session.
      const hint = provider.IdToken.validate(String(ctx.query.id_token_hint), client!);
      await hint.then(
        ({ payload }) => endSessionsOf(String(payload.sub)),
        () => {},
      ); // The provider itself refuses it.
    }
  }

  provider.use(async (context, next) => {
    const ctx = context as KoaContextWithOIDC;
    const key = LOGGED[ctx.path];
    if (!key) return next();
    const headers = { ...ctx.req.headers };
    // When a rule has answered, the provider never sees the request, so no token is spent and no
    // session ends; it is logged all the same.
    if (!(await applyRule(key, ctx))) {
      await next();
      await endSession(ctx);
    }
    const sent = Object.entries({ ...ctx.query, ...(ctx.oidc?.body as object | undefined) });
    const body = Object.fromEntries(sent.map(([name, value]) => [name, SECRET_FIELDS.test(name) ? '(hidden)' : value]));
    const user = ctx.oidc?.account?.accountId ?? null;
    record({ key, path: path + ctx.path, status: ctx.status, user, headers, body });
  });
}

/** It warns of every Node.js that isn't its newest, which says nothing to whoever tries the app. */
async function loadProvider() {
  // The warning comes while the module loads, so `console.warn` is replaced around a dynamic
  // import and put back even if that fails. Other warnings pass through.
  const { warn } = console;
  console.warn = (...given: unknown[]) => {
    if (!String(given[0]).includes('Unsupported runtime')) warn.apply(console, given);
  };
  try {
    return await import('oidc-provider');
  } finally {
    console.warn = warn;
  }
}

/** The identity provider, an OpenID Connect server below its issuer's path. */
export async function createIdentityProvider(config: Config, origin: string) {
  const { default: OidcProvider, interactionPolicy } = await loadProvider();
  const policy = interactionPolicy.base();
  // Without it, somebody who has signed in before would be asked to consent.
  policy.get('consent')!.checks.remove('native_client_prompt');
  const issuer = config.KEYCLOAK_LOGIN_URL;
  const path = new URL(issuer).pathname;
  const provider = new OidcProvider(issuer, configuration(config, origin, path, policy));
  watch(provider, path);
  const answer = provider.callback();

  async function signIn(req: IncomingMessage, res: ServerResponse) {
    if (req.method !== 'POST') return sendPage(res, 200, signInPage());
    const form = new URLSearchParams((await readBody(req)).toString());
    const mobileNumber = form.get('username')?.trim() ?? '';
    const user = findUser(mobileNumber);
    if (!user || user.mpin !== form.get('password')) {
      return sendPage(res, 401, signInPage(mobileNumber, 'Invalid mobile number or MPIN.'));
    }
    const { session } = await provider.interactionDetails(req, res);
    // The session that the interaction began with may be gone by now; only one that still stands
    // and belongs to another person blocks the sign-in.
    const standing = session && (await provider.Session.findByUid(session.uid));
    if (standing && standing.accountId !== user.mobileNumber) {
      return sendPage(res, 400, signInPage(mobileNumber, 'Somebody else is signed in here, and has to sign out first.'));
    }
    // Answers the request itself, by sending the browser back to the authorisation that was
    // waiting.
    await provider.interactionFinished(req, res, { login: { accountId: user.mobileNumber } });
  }

  return async function handle(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
    const url = req.url!;
    // False leaves the request to the caller, unanswered. The slash keeps out paths that merely
    // begin alike, such as `/identity2` beside `/identity`.
    if (!url.startsWith(`${path}/`)) return false;
    if (url.startsWith(`${path}/sign-in/`)) await signIn(req, res);
    else {
      // The provider's routes begin at the root: below `/identity`, `/identity/token` becomes
      // `/token`, the form that `LOGGED` uses too. `originalUrl` keeps the full address, from
      // which the provider works out where it is mounted.
      Object.assign(req, { originalUrl: url, url: url.slice(path.length) });
      await answer(req, res);
    }
    return true;
  };
}
