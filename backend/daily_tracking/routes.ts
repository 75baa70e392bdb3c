/*
 * Records a centre's day and answers questions about it: whether it is open, which activities took
 * place, what the children received, and the opening photo. These handlers read and change one
 * shared record, which `dayOf` finds for the caller's centre and the date. The location requests
 * use the centre's own record instead, and measure how far a phone is from it.
 */
import { ownCentre } from '../access';
import { area, refuse, type Call } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { findCentre } from '../data/centres';
import { ACTIVITIES, centreDay } from '../data/days';
import { findEverAt } from '../data/departures';
import { newObjectKey, objects } from '../storage/objects';

/**
 * Without a date in the request, the day is today by the servers' clock.
 */
const dayOf = ({ user, body, now }: Call) => centreDay(user.awcId, body.date ?? now.format('YYYY-MM-DD'));

export default area({
  GET_AWCOPEN_STATUS: call => ({ awc_opened: dayOf(call).awc_opened }),
  SET_AWC_OPEN_STATUS: call => {
    const { awc_opened, reason } = call.body;
    // The comparison is strict, so the text '1' is refused.
    if (![0, 1].includes(awc_opened)) throw refuse(422, 'Say whether the centre is open.');
    const day = dayOf(call);
    Object.assign(day, { awc_opened, reason });
    if (awc_opened === 0) return;
    // Opening again keeps the first time and the first answer about distance; closing has returned
    // above and leaves both alone.
    day.opened_at ??= call.now.format();
    // A worker has to give a reason only when she is far away; a phone without a network gives its own.
    day.opened_far ??= Boolean(reason) && reason !== 'offline';
  },

  GET_AWC_ACTIVITY: call => {
    const { performed } = dayOf(call);
    return ACTIVITIES.map(({ id, name }) => ({
      id,
      name,
      awc_activity_tracking: performed.has(id) ? [{ activity_id: id, activity_performed: 1 }] : [],
    }));
  },
  GET_AWC_ACTIVITY_V2: call => {
    const sent: { activity_id: number; activity_performed: number }[] = call.body.awc_activity_tracking;
    // The list replaces the day's set, so an activity missing from it no longer counts as
    // performed.
    dayOf(call).performed = new Set(sent.filter(one => one.activity_performed === 1).map(one => one.activity_id));
  },

  /** The children who come to the centre, each with what was noted on the day: attended, morning snack, hot meal. */
  AWC_DETAILS: call => {
    const { received } = dayOf(call);
    return beneficiariesOf(call.user.awcId, 'children_3y_6y').map(child => {
      const amh_flag = received.get(child.id);
      // A child noted with an empty flag still gets a tracking id; null means that nothing was
      // noted.
      return { ...child, amh_flag: amh_flag ?? '', tracking_id: amh_flag === undefined ? null : child.id };
    });
  },
  AWC_SET_DETAILS: call => {
    const { awc_beneficiary_zovorad: children, date } = call.body;
    if (!Array.isArray(children) || children.length === 0) throw refuse(422, 'There are no entries.');
    // A date is required here, though `dayOf` would fall back on today.
    if (!date || date > call.now.format('YYYY-MM-DD')) throw refuse(422, 'The date is not valid.');
    // One unknown child refuses the whole request before any entry is stored.
    const stranger = children.find(({ id }) => !findEverAt(call.user.awcId, id));
    if (stranger) throw refuse(404, `${stranger.name} is not registered at this centre.`);
    for (const { id, amh_flag } of children) dayOf(call).received.set(id, amh_flag ?? '');
  },

  GEO_FENCING: ({ user, body }) => {
    const centre = findCentre(user.awcId)!;
    const distance = metresBetween(centre, { latitude: Number(body.latitude), longitude: Number(body.longitude) });
    // The distance is in whole metres by now, so 50.4 m has become 50 and lies within.
    return { distance, distance_within_50_meter: distance <= 50 };
  },
  GET_AWC_LATITUDE_LONGITUDE: ({ user }) => {
    const { latitude, longitude, located_at } = findCentre(user.awcId)!;
    if (!located_at) throw refuse(404, 'The location of this centre is not known yet.');
    return { latitude, longitude, updated_at: located_at };
  },
  AWC_LATITUDE_LONGITUDE: ({ user, body, now }) => {
    const [latitude, longitude] = [Number(body.latitude), Number(body.longitude)];
    // Zero is refused along with whatever isn't a number; an empty text turns into zero as well.
    if (!latitude || !longitude) throw refuse(422, 'The location is not valid.');
    Object.assign(findCentre(user.awcId)!, { latitude, longitude, located_at: now.format('YYYY-MM-DD HH:mm:ss') });
  },
  /** It waits for the supervisor, in place of the day's earlier one. */
  SAVE_AWC_PHOTO: call => {
    const { base64_image, mime_type = 'image/jpeg' } = call.body;
    if (!base64_image) throw refuse(422, 'There is no photo.');
    const path = newObjectKey('awc-photos', ownCentre(call.user), 'jpg');
    objects().set(path, { type: mime_type, bytes: Buffer.from(base64_image, 'base64') });
    dayOf(call).opening_photo = { path, verified_status: 0 };
  },
});

interface Position {
  latitude: number;
  longitude: number;
}

/** Good enough within a district, where the earth is flat. */
function metresBetween(one: Position, other: Position): number {
  const metresPerDegree = 111_320;
  const north = (one.latitude - other.latitude) * metresPerDegree;
  // Degrees of longitude narrow away from the equator: 0.001 of one is 111 m there, but about 99 m
  // at 27° north.
  const east = (one.longitude - other.longitude) * metresPerDegree * Math.cos((one.latitude * Math.PI) / 180);
  return Math.round(Math.hypot(north, east));
}
