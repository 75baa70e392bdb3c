import type { UserSession } from '../core/session';

type Level = 'SECTOR' | 'PROJECT' | 'DISTRICT' | 'STATE';

/** What the screens call a level's things. They differ on purpose, each being a translation key. */
interface RoleLabels {
  /** The home's two figures. */
  assigned: string;
  done: string;
  /** The home's first tile, and the title of the list that it opens. */
  list: string;
  /** After "My Assigned " in the menu. */
  people: string;
  area: string;
  /** How many of the rows district, project, its code, sector and its code the officer's area has. */
  areaRows: number;
}

const row = (assigned: string, done: string, list: string, people: string, area: string, areaRows: number): RoleLabels => ({
  assigned,
  done,
  list,
  people,
  area,
  areaRows,
});

const LABELS: Record<Level, RoleLabels> = {
  SECTOR: row('Assigned AWCs', 'AWCs Open', 'My Assigned Anganwadi Centers', 'Anganwadi Center', 'Sector', 5),
  PROJECT: row('Assigned Supervisors', 'Meetings Done', 'Assigned Supervisors', 'Supervisor', 'Project', 3),
  DISTRICT: row('Assigned CDPOs', 'Meetings Done', 'Assigned CDPOs', 'CDPOs', 'District', 1),
  STATE: row('Assigned AWCs', 'AWCs Open', 'My Assigned CDPOs', 'AWC', 'Center', 0),
};
const NO_LEVEL = row('', '', '', 'Unknown User Type', '', 0);

function levelOf(role: string): Level | undefined {
  if (role === 'STATE_LEVEL_USER') return 'STATE';
  return /^(SECTOR|PROJECT|DISTRICT)_(LEVEL_USER|ADDITIONAL_\d+)$/.exec(role)?.[1] as Level | undefined;
}

export function labelsOf(role: string): RoleLabels {
  const level = levelOf(role);
  return level ? LABELS[level] : NO_LEVEL;
}

export const isSectorRole = (role: string): boolean => levelOf(role) === 'SECTOR';

/** The number of an additional charge; "" for a primary one. */
const chargeNumberOf = (role: string): string => /_(\d+)$/.exec(role)?.[1] ?? '';

const idOf = (session: Partial<UserSession>, name: string, charge: string) =>
  session[charge ? `${name}_${charge}` : name] as number | string | undefined;

/** The area of the common dashboard. "" stands for all; an id that the session lacks isn't sent. */
export function dashboardArea(session: Partial<UserSession>, role: string) {
  const charge = chargeNumberOf(role);
  const isState = role === 'STATE_LEVEL_USER';
  const isDistrict = charge ? role.includes('DISTRICT') : role === 'DISTRICT_LEVEL_USER';
  return {
    state_id: idOf(session, 'state_id', charge),
    district_id: isState ? '' : idOf(session, 'district_id', charge),
    project_id: isState || isDistrict ? '' : idOf(session, 'project_id', charge),
  };
}

/** The area of everything else. Only an additional sector has ids of its own here. */
export function sectorIdsOf(session: Partial<UserSession>, role: string) {
  const charge = isSectorRole(role) ? chargeNumberOf(role) : '';
  return {
    state_id: idOf(session, 'state_id', charge),
    district_id: idOf(session, 'district_id', charge),
    project_id: idOf(session, 'project_id', charge),
    sector_id: idOf(session, 'sector_id', charge),
  };
}
