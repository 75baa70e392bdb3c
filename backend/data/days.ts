import { remembered } from '../memory';
import { pastDays } from './past';

/** Its worker has opened this centre already; the others wait for theirs. */
const OPENED_CENTRE = 1001;
export const OPENING_PHOTO = `awc_photo/${OPENED_CENTRE}/opening.jpg`;

/** What a centre is to do with its children every day. */
export const ACTIVITIES = [
  { id: 1, name: 'Free play' },
  { id: 2, name: 'Songs and stories' },
  { id: 3, name: 'Drawing and colouring' },
  { id: 4, name: 'Outdoor games' },
];

/** What a centre has sent of one day. */
export interface CentreDay {
  awc_id: number;
  /** "YYYY-MM-DD" */
  date: string;
  awc_opened: 1 | 0 | null;
  reason?: string;
  /** When the word of its opening came, as ISO text, and whether its worker was far from it then. */
  opened_at?: string;
  opened_far?: boolean;
  /** The supervisor says of it: 0 nothing yet, 1 approved, 2 rejected. */
  opening_photo?: { path: string; verified_status: 0 | 1 | 2 };
  /** The ids of the activities. */
  performed: Set<number>;
  /** By beneficiary: the letters of what they received. */
  received: Map<number, string>;
}

export const days = remembered(pastDays);

export const findDay = (awcId: number, date: string) => days().find(day => day.awc_id === awcId && day.date === date);

/** A centre's day to write into; it begins when its phone first speaks of it. */
export function centreDay(awcId: number, date: string): CentreDay {
  const known = findDay(awcId, date);
  if (known) return known;
  const day: CentreDay = { awc_id: awcId, date, awc_opened: null, performed: new Set(), received: new Map() };
  if (awcId === OPENED_CENTRE) {
    const opening_photo = { path: OPENING_PHOTO, verified_status: 0 };
    Object.assign(day, { awc_opened: 1, opened_at: `${date}T07:00:00+05:30`, opening_photo });
  }
  days().push(day);
  return day;
}
