import { areaFieldOf, centresOfRole, endingOf, LEVELS, type AreaField } from '../access';
import { refuse, type Call } from '../area';
import { findCentre, type Centre } from '../data/centres';
import { users, type User } from '../data/users';
import { remembered } from '../memory';

/** Most requests name only the officer, and mean the role that she last sent. */
const lastRoles = remembered(() => new Map<number, string>());

export function noteRole(user: User, role: unknown): void {
  if (role === undefined) return;
  if (!user.roles.includes(`${role}`)) throw refuse(403, 'This role is not yours.');
  lastRoles().set(user.id, `${role}`);
}

/** A row for each charge of a person, numbered like the claims of the token. */
export const chargeRows = (user: User) =>
  user.roles.map(role => {
    const place = centresOfRole(user, role)[0] ?? findCentre(user.awcId);
    const depth = areaFieldOf(role) ? Object.values(LEVELS).indexOf(areaFieldOf(role)!) : 3;
    const fields = {
      role_name: role,
      ...(depth >= 1 && { district_name: place?.district_name }),
      ...(depth >= 2 && { project_name: place?.project_name, project_id: place?.project_id }),
      // A worker's row names the centre where a supervisor's has the sector.
      ...(depth >= 3 && { sector_name: place?.sector_name, sector_id: `${role === 'AWW' ? place?.awc_code : place?.sector_id}` }),
    };
    return Object.fromEntries(Object.entries(fields).map(([field, value]) => [field + endingOf(role), value]));
  });

/** One of those whom an officer looks after: a centre with its worker, or an area with its officer. */
export interface Assigned {
  zone_id: number;
  zone_name: string;
  person?: User;
  /** The centre itself, or one of the area's. */
  centre: Centre;
}

/** Who holds it as her own charge goes before who has it in addition. */
function officerOf(centre: Centre, field: AreaField): User | undefined {
  const holds = (isAdditional: boolean) => (user: User) =>
    user.roles.some(
      role => areaFieldOf(role) === field && Boolean(endingOf(role)) === isAdditional && centresOfRole(user, role).includes(centre),
    );
  return users().find(holds(false)) ?? users().find(holds(true));
}

function assignedAt(centre: Centre, level: AreaField | undefined): Assigned {
  if (level === 'sector_id') {
    return { zone_id: centre.awc_id, zone_name: centre.awc_name, person: users().find(user => user.awcId === centre.awc_id), centre };
  }
  const [field, zone_name] =
    level === 'project_id' ? (['sector_id', centre.sector_name] as const) : (['project_id', centre.project_name] as const);
  return { zone_id: centre[field], zone_name, person: officerOf(centre, field), centre };
}

/** Whom the caller looks after in the charge that she works in. Another's `user_id` is refused. */
export function assignedTo({ user, body }: Call): Assigned[] {
  if (Number(body.user_id) !== user.id) throw refuse(403, 'This is not your account.');
  noteRole(user, body.role);
  const role = lastRoles().get(user.id) ?? user.roles.find(areaFieldOf);
  if (!role) throw refuse(403, 'You have no charge as an officer.');
  const all = centresOfRole(user, role).map(centre => assignedAt(centre, areaFieldOf(role)));
  return all.filter((one, index) => all.findIndex(({ zone_id }) => zone_id === one.zone_id) === index);
}

/** The one whose person the request names as `worker_id`. */
export function assignedWorker(call: Call): Assigned {
  const assigned = assignedTo(call).find(({ person }) => person?.id === Number(call.body.worker_id));
  if (!assigned) throw refuse(403, 'This worker is not in your charge.');
  return assigned;
}

/** How lists and meetings name an entry. */
export function entryFields({ zone_id, zone_name, person, centre }: Assigned) {
  const [first_name = null, ...others] = person?.name.split(' ') ?? [];
  return {
    zone_id,
    zone_name,
    zone_code: person?.id ?? null,
    awc_code: zone_id === centre.awc_id ? centre.awc_code : `${zone_id}`,
    first_name,
    last_name: others.join(' '),
    mobile_number: person?.mobileNumber ?? null,
    state_id: centre.state_id,
    district_id: centre.district_id,
    project_id: centre.project_id,
  };
}
