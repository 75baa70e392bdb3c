import {
  AuthRequest,
  exchangeCodeAsync,
  fetchDiscoveryAsync,
  Prompt,
  ResponseError,
  RevokeTokenRequest,
  TokenTypeHint,
} from 'expo-auth-session';
import { redirectUrl, visitProvider } from './identityBrowser';

export interface IdentityClient {
  issuer: string;
  clientId: string;
  clientSecret?: string;
  scopes: string[];
}

export interface IdentityTokens {
  accessToken: string;
  idToken: string;
  refreshToken: string;
  /** Where the provider takes the refresh token back. */
  revocationUrl?: string;
}

export const USER_CANCELLED = 'User cancelled flow';

const LIMIT_MS = 30_000;

/**
 * The phone itself waits for an answer without end, and until it comes nobody can press LOGIN again. Whatever isn't the
 * provider's own word, such as a captive portal's page, is no answer.
 */
async function answered<Answer>(request: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, LIMIT_MS);
  });
  try {
    return await Promise.race([request, limit]);
  } catch (error) {
    throw error instanceof ResponseError ? error : new Error('Network is not reachable.');
  } finally {
    clearTimeout(timer!);
  }
}

const discover = (issuer: string) => answered(fetchDiscoveryAsync(issuer));

/**
 * Lets the user sign in at the provider and trades the code that comes back for tokens. Where the provider still knows
 * the last user, it asks nothing unless told to.
 */
export async function authorize(
  { issuer, clientId, clientSecret, scopes }: IdentityClient,
  { asksAgain }: { asksAgain: boolean },
): Promise<IdentityTokens> {
  const discovery = await discover(issuer);
  const prompt = asksAgain ? Prompt.Login : undefined;
  const request = new AuthRequest({ clientId, scopes, redirectUri: redirectUrl, usePKCE: true, prompt });
  const result = await request.promptAsync(discovery);
  if (result.type === 'error') throw new Error(result.error?.message ?? result.params.error);
  if (result.type !== 'success') throw new Error(USER_CANCELLED);

  const tokens = await answered(
    exchangeCodeAsync(
      {
        clientId,
        clientSecret,
        code: result.params.code,
        redirectUri: redirectUrl,
        extraParams: { code_verifier: request.codeVerifier ?? '' },
      },
      discovery,
    ),
  );
  return {
    accessToken: tokens.accessToken,
    idToken: tokens.idToken ?? '',
    refreshToken: tokens.refreshToken ?? '',
    revocationUrl: discovery.revocationEndpoint,
  };
}

/** Opens the provider's page for it, unless that isn't wanted any more once its address is known. */
export async function endSession({ issuer, clientId }: IdentityClient, idToken: string, isWanted: () => boolean): Promise<void> {
  const { endSessionEndpoint } = await discover(issuer);
  if (!isWanted()) return;
  if (!endSessionEndpoint) throw new Error('The identity provider offers no way to end a session.');
  const query = new URLSearchParams({
    id_token_hint: idToken,
    client_id: clientId,
    post_logout_redirect_uri: redirectUrl,
  });
  await visitProvider(`${endSessionEndpoint}?${query}`);
}

/**
 * Whether the provider has taken the token back, and with it the session of its own that the sign-in began. A captive
 * portal says so too, with a page.
 */
export async function revokeRefreshToken(
  { clientId, clientSecret }: IdentityClient,
  token: string,
  revocationUrl: string,
  signal: AbortSignal,
): Promise<boolean> {
  const tokenTypeHint = TokenTypeHint.RefreshToken;
  const reply = await fetch(revocationUrl, {
    method: 'POST',
    headers: new RevokeTokenRequest({ clientId, clientSecret, token, tokenTypeHint }).getHeaders(),
    body: new URLSearchParams({ token, token_type_hint: tokenTypeHint, client_id: clientId }).toString(),
    signal,
  });
  return reply.ok && !(await reply.text()).trimStart().startsWith('<');
}
