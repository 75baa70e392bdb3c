import { appConfig } from '../core/config';
import { readSession, removeSession } from '../core/session';
import { endSession, revokeRefreshToken, type IdentityClient } from '../platform/identityProvider';

export const identityClient: IdentityClient = {
  issuer: appConfig.KEYCLOAK_LOGIN_URL,
  clientId: 'app-tracker',
  scopes: ['openid', 'profile'],
};

/** Ends the session at the identity provider. Fails quietly: the phone signs out all the same. */
export async function keycloakLogout(): Promise<void> {
  try {
    const session = await readSession();
    if (!session?.idToken) return;
    await endSession(identityClient, session.idToken);
    // By now somebody else may have signed in.
    if ((await readSession())?.idToken === session.idToken) await removeSession();
  } catch {
    // Offline, or refused: the provider's session runs out by itself.
  }
}

export async function keycloakRevokeToken(): Promise<void> {
  try {
    const session = await readSession();
    if (session?.refreshToken) await revokeRefreshToken(identityClient, session.refreshToken);
  } catch {
    // As above.
  }
}
