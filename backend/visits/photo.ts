/*
 * Hands out stored images and takes the caller's decision on today's opening photo of a centre.
 * The decision is written onto the photo of that day's record, after the centre is found in the
 * caller's charge.
 */
import { area, raw, refuse } from '../area';
import { objectFor } from '../storage/objects';
import { assignedTo } from '../supervision/charge';
import { dayOf } from '../supervision/figures';

export const photoRoutes = area({
  SS_GET_AWC_IMAGE: ({ user, body }) => {
    const { type, bytes } = objectFor(user, body.key);
    return raw(type, bytes);
  },

  /** Here `worker_id` is the centre's id. */
  SS_LAT_LONG_STATUS_UPDATE: call => {
    const { worker_id, status } = call.body;
    const zone = assignedTo(call).find(({ zone_id }) => zone_id === Number(worker_id));
    if (!zone) throw refuse(403, 'This centre is not in your charge.');
    if (status !== 1 && status !== 2) throw refuse(422, 'Either approve or reject the photo.');
    const photo = dayOf(zone.zone_id, call.now).opening_photo;
    if (!photo) throw refuse(404, 'This centre has sent no photo today.');
    // From 0 either status is taken. The same one again passes as a repeat, and the other is
    // refused: 2, 2, 1 fails at the third.
    if (photo.verified_status !== 0 && photo.verified_status !== status) throw refuse(409, 'This photo has been verified already.');
    photo.verified_status = status;
  },
});
