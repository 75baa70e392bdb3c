import { area, refuse } from '../area';
import { beneficiariesOf, findBeneficiary, type Beneficiary } from '../data/beneficiaries';
import { remembered } from '../memory';

/** What a beneficiary has received: days of take-home ration and of hot cooked meals. */
interface Received {
  total_thr: number;
  total_hcm: number;
  last_data_entered_date: string;
}
const received = remembered(() => new Map<number, Received>());

function rationRow(beneficiary: Beneficiary) {
  const { total_thr = 0, total_hcm = 0, last_data_entered_date = '' } = received().get(beneficiary.id) ?? {};
  const total_snp = total_thr + total_hcm;
  return { ...beneficiary, total_thr, total_hcm, total_snp, last_data_entered_date, thr_provided: 0, hcm_provided: 0 };
}

export default area({
  GET_BENEFICIARY_LIST: ({ user, body }) => beneficiariesOf(user.awcId, body.beneficiary_type),
  BENEFICIARY_DETAILS: ({ user, body }) =>
    [findBeneficiary(body.beneficiary_id)].filter(beneficiary => beneficiary?.awc_id === user.awcId),

  GET_HCM_THR: ({ user, body }) =>
    beneficiariesOf(user.awcId, body.beneficiary_type)
      .filter(({ accept_nutrition }) => accept_nutrition === 1)
      .map(rationRow),
  SET_HCM_THR5: ({ body }) => {
    if (!Array.isArray(body.data) || body.data.length === 0) throw refuse(422, 'There are no entries.');
    for (const entry of body.data) {
      const { total_thr = 0, total_hcm = 0 } = received().get(entry.beneficiary_id) ?? {};
      received().set(entry.beneficiary_id, {
        total_thr: total_thr + (Number(entry.thr_provided) || 0),
        total_hcm: total_hcm + (Number(entry.hcm_provided) || 0),
        last_data_entered_date: body.data_entered_date,
      });
    }
  },
});
