/*
 * Renews a session by sending the caller's refresh token to the identity provider's token
 * endpoint, with the client's own credentials in the Basic header, and renames the fields of the
 * reply for the app.
 */
import { area, refuse } from '../area';
import { buildConfig } from '../config';
import { CLIENT } from './provider';

export default area({
  /** Trades the session's refresh token for new tokens, at the identity provider itself. */
  TOKEN_REFRESH_V2: async ({ headers, origin }) => {
    const { KEYCLOAK_LOGIN_URL, IDENTITY_CLIENT_SECRET } = buildConfig(origin);
    const refreshToken = (headers.authorization ?? '').replace(/^Bearer /, '');
    const answer = await fetch(`${KEYCLOAK_LOGIN_URL}/token`, {
      method: 'POST',
      headers: { Authorization: `Basic ${Buffer.from(`${CLIENT}:${IDENTITY_CLIENT_SECRET}`).toString('base64')}` },
      body: new URLSearchParams({ grant_type: 'refresh_token', refresh_token: refreshToken }),
    });
    // Read before the status is checked, since a refusal's reason comes from the same body.
    const tokens: any = await answer.json();
    if (!answer.ok) throw refuse(401, tokens.error_description, { code: 401 });
    return { token: tokens.access_token, refreshToken: tokens.refresh_token, idToken: tokens.id_token };
  },
});
