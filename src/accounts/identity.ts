import { appConfig } from '../core/config';
import { readSession, STANDING_SIGN_IN, type SignInToEnd } from '../core/session';
import { limited } from '../core/timing';
import { endSession, revokeRefreshToken, type IdentityClient } from '../platform/identityProvider';
import { keyValueStore } from '../platform/keyValueStore';

export const identityClient: IdentityClient = {
  issuer: appConfig.KEYCLOAK_LOGIN_URL,
  clientId: 'app-tracker',
  clientSecret: appConfig.IDENTITY_CLIENT_SECRET,
  scopes: ['openid', 'profile'],
};

let signIns = 0;

/** The phone opens one page of the provider's at a time. From now on it is the sign-in's, and no late logout's. */
export const takeBrowser = (): void => void (signIns += 1);

/** Ends the session at the identity provider. Fails quietly: the phone signs out all the same. */
export async function keycloakLogout(): Promise<void> {
  const before = signIns;
  try {
    const session = await readSession();
    if (session?.idToken) await endSession(identityClient, session.idToken, () => signIns === before);
  } catch {
    // Offline, or refused: the refresh token is still to be taken back.
  }
}

const LIMIT_MS = 30_000;

/** In the token's place once that is taken back. With nothing there, as on a new phone, somebody may be signed in. */
const NOBODY = 'nobody';

let revoking: Promise<boolean> | undefined;

/**
 * Has the identity provider take back the last sign-in. While it stands, the phone's browser lets whoever comes next in
 * as the last person. True only when nobody is signed in there.
 */
export function keycloakRevokeToken(): Promise<boolean> {
  revoking ??= revoke()
    .catch(() => false)
    .finally(() => {
      revoking = undefined;
    });
  return revoking;
}

async function revoke(): Promise<boolean> {
  const held = await keyValueStore.getItem(STANDING_SIGN_IN);
  if (!held || held === NOBODY) return held === NOBODY;
  const { refreshToken, revocationUrl }: SignInToEnd = JSON.parse(held);
  if (!revocationUrl) return false;
  const aborter = new AbortController();
  const isRevoked = await limited(revokeRefreshToken(identityClient, refreshToken, revocationUrl, aborter.signal), LIMIT_MS);
  // Sent later, it would end what the next sign-in has begun.
  aborter.abort();
  if (isRevoked) await keyValueStore.setItem(STANDING_SIGN_IN, NOBODY);
  return isRevoked ?? false;
}
