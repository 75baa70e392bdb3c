import { Api, postSupervision, SOMETHING_WRONG } from '../../core/request';
import { readSession, type UserSession } from '../../core/session';
import { sessionValue } from '../../core/store/sharedValue';
import { buildNumber, ipAddress } from '../../platform/appInfo';
import { phoneIdentity } from '../../platform/phoneIdentity';
import { workingRolesOf } from '../session';

/** One charge of the user, as the supervision back end describes it. */
export interface Charge {
  role_name?: string;
  project_name?: string;
  district_name?: string;
  sector_name?: string;
  /** A worker's charge names the centre here. */
  sector_id?: string | number;
  /** The role of the session that the charge belongs to, and its title. Without them nobody can work in it. */
  text?: string;
  subText?: string;
  [field: string]: unknown;
}

/** The user's charges as they were last loaded. */
export const heldCharges = sessionValue<Charge[]>([]);

const TITLES: Partial<Record<string, string>> = {
  AWW: 'Anganwadi worker',
  SECTOR_LEVEL_USER: 'Mukhya Sevika',
  PROJECT_LEVEL_USER: 'CDPO',
  DISTRICT_LEVEL_USER: 'DPO',
  STATE_LEVEL_USER: 'State level user',
  PROJECT_ADDITIONAL_1: 'CDPO ',
  PROJECT_ADDITIONAL_2: ' CDPO ',
  SECTOR_ADDITIONAL_1: ' Mukhya Sevika ',
  SECTOR_ADDITIONAL_2: ' Mukhya Sevika ',
  DISTRICT_ADDITIONAL_1: ' DPO ',
  DISTRICT_ADDITIONAL_2: ' DPO ',
};

const roleTitle = (role: string): string => TITLES[role] ?? 'DefaultSubText';

export const isAdditional = ({ text = '' }: Charge): boolean => text.toLowerCase().includes('additional');

const withoutNumber = (row: object): Charge =>
  Object.fromEntries(Object.entries(row).map(([name, value]) => [name.replace(/_\d+$/, ''), value]));

/** The rows of the back end, each with the role of the session that it belongs to; primary charges come first. */
export function chargesOf(rows: object[], roles: string[]): Charge[] {
  const charges = rows.map(withoutNumber).map(charge => {
    const role = roles.find(one => one === charge.role_name);
    return role ? { ...charge, text: role, subText: roleTitle(role) } : charge;
  });
  return [...charges.filter(charge => !isAdditional(charge)), ...charges.filter(isAdditional)];
}

/** Where the charge lies: a label and the name of the place. */
export function placeOf(charge: Charge): [label: string, name: string] | undefined {
  const title = (charge.subText ?? '').toLowerCase();
  const places: [titled: string, label: string, name: unknown][] = [
    ['cdpo', 'Project:', charge.project_name],
    ['dpo', 'District:', charge.district_name],
    ['mukhya sevika', 'Sector:', charge.sector_name],
    ['anganwadi', 'AWC:', charge.sector_id],
  ];
  const place = places.find(([titled, , name]) => title.includes(titled) && name);
  return place && [place[1], String(place[2])];
}

/** What the user is called in a role, by the session's claims. */
export function roleNameOf({ text = '' }: Charge, claims: Partial<UserSession> | null): string {
  const charge = ['_1', '_2'].find(number => text.includes(number)) ?? '';
  return claims?.[`role_name${charge}`] || 'DefaultSubText';
}

/** Asks for the user's charges. `role` names the one that the user works in, where the caller knows it. */
export async function loadCharges(sessionRoles: string[], role?: string): Promise<Charge[]> {
  const roles = workingRolesOf(sessionRoles).filter(one => one !== 'aww');
  const session = await readSession();
  const ip = await ipAddress();
  const { deviceClass, uniqueId, brand } = await phoneIdentity();
  const { failed, data, message } = await postSupervision<object[]>(Api.SS_SECRETKEY_GENERATION_V3, {
    mobile: String(session?.mobile_number),
    device_type: deviceClass,
    device_unique_id: uniqueId,
    device_brand: brand,
    // The supervision home, which alone names a role, sends the address as JSON.
    ip: role ? JSON.stringify(ip) : ip,
    build_number: buildNumber,
    role: role ?? roles[1],
  });
  if (failed || !Array.isArray(data)) throw new Error(message || SOMETHING_WRONG);
  const charges = chargesOf(data, roles);
  heldCharges.set(charges);
  return charges;
}
