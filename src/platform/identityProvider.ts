import {
  AuthRequest,
  exchangeCodeAsync,
  fetchDiscoveryAsync,
  revokeAsync,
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
}

export const USER_CANCELLED = 'User cancelled flow';

/** Lets the user sign in at the provider and trades the code that comes back for tokens. */
export async function authorize({ issuer, clientId, clientSecret, scopes }: IdentityClient): Promise<IdentityTokens> {
  const discovery = await fetchDiscoveryAsync(issuer);
  const request = new AuthRequest({ clientId, scopes, redirectUri: redirectUrl, usePKCE: true });
  const result = await request.promptAsync(discovery);
  if (result.type === 'error') throw new Error(result.error?.message ?? result.params.error);
  if (result.type !== 'success') throw new Error(USER_CANCELLED);

  const tokens = await exchangeCodeAsync(
    {
      clientId,
      clientSecret,
      code: result.params.code,
      redirectUri: redirectUrl,
      extraParams: { code_verifier: request.codeVerifier ?? '' },
    },
    discovery,
  );
  return {
    accessToken: tokens.accessToken,
    idToken: tokens.idToken ?? '',
    refreshToken: tokens.refreshToken ?? '',
  };
}

export async function endSession({ issuer, clientId }: IdentityClient, idToken: string): Promise<void> {
  const { endSessionEndpoint } = await fetchDiscoveryAsync(issuer);
  if (!endSessionEndpoint) throw new Error('The identity provider offers no way to end a session.');
  const query = new URLSearchParams({
    id_token_hint: idToken,
    client_id: clientId,
    post_logout_redirect_uri: redirectUrl,
  });
  await visitProvider(`${endSessionEndpoint}?${query}`);
}

export async function revokeRefreshToken({ issuer, clientId, scopes }: IdentityClient, token: string): Promise<void> {
  const discovery = await fetchDiscoveryAsync(issuer);
  await revokeAsync({ clientId, scopes, token, tokenTypeHint: TokenTypeHint.RefreshToken }, discovery);
}
