import { ownBeneficiary } from '../access';
import { area, refuse } from '../area';
import { beneficiariesOf, findBeneficiary } from '../data/beneficiaries';
import { leave } from '../data/departures';
import { latestMeasurement } from '../data/growth';
import { orphansOf } from '../data/orphans';

/** The reply's code when a centre has no beneficiary of the kind asked for. */
const NONE = 40008;

export default area({
  GET_BENEFICIARY_LIST: ({ user, body }) =>
    body.beneficiary_type === 'Orphan' ? orphansOf(user.awcId) : beneficiariesOf(user.awcId, body.beneficiary_type),
  BENEFICIARY_DETAILS: ({ user, body }) =>
    [...beneficiariesOf(user.awcId), ...orphansOf(user.awcId)].filter(({ id }) => id === Number(body.beneficiary_id)),
  GET_BENEFICIARY_MORE_DETAILS: ({ user, body }) =>
    [findBeneficiary(body.beneficiary_id)]
      .filter(beneficiary => beneficiary?.awc_id === user.awcId)
      .map(beneficiary => ({ ...latestMeasurement(beneficiary!.id), ...beneficiary })),

  UNVERIFIED_AADHAR_LIST: ({ user }) => {
    const unverified = beneficiariesOf(user.awcId).filter(one => one.aadhar_verified !== 'verified_success');
    if (unverified.length === 0) throw refuse(404, 'Data not found', { code: NONE });
    return unverified;
  },

  DELETE_BENEFICIARY: ({ user, body }) => void leave(ownBeneficiary(user, body.b_id), 'deleted'),
});
