import { remembered } from '../memory';

/** Its worker has opened this centre already; the others wait for theirs. */
const OPENED_CENTRE = 1001;

/** What a centre has sent of one day. */
export interface CentreDay {
  awc_id: number;
  /** "YYYY-MM-DD" */
  date: string;
  awc_opened: 1 | 0 | null;
  reason?: string;
  /** The ids of the activities. */
  performed: Set<number>;
  /** By beneficiary: the letters of what they received. */
  received: Map<number, string>;
  photo?: object;
}

export const days = remembered((): CentreDay[] => []);

export const findDay = (awcId: number, date: string) => days().find(day => day.awc_id === awcId && day.date === date);

/** A centre's day to write into; it begins when its phone first speaks of it. */
export function centreDay(awcId: number, date: string): CentreDay {
  const known = findDay(awcId, date);
  if (known) return known;
  const awc_opened = awcId === OPENED_CENTRE ? 1 : null;
  const day: CentreDay = { awc_id: awcId, date, awc_opened, performed: new Set(), received: new Map() };
  days().push(day);
  return day;
}
