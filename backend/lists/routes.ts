import { ownBeneficiary } from '../access';
import { area } from '../area';
import { beneficiariesOf, findBeneficiary } from '../data/beneficiaries';
import { leave } from '../data/departures';
import { latestMeasurement } from '../data/growth';
import { orphansOf } from '../data/orphans';

export default area({
  GET_BENEFICIARY_LIST: ({ user, body }) =>
    body.beneficiary_type === 'Orphan' ? orphansOf(user.awcId) : beneficiariesOf(user.awcId, body.beneficiary_type),
  BENEFICIARY_DETAILS: ({ user, body }) =>
    [...beneficiariesOf(user.awcId), ...orphansOf(user.awcId)].filter(({ id }) => id === Number(body.beneficiary_id)),
  GET_BENEFICIARY_MORE_DETAILS: ({ user, body }) =>
    [findBeneficiary(body.beneficiary_id)]
      .filter(beneficiary => beneficiary?.awc_id === user.awcId)
      .map(beneficiary => ({ ...latestMeasurement(beneficiary!.id), ...beneficiary })),

  DELETE_BENEFICIARY: ({ user, body }) => void leave(ownBeneficiary(user, body.b_id), 'deleted'),
});
