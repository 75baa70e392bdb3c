/*
 * Shows and records the take-home rations and meals of a centre's beneficiaries. SET_HCM_THR5
 * saves the entries of one day; the other ration calls read them back through `receivedIn` and
 * `rationOn`, as rows for the form or as lists of who is done and who is not. Both kinds count in
 * days and are added together against the days due. The last call is separate and gives the
 * children's latest growth status.
 */
import { area, refuse, type Call } from '../area';
import { beneficiariesOf, type Beneficiary } from '../data/beneficiaries';
import { findEverAt } from '../data/departures';
import { latestMeasurement } from '../data/growth';
import { rationOn, receivedIn, saveRation } from '../data/rations';
import { presignedAddress } from '../storage/objects';
import { DAYS_DUE, servedAt, stockTypeOf } from './served';

/** Meals go on after the days that are due, up to this many. */
const MOST_DAYS = 30;

/** Who may take her ration, and where the phone fetches the faces that it compares the receiver with. */
function receivers(beneficiary: Beneficiary, origin: string) {
  // Without a stored path the address is empty, so no address is made for a file that does not
  // exist.
  const addressOf = (path: unknown) => (path ? presignedAddress(origin, String(path)) : '');
  return {
    face_verified_at: beneficiary.face_verified_at ?? null,
    beneficiary_profile_photo_data: addressOf(beneficiary.profile_self_photo_path),
    beneficiary_vector_data: addressOf(beneficiary.profile_self_vector_path),
    nominee_name: beneficiary.nominee_name ?? null,
    nominee_pin: beneficiary.nominee_pin ?? null,
    nominee_ekyc_status: beneficiary.nominee_ekyc_status ?? 'N',
    nominee_face_verified: beneficiary.nominee_face_verified ?? '0',
    nominee_face_verified_at: beneficiary.nominee_face_verified_at ?? null,
    nominee_profile_photo_data: addressOf(beneficiary.nominee_profile_photo_path),
    nominee_vector_data: addressOf(beneficiary.nominee_vector_path),
  };
}

function rationRow(beneficiary: Beneficiary, { body, now, origin }: Call) {
  // The totals belong to the month of `now`, even when the request asks for a day in another
  // month.
  const { thr, hcm, packets, lastDate } = receivedIn(now, beneficiary.id);
  // What was given on the chosen day, today if none is named; it fills thr_provided and
  // hcm_provided, which are 0 without an entry.
  const ofDay = rationOn(body.date ?? now.format('YYYY-MM-DD'), beneficiary.id);
  // Days of ration and of meals together: 25 and 5 make 30, which reaches MOST_DAYS and sets
  // limitReached.
  const total_snp = thr + hcm;
  return {
    ...beneficiary,
    beneficiary_id: beneficiary.id,
    ...receivers(beneficiary, origin),
    stock_beneficiary_type: stockTypeOf(beneficiary),
    total_snp,
    total_thr: thr,
    total_hcm: hcm,
    total_thr_pkt: packets,
    last_thr: thr,
    last_hcm: hcm,
    last_data_entered_date: lastDate,
    thr_provided: ofDay?.thr ?? 0,
    hcm_provided: ofDay?.hcm ?? 0,
    limitReached: total_snp >= MOST_DAYS,
    disable15daysThr: total_snp > 15,
    disableThr: total_snp > 23,
  };
}

/** Everybody with the days of take-home ration that she has had this month, and those that no ration or meal has covered. */
const withDays = ({ user, now }: Call) =>
  servedAt(user.awcId).map(({ id, name, beneficiary_type, gender, awc_id }) => {
    const { thr, hcm } = receivedIn(now, id);
    // With 25 days due, 7 given days leave 18 pending. Meals may go on past the days due, so the
    // difference is kept from falling below 0.
    return { id, name, beneficiary_type, gender, awc_id, aww_id: user.id, given: thr, pending: Math.max(0, DAYS_DUE - thr - hcm) };
  });

export const distribution = area({
  GET_HCM_THR: call => servedAt(call.user.awcId, call.body.beneficiary_type).map(beneficiary => rationRow(beneficiary, call)),

  // All checks run before the first entry is saved, so a refused call has recorded nothing.
  SET_HCM_THR5: ({ user, body, now }) => {
    const { data: entries, data_entered_date: date } = body;
    if (!Array.isArray(entries) || entries.length === 0) throw refuse(422, 'There are no entries.');
    // Dates written as YYYY-MM-DD sort as text in the order of time. Today is allowed, tomorrow is
    // not.
    if (!date || date > now.format('YYYY-MM-DD')) throw refuse(422, 'The date is not valid.');
    // One person who is unknown at this centre refuses the whole list.
    const stranger = entries.find(entry => !findEverAt(user.awcId, entry.beneficiary_id));
    if (stranger) throw refuse(404, `${stranger.beneficiary_name} is not registered at this centre.`);

    for (const { beneficiary_id, thr_provided, hcm_provided, thr_selected, pkt, stock_beneficiary_type } of entries) {
      // A missing or unreadable quantity counts as 0.
      const quantity = Number(pkt) || 0;
      // The phone may send the same list twice; the test expects that to count once, so saving
      // must not add to the day's earlier entry.
      saveRation({
        beneficiary_id: Number(beneficiary_id),
        date,
        thr: Number(thr_provided) || 0,
        hcm: Number(hcm_provided) || 0,
        // A meal's quantity is its grams, whichever unit it names.
        ...(Number(thr_selected) === 1 ? { packets: quantity } : { packets: 0, grams: quantity }),
        stockType: stock_beneficiary_type,
      });
    }
  },

  // As pending is never negative, this list and the next share out everybody who is served, with
  // nobody in both.
  THR_COMPLETED_LIST: call => withDays(call).filter(({ pending }) => pending === 0),
  THR_PENDING_LIST: call => withDays(call).filter(({ pending }) => pending > 0),

  CHILD_HEALTH_STATUS_ZOVORAD: ({ user }) =>
    beneficiariesOf(user.awcId, 'children_6m_3y', 'children_3y_6y').map(({ id }) => {
      // A child who has not been measured stays in the list, with both values undefined.
      const latest = latestMeasurement(id);
      return { beneficiary_id: id, wasting: latest?.child_sam_mam_type, underweight: latest?.underweight };
    }),
});
