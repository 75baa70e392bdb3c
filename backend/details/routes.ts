import dayjs from 'dayjs';
import { ownBeneficiary } from '../access';
import { area, refuseFields, type Call } from '../area';
import { findDayDetails, latestDetail, saveDayDetails } from '../data/dayDetails';
import { recordMeasurement } from '../data/growth';
import { saveRation } from '../data/rations';

/** Whose day a request is about. */
function dayOf({ body: { beneficiary_id, date }, user, now }: Call) {
  const isDay = dayjs(date).format('YYYY-MM-DD') === date && date <= now.format('YYYY-MM-DD');
  const faults = {
    ...(!beneficiary_id && { beneficiary_id: 'Beneficiary is required.' }),
    ...(!isDay && { date: date ? 'Date is not valid.' : 'Date is required.' }),
  };
  if (Object.keys(faults).length > 0) throw refuseFields(faults);
  return { beneficiary: ownBeneficiary(user, beneficiary_id), date: date as string };
}

/**
 * The days of take-home ration that a section names count for her month, like those that were handed over. With the id
 * of the day's record they correct it; without, they come on top. Gives what the record then holds.
 */
function saveRationDays(beneficiary_id: number, date: string, { id, provided_thr, provided_thr_days: days }: Call['body']) {
  if (`${provided_thr}` !== '1' || days === undefined) return {};
  if (!/^\d+$/.test(`${days}`)) throw refuseFields({ provided_thr_days: 'No. of Days is required.' });
  const thr = Number(days) + (id ? 0 : Number(findDayDetails(beneficiary_id, date)?.provided_thr_days ?? 0));
  if (thr > 0) saveRation({ beneficiary_id, date, thr, packets: 0, hcm: 0, isFromDetails: true });
  return { provided_thr_days: `${thr}` };
}

const latest =
  (field: string) =>
  ({ body, user }: Call) => ({ [field]: latestDetail(ownBeneficiary(user, body.beneficiary_id).id, field) });

export default area({
  GET_BENEFICIARY: call => {
    const { beneficiary, date } = dayOf(call);
    return findDayDetails(beneficiary.id, date) ?? null;
  },

  SAVE_BENEFICIARY: call => {
    const { beneficiary, date } = dayOf(call);
    const days = saveRationDays(beneficiary.id, date, call.body);
    const { id } = saveDayDetails(beneficiary.awc_id, beneficiary.id, date, { ...call.body, ...days });
    const [height, weight] = [Number(call.body.height), Number(call.body.weight)];
    if (height && weight) recordMeasurement(beneficiary, { date, height, weight });
    return { id };
  },

  GET_NUTRITIONAL_DETAILS_CHILDRENS: latest('child_on_solid_food'),
  GET_NUTRITIONAL_DETAILS_ADOLESCENT: latest('menstrual_cycle'),
});
