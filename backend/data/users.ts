import { remembered } from '../memory';
import { findCentre } from './centres';

/** Someone who can sign in. `claims` travel in the access token, ids as texts like the identity provider sends them. */
export interface User {
  mobileNumber: string;
  mpin: string;
  /** The person's id in the programme; the claim `velora_zovorad_id`. */
  id: number;
  name: string;
  roles: string[];
  /** The worker's own centre; 0 for people without one. */
  awcId: number;
  claims: Record<string, string | number>;
}

const person = (mobileNumber: string, id: number, name: string, roles: string[], claims: User['claims'] = {}): User => ({
  mobileNumber,
  mpin: '1234',
  id,
  name,
  roles,
  awcId: Number(claims.awc_id ?? 0),
  claims,
});

/** Where a centre lies, as the token says it. `charge` marks an additional one: "_1"; a higher officer has fewer `levels`. */
function placeOf(awcId: number, charge = '', levels = 4) {
  const { state_id, district_id, project_id, sector_id } = findCentre(awcId)!;
  const ids = Object.entries({ state_id, district_id, project_id, sector_id }).slice(0, levels);
  return Object.fromEntries(ids.map(([name, id]) => [name + charge, `${id}`]));
}

function workerOf(awcId: number) {
  const { awc_code, awc_name, village_town_city, lgd_code } = findCentre(awcId)!;
  const centre = { awc_id: `${awcId}`, awc_code, awc_name, village_town_city, lgd_code };
  const role = { ss_access: 0, role_name: 'Anganwadi Worker', default_role: 'AWW', user_type_id: '1' };
  return { ...role, ...centre, ...placeOf(awcId) };
}

const officer = (role_name: string, default_role: string) => ({ ss_access: 1, role_name, default_role });

const SUPERVISOR = officer('Supervisor', 'SECTOR_LEVEL_USER');
const CLERK = { ss_access: 0, role_name: 'Clerk', default_role: 'BLOCK_CLERK' };

/** Everybody who can sign in; account endpoints add people and change MPINs here. */
export const users = remembered((): User[] => [
  person('9000000001', 5001, 'Sunita Devi', ['AWW'], workerOf(1001)),
  person('9000000002', 5002, 'Meena Kumari', ['AWW'], workerOf(1002)),
  person('9000000003', 5003, 'Kavita Yadav', ['AWW', 'SECTOR_ADDITIONAL_1'], {
    ...workerOf(1002),
    ss_access: 1,
    role_name_1: 'Mukhya Sevika',
    ...placeOf(1001, '_1'),
  }),
  person('9000000004', 5004, 'Anita Sharma', ['SECTOR_LEVEL_USER'], { ...SUPERVISOR, ...placeOf(1001) }),
  person('9000000005', 5005, 'Rakesh Verma', ['BLOCK_CLERK'], { ...CLERK, ...placeOf(1001) }),
  person('9000000006', 5006, 'Pooja Singh', []),
  person('9000000041', 5041, 'Nirmala Joshi', ['PROJECT_LEVEL_USER', 'PROJECT_ADDITIONAL_1'], {
    ...officer('CDPO', 'PROJECT_LEVEL_USER'),
    ...placeOf(1001, '', 3),
    role_name_1: 'CDPO',
    ...placeOf(1002, '_1', 3),
  }),
  person('9000000042', 5042, 'Farida Khan', ['DISTRICT_LEVEL_USER'], { ...officer('DPO', 'DISTRICT_LEVEL_USER'), ...placeOf(1001, '', 2) }),
  person('9000000043', 5043, 'Vinod Menon', ['STATE_LEVEL_USER'], { ...officer('Director', 'STATE_LEVEL_USER'), ...placeOf(1001, '', 1) }),
]);

export const findUser = (mobileNumber: unknown) => users().find(user => user.mobileNumber === String(mobileNumber));

/** Stands for the caller where no session is needed. */
export const nobody = person('', 0, '', []);
