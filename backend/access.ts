import { refuse, type Call } from './area';
import { findBeneficiary, type Beneficiary } from './data/beneficiaries';
import { centres, type Centre } from './data/centres';
import type { User } from './data/users';

/** From the widest area to the narrowest. */
export const LEVELS = { STATE: 'state_id', DISTRICT: 'district_id', PROJECT: 'project_id', SECTOR: 'sector_id' } as const;
export type AreaField = (typeof LEVELS)[keyof typeof LEVELS];

/** The id that bounds a role's area; nothing for who is no officer. */
export const areaFieldOf = (role: string): AreaField | undefined => LEVELS[role.split('_')[0] as keyof typeof LEVELS];

/** What the claims of an additional charge end in: "_1". */
export const endingOf = (role: string) => /_\d$/.exec(role)?.[0] ?? '';

export function centresOfRole({ claims }: User, role: string): Centre[] {
  const field = areaFieldOf(role);
  return centres().filter(centre => field && `${centre[field]}` === `${claims[field + endingOf(role)]}`);
}

/** The centres that an officer looks after, in all of her charges. */
export const centresInCharge = (user: User): Centre[] =>
  centres().filter(centre => user.roles.some(role => centresOfRole(user, role).includes(centre)));

/** One of them; any other is refused. */
export function centreInCharge(user: User, awcId: unknown): Centre {
  const centre = centresInCharge(user).find(({ awc_id }) => awc_id === Number(awcId));
  if (!centre) throw refuse(403, 'This centre is not in your charge.');
  return centre;
}

/** The centres of the area that the narrowest id names. It must lie within one charge, so leaving an id out gains nothing. */
export function centresOfArea(user: User, ids: Partial<Record<AreaField, unknown>>): Centre[] {
  const fields = Object.values(LEVELS);
  const field = fields.findLast(one => Number(ids[one]) > 0);
  const area = centres().filter(centre => field && centre[field] === Number(ids[field]));
  const covers = (role: string) =>
    fields.indexOf(areaFieldOf(role)!) <= fields.indexOf(field!) && area.every(centre => centresOfRole(user, role).includes(centre));
  if (area.length === 0 || !user.roles.some(covers)) throw refuse(403, 'This area is not in your charge.');
  return area;
}

const foreign = (field: string, message: string) => refuse(403, message, { errors: { [field]: { message } } });

/** A worker speaks for herself and for her centre. Officers name those in their charge, which each endpoint checks. */
export function checkSender(user: User, body: any): void {
  if (!user.awcId || user.roles.some(areaFieldOf)) return;
  const { awc_id = user.awcId, aww_id = user.id } = body ?? {};
  if (Number(awc_id) !== user.awcId) throw foreign('awc_id', 'This is not your centre.');
  if (Number(aww_id) !== user.id) throw foreign('aww_id', 'This is not your id.');
}

/** Refuses a request that doesn't name the worker's own centre. */
export function checkCentre({ body, user }: Call): void {
  if (!user.awcId || Number(body.awc_id) !== user.awcId) throw foreign('awc_id', 'This is not your centre.');
}

/** For requests that name no centre: they are about the worker's own, and an officer has none. */
export function ownCentre(user: User): number {
  if (!user.awcId) throw refuse(403, 'You have no centre of your own.');
  return user.awcId;
}

/** A centre's own staff and their officers. */
export const maySee = (user: User, awcId: number) => user.awcId === awcId || centresInCharge(user).some(centre => centre.awc_id === awcId);

/** The record of somebody at the worker's own centre; anybody else is refused. */
export function ownBeneficiary(user: User, id: unknown): Beneficiary {
  const beneficiary = findBeneficiary(id);
  if (beneficiary?.awc_id !== user.awcId) throw refuse(404, 'This beneficiary is not registered at this centre.');
  return beneficiary;
}
