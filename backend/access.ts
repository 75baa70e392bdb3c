import { refuse } from './area';
import { findBeneficiary, type Beneficiary } from './data/beneficiaries';
import { centres, type Centre } from './data/centres';
import type { User } from './data/users';

const LEVELS = { SECTOR: 'sector_id', PROJECT: 'project_id', DISTRICT: 'district_id', STATE: 'state_id' } as const;

/** The centres that an officer looks after, in all of her charges. */
export const centresInCharge = ({ roles, claims }: User): Centre[] =>
  centres().filter(centre =>
    roles.some(role => {
      const field = LEVELS[role.split('_')[0] as keyof typeof LEVELS];
      const charge = /_\d$/.exec(role)?.[0] ?? '';
      return field && `${centre[field]}` === `${claims[field + charge]}`;
    }),
  );

/** A centre's own staff and their officers. */
export const maySee = (user: User, awcId: number) =>
  user.awcId === awcId || centresInCharge(user).some(centre => centre.awc_id === awcId);

/** The record of somebody at the worker's own centre; anybody else is refused. */
export function ownBeneficiary(user: User, id: unknown): Beneficiary {
  const beneficiary = findBeneficiary(id);
  if (beneficiary?.awc_id !== user.awcId) throw refuse(404, 'This beneficiary is not registered at this centre.');
  return beneficiary;
}
