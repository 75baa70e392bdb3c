import { toByteArray } from 'base64-js';
import type { AppConfig } from '../core/settings';
import type { UserSession } from '../core/session';
import type { IdentityTokens } from '../platform/identityProvider';

/** Roles that the provider gives everybody; nobody works under them. */
const DEFAULT_ROLES = ['offline_access', 'default-roles-velora-tracker-prod', 'uma_authorization', 'default-roles-velora-tracker'];

export const workingRolesOf = (roles: string[]): string[] => roles.filter(role => !DEFAULT_ROLES.includes(role));

function claimsOf(accessToken: string): Record<string, any> {
  const payload = accessToken.split('.')[1].replace(/-/g, '+').replace(/_/g, '/');
  const padded = payload.padEnd(Math.ceil(payload.length / 4) * 4, '=');
  return JSON.parse(new TextDecoder().decode(toByteArray(padded)));
}

/** Null when the claim is there but no number. */
function integerOf(claim: unknown, whenAbsent: number | null): number | null {
  if (claim === undefined || claim === null || claim === '') return whenAbsent;
  const number = Number.parseInt(String(claim), 10);
  return Number.isNaN(number) ? null : number;
}

/** The session record: every claim of the access token, with the app's own fields laid over them. */
export function buildSession(tokens: IdentityTokens, config: Pick<AppConfig, 'HELP_DESK_MAIL_DOMAIN'>): UserSession {
  const claims = claimsOf(tokens.accessToken);
  return {
    ...claims,
    token: tokens.accessToken,
    idToken: tokens.idToken,
    refreshToken: tokens.refreshToken,
    revocationUrl: tokens.revocationUrl,
    mobile_number: JSON.parse(claims.phoneNumber),
    enter_data_past_allowed_days: 90,
    height_unit: 'cm',
    os_ticket_email_host: config.HELP_DESK_MAIL_DOMAIN,
    id: integerOf(claims.velora_zovorad_id, null),
    awc_id: integerOf(claims.awc_id, 0),
    state_id: integerOf(claims.state_id, 0),
    project_id: integerOf(claims.project_id, 0),
    district_id: integerOf(claims.district_id, 0),
    sector_id: integerOf(claims.sector_id, 0),
    status: 'enabled',
    ...(claims.default_role && { selectedUserRole: claims.default_role }),
  };
}

export type Access = { denied: true } | { denied: false; workingRoles: string[] };

/** Who may work with the app, and under which roles. */
export function accessOf({ realm_access, ss_access }: Pick<UserSession, 'realm_access' | 'ss_access'>): Access {
  const roles = realm_access?.roles ?? [];
  const workingRoles = workingRolesOf(roles);
  const shutOut = String(ss_access) === '0' && !roles.some(role => role.toLowerCase() === 'aww');
  return shutOut || workingRoles.length === 0 ? { denied: true } : { denied: false, workingRoles };
}
