import { remembered } from '../memory';

/** Someone who can sign in. `claims` travel in the access token, as texts like the identity provider sends them. */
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

const PLACE = { state_id: '9', district_id: '157', project_id: '2103', sector_id: '31045' };
const WORKER = { ss_access: 0, role_name: 'Worker', user_type_id: '1', default_role: 'AWW' };

function worker(mobileNumber: string, id: number, name: string, awcId: number, awcName: string): User {
  const claims = { ...PLACE, ...WORKER, awc_id: `${awcId}`, awc_code: `0915700${awcId}`, awc_name: awcName };
  return { mobileNumber, mpin: '1234', id, name, awcId, roles: ['AWW'], claims };
}

const sampleUsers = (): User[] => {
  const additional = worker('9000000003', 5003, 'Kavita Yadav', 1002, 'Rampur Khas');
  return [
    worker('9000000001', 5001, 'Sunita Devi', 1001, 'Bhawanipur 1'),
    worker('9000000002', 5002, 'Meena Kumari', 1002, 'Rampur Khas'),
    {
      ...additional,
      roles: ['AWW', 'SECTOR_ADDITIONAL_1'],
      claims: {
        ...additional.claims,
        ss_access: 1,
        role_name_1: 'Supervisor',
        state_id_1: PLACE.state_id,
        district_id_1: PLACE.district_id,
        project_id_1: PLACE.project_id,
        sector_id_1: PLACE.sector_id,
      },
    },
    {
      mobileNumber: '9000000004',
      mpin: '1234',
      id: 5004,
      name: 'Anita Sharma',
      awcId: 0,
      roles: ['SECTOR_LEVEL_USER'],
      claims: { ...PLACE, ss_access: 1, role_name: 'Supervisor', default_role: 'SECTOR_LEVEL_USER' },
    },
    {
      mobileNumber: '9000000005',
      mpin: '1234',
      id: 5005,
      name: 'Rakesh Verma',
      awcId: 0,
      roles: ['BLOCK_CLERK'],
      claims: { ...PLACE, ss_access: 0, role_name: 'Clerk', default_role: 'BLOCK_CLERK' },
    },
    { mobileNumber: '9000000006', mpin: '1234', id: 5006, name: 'Pooja Singh', awcId: 0, roles: [], claims: {} },
  ];
};

/** Everybody who can sign in; account endpoints add people and change MPINs here. */
export const users = remembered(sampleUsers);

export const findUser = (mobileNumber: string) => users().find(user => user.mobileNumber === mobileNumber);

/** Stands for the caller where no session is needed. */
export const nobody: User = { mobileNumber: '', mpin: '', id: 0, name: '', roles: [], awcId: 0, claims: {} };
