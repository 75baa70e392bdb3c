/*
 * Runs an OpenID Connect server with a sign-in page of its own. A request below the issuer's path
 * goes either to the sign-in form or, with that path cut off, to the provider library. An
 * authorization request without a session is sent to the form; once number and MPIN fit, the
 * library takes over again and issues the tokens. A middleware around the library prepares
 * revocation and logout requests and logs their outcome.
 */
import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Configuration, default as Provider, interactionPolicy } from 'oidc-provider';
import type { Config } from '../config';
import { findUser } from '../data/users';
import { record } from '../dev/log';
import { readBody, sendPage } from '../http';
import { signInPage } from './signInPage';
import { endSessionsOf, MemoryStore } from './store';
import { privateKey, tokenClaims } from './tokens';

export const CLIENT = 'app-tracker';
const ACCESS_TOKEN_SECONDS = 3600;
/**
 * Fourteen days, or 1,209,600 seconds. Refresh token, session and grant share this span, so that a
 * refresh token doesn't outlast the grant it depends on.
 */
const SESSION_SECONDS = 14 * 24 * 3600;

/**
 * The cookie key is drawn anew on each call, so cookies signed before a restart no longer count
 * afterwards.
 */
function configuration(
  config: Config,
  origin: string,
  path: string,
  policy: interactionPolicy.DefaultPolicy,
): Configuration {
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
    // Each sign-in yields a refresh token, whether or not the request asked for `offline_access`.
    issueRefreshToken: async () => true,
    ttl: {
      AccessToken: ACCESS_TOKEN_SECONDS,
      IdToken: ACCESS_TOKEN_SECONDS,
      RefreshToken: SESSION_SECONDS,
      Session: SESSION_SECONDS,
      Grant: SESSION_SECONDS,
      Interaction: 3600,
    },
    // An unknown id gives a falsy value, which tells the provider that there is no such account.
    findAccount: async (_ctx, id) => findUser(id) && { accountId: id, claims: async () => ({ sub: id }) },
    // Not every kind of token has an account, hence the `in` check; without a user nothing is
    // added.
    extraTokenClaims: async (_ctx, token) => {
      const user = 'accountId' in token && findUser(token.accountId);
      return user ? tokenClaims(user) : {};
    },
    // Signing in is the consent: there is one client, the programme's own.
    loadExistingGrant: async ctx => {
      // The grant must be saved before it is returned, since codes and tokens refer to it by its
      // id.
      const grant = new ctx.oidc.provider.Grant({ clientId: CLIENT, accountId: ctx.oidc.session!.accountId });
      grant.addOIDCScope('openid profile offline_access');
      grant.addResourceScope(origin, 'openid profile');
      await grant.save();
      return grant;
    },
    interactions: { policy, url: (_ctx, interaction) => `${path}/sign-in/${interaction.uid}` },
    features: {
      devInteractions: { enabled: false },
      revocation: { enabled: true },
      resourceIndicators: {
        enabled: true,
        // A request that names no resource gets this one. Without a resource the settings below
        // wouldn't apply, and the access token would be opaque instead of a JWT.
        defaultResource: () => origin,
        // Lets the token endpoint use the resource granted at sign-in, without the app naming it
        // again.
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
 * Matches any part of a name: `refresh_token`, `code_verifier` and `id_token_hint` are hidden,
 * while `grant_type` stays readable.
 */
const SECRET_FIELDS = /secret|token|code|hint/;

/**
 * What stands before `next()` changes the request that the provider will see; what stands after it
 * reads the result.
 */
function watch(provider: Provider, config: Config, path: string) {
  const credentials = Buffer.from(`${CLIENT}:${config.IDENTITY_CLIENT_SECRET}`).toString('base64');
  provider.use(async (ctx, next) => {
    // Whoever holds a refresh token may revoke it: signing out works without the client's secret.
    if (ctx.path === '/token/revocation') ctx.req.headers.authorization = `Basic ${credentials}`;

    // Ends the session by the token alone: the request may come without the browser's cookies.
    if (ctx.path === '/session/end') {
      // The user to sign out is read from the token's `sub`, and only if the provider accepts the
      // token.
      const hint = provider.IdToken.validate(String(ctx.query.id_token_hint), (await provider.Client.find(CLIENT))!);
      await hint.then(({ payload }) => endSessionsOf(String(payload.sub)), () => {}); // The provider itself refuses it.
    }
    // The status, the parsed body and the account are known only after the provider has answered.
    await next();

    const key = LOGGED[ctx.path];
    if (!key) return;
    // If a name occurs in both the query and the body, the value from the body is logged.
    const sent = { ...ctx.query, ...(ctx.oidc?.body as object | undefined) };
    record({
      key,
      path: path + ctx.path,
      status: ctx.status,
      user: ctx.oidc?.account?.accountId ?? null,
      headers: ctx.req.headers,
      body: Object.fromEntries(
        Object.entries(sent).map(([name, value]) => [name, SECRET_FIELDS.test(name) ? '(hidden)' : value]),
      ),
    });
  });
}

/** The identity provider, an OpenID Connect server below its issuer's path. */
export async function createIdentityProvider(config: Config, origin: string) {
  // The import at the top brings only types and is gone at run time, so the library itself is
  // loaded here.
  const { default: OidcProvider, interactionPolicy } = await import('oidc-provider');
  const policy = interactionPolicy.base();
  // Without it, somebody who has signed in before would be asked to consent.
  policy.get('consent')!.checks.remove('native_client_prompt');
  const issuer = config.KEYCLOAK_LOGIN_URL;
  const path = new URL(issuer).pathname;
  const provider = new OidcProvider(issuer, configuration(config, origin, path, policy));
  watch(provider, config, path);
  const answer = provider.callback();

  // Any method but POST shows the empty form. A failed attempt shows it again with the number
  // filled in, and the message doesn't tell whether number or MPIN was wrong.
  async function signIn(req: IncomingMessage, res: ServerResponse) {
    if (req.method !== 'POST') return sendPage(res, 200, signInPage());
    const form = new URLSearchParams((await readBody(req)).toString());
    const mobileNumber = form.get('username')?.trim() ?? '';
    const user = findUser(mobileNumber);
    if (!user || user.mpin !== form.get('password')) {
      return sendPage(res, 401, signInPage(mobileNumber, 'Invalid mobile number or MPIN.'));
    }
    // Hands the result to the provider, which sends the browser back to the authorization request
    // that was waiting.
    await provider.interactionFinished(req, res, { login: { accountId: user.mobileNumber }, consent: {} });
  }

  // Resolves to false, with nothing sent, when the address lies outside the issuer's path, so that
  // the caller can try another handler.
  return async function handle(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
    const url = req.url!;
    if (!url.startsWith(`${path}/`)) return false;
    if (url.startsWith(`${path}/sign-in/`)) await signIn(req, res);
    else {
      // With a path of `/id`, `/id/token` becomes `/token`, the form in which the provider knows
      // its routes. From `originalUrl` it can tell the path it is mounted below and put that into
      // the addresses it makes.
      Object.assign(req, { originalUrl: url, url: url.slice(path.length) });
      await answer(req, res);
    }
    return true;
  };
}
