import type { Dayjs } from 'dayjs';
import { area, refuse } from '../area';
import { beneficiariesOf, type Beneficiary } from '../data/beneficiaries';
import { findEverAt } from '../data/departures';
import { latestMeasurement } from '../data/growth';
import { rationOn, receivedIn, saveRation } from '../data/rations';
import { presignedAddress } from '../storage/objects';

/** Days of supplementary nutrition that a beneficiary receives in a month. */
const DAYS_A_MONTH = 25;

const STOCK_TYPE: Record<string, string> = { sam: 'sam_children' };

/** Where the phone fetches the face that it compares the receiver with. */
function faceAddresses({ profile_self_photo_path: photo, profile_self_vector_path: vector }: Beneficiary, origin: string) {
  const addressOf = (path: unknown) => (path ? presignedAddress(origin, String(path)) : '');
  return { beneficiary_profile_photo_data: addressOf(photo), beneficiary_vector_data: addressOf(vector) };
}

function rationRow(beneficiary: Beneficiary, now: Dayjs) {
  const { thr, hcm, packets, lastDate } = receivedIn(now, beneficiary.id);
  const today = rationOn(now.format('YYYY-MM-DD'), beneficiary.id);
  const total_snp = thr + hcm;
  return {
    ...beneficiary,
    stock_beneficiary_type: STOCK_TYPE[beneficiary.child_sam_mam_type ?? ''] ?? beneficiary.beneficiary_type,
    total_snp,
    total_thr: thr,
    total_hcm: hcm,
    total_thr_pkt: packets,
    last_thr: 0,
    last_hcm: 0,
    last_data_entered_date: lastDate,
    thr_provided: today?.thr ?? 0,
    hcm_provided: today?.hcm ?? 0,
    limitReached: total_snp >= DAYS_A_MONTH,
    disable15daysThr: total_snp > 15,
    disableThr: total_snp > 23,
  };
}

/** Grams and packets by category; a state whose officials haven't entered any has none. */
const QUANTITIES: [category: string, packetGrams: number, packets: number, mealGrams: number][] = [
  ['pregnant_woman', 1000, 3, 120],
  ['lactating_mother', 1000, 3, 120],
  ['children_6m_3y', 750, 3, 80],
  ['children_3y_6y', 500, 2, 100],
  ['sam_children', 1000, 4, 150],
  ['underweight_children', 1000, 4, 130],
  ['adolescent_girl', 1000, 3, 120],
];
const STATE_WITH_SETTINGS = 23;

export default area({
  GET_HCM_THR: ({ user, body, now, origin }) =>
    beneficiariesOf(user.awcId, body.beneficiary_type)
      .filter(({ accept_nutrition }) => accept_nutrition === 1)
      .map(beneficiary => ({ ...rationRow(beneficiary, now), ...faceAddresses(beneficiary, origin) })),

  SET_HCM_THR5: ({ user, body, now }) => {
    const { data: entries, data_entered_date: date } = body;
    if (!Array.isArray(entries) || entries.length === 0) throw refuse(422, 'There are no entries.');
    if (!date || date > now.format('YYYY-MM-DD')) throw refuse(422, 'The date is not valid.');
    const stranger = entries.find(entry => !findEverAt(user.awcId, entry.beneficiary_id));
    if (stranger) throw refuse(404, `${stranger.beneficiary_name} is not registered at this centre.`);

    for (const { beneficiary_id, thr_provided, hcm_provided, thr_selected, pkt } of entries) {
      const packets = Number(thr_selected) === 1 ? Number(pkt) || 0 : 0;
      saveRation({ beneficiary_id, date, thr: Number(thr_provided) || 0, hcm: Number(hcm_provided) || 0, packets });
    }
  },

  GET_STOCK_SETTINGS: ({ body }) => {
    const state_id = Number(body.state_id);
    const rows = QUANTITIES.map(([category, packetGrams, packets, mealGrams]) => ({
      beneficiary_category: category,
      thr_qty_per_packet: packetGrams,
      thr_max_qty_per_beneficiary: packets,
      hcm_qty_per_day: mealGrams,
      state_id,
      hcm_is_not_applicable: category === 'children_6m_3y' ? 1 : 0,
      thr_is_not_applicable: 0,
    }));
    return { stock_setting_masterCount: state_id === STATE_WITH_SETTINGS ? rows : [] };
  },

  CHILD_HEALTH_STATUS_ZOVORAD: ({ user }) =>
    beneficiariesOf(user.awcId, 'children_6m_3y', 'children_3y_6y').map(({ id }) => {
      const latest = latestMeasurement(id);
      return { beneficiary_id: id, wasting: latest?.child_sam_mam_type, underweight: latest?.underweight };
    }),
});
