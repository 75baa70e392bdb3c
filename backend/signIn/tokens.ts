import { createPublicKey, generateKeyPairSync, verify } from 'node:crypto';
import { findUser, type User } from '../data/users';

const DEFAULT_ROLES = ['default-roles-velora-tracker-prod', 'offline_access', 'uma_authorization'];

export const { privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
const publicKey = createPublicKey(privateKey);

/** Tokens carry the count they were issued under; raising it makes all of them expired. */
let tokenAge = 1;
export const expireTokens = () => void tokenAge++;

/** What an access token says about its person. */
export const tokenClaims = (user: User) => ({
  name: user.name,
  given_name: user.name.split(' ')[0],
  family_name: user.name.split(' ').slice(1).join(' '),
  preferred_username: user.mobileNumber,
  phoneNumber: user.mobileNumber,
  velora_zovorad_id: `${user.id}`,
  realm_access: { roles: [...user.roles, ...DEFAULT_ROLES] },
  ...user.claims,
  token_age: tokenAge,
});

/** Whose access token this is. */
export function checkToken(token: string): User | 'expired' | 'refused' {
  try {
    const [head, body, signature] = token.split('.');
    const genuine = verify('sha256', Buffer.from(`${head}.${body}`), publicKey, Buffer.from(signature, 'base64url'));
    const claims = JSON.parse(Buffer.from(body, 'base64url').toString());
    const user = genuine && findUser(claims.phoneNumber);
    if (!user) return 'refused';
    return claims.token_age < tokenAge || claims.exp * 1000 <= Date.now() ? 'expired' : user;
  } catch {
    return 'refused';
  }
}
