/*
 * Records what a centre reports about one day: whether it opened, and which activities took place.
 * The endpoints share one map of days, and each goes through dayOf, which finds or creates the
 * entry for the caller's centre and date. They change that entry in place, so a later read sees
 * what was saved.
 */
import { area, refuse, type Call } from '../area';
import { remembered } from '../memory';

interface Activity {
  id: number;
  name: string;
}

const ACTIVITIES: Activity[] = [
  { id: 1, name: 'Free play' },
  { id: 2, name: 'Songs and stories' },
  { id: 3, name: 'Drawing and colouring' },
  { id: 4, name: 'Outdoor games' },
];

/** What a centre has sent of one day. */
interface CentreDay {
  /**
   * Null until the centre has said either, which is different from 0 for closed.
   */
  awc_opened: 1 | 0 | null;
  reason?: string;
  performed: Set<number>;
  /** By beneficiary: the letters of what they received. */
  received: Map<number, string>;
  photo?: string;
}

const days = remembered(() => new Map<string, CentreDay>());

/**
 * Even a read stores the entry it creates. It has to be in the map before it is returned, or what
 * a handler sets on it would be lost.
 */
function dayOf({ user, body, now }: Call): CentreDay {
  // For centre 1001 the key looks like "1001 YYYY-MM-DD". A request without a date means the day
  // of the call.
  const key = `${user.awcId} ${body.date ?? now.format('YYYY-MM-DD')}`;
  const day = days().get(key) ?? { awc_opened: null, performed: new Set(), received: new Map() };
  days().set(key, day);
  return day;
}

export default area({
  GET_AWCOPEN_STATUS: call => ({ awc_opened: dayOf(call).awc_opened }),
  SET_AWC_OPEN_STATUS: call => {
    const { awc_opened, reason } = call.body;
    // The comparison is strict, so the text "1" is refused like a missing value. It comes before
    // dayOf, so a refused request leaves no entry behind.
    if (![0, 1].includes(awc_opened)) throw refuse(422, 'Say whether the centre is open.');
    // Both are overwritten together: sending no reason clears the one from before.
    Object.assign(dayOf(call), { awc_opened, reason });
  },

  GET_AWC_ACTIVITY: call => {
    const { performed } = dayOf(call);
    // Lists every activity, done or not, so a day with no report gives 0 throughout.
    return ACTIVITIES.map(({ id, name }) => ({
      id,
      name,
      awc_activity_tracking: [{ activity_id: id, activity_performed: performed.has(id) ? 1 : 0 }],
    }));
  },
  // Saves, despite its name. The list replaces the earlier set instead of adding to it, so an
  // activity left out counts as not performed. After { 1: done, 2: not done }, GET_AWC_ACTIVITY
  // gives 1 for free play and 0 for the rest.
  GET_AWC_ACTIVITY_V2: call => {
    const sent: { activity_id: number; activity_performed: number }[] = call.body.awc_activity_tracking;
    dayOf(call).performed = new Set(sent.filter(one => one.activity_performed === 1).map(one => one.activity_id));
  },
});
