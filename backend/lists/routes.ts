/*
 * Lists, looks up and deletes beneficiaries of the user's own centre, reading orphans from a
 * source of their own.
 */
import { ownBeneficiary } from '../access';
import { area } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { leave } from '../data/departures';
import { orphansOf } from '../data/orphans';

export default area({
  GET_BENEFICIARY_LIST: ({ user, body }) =>
    body.beneficiary_type === 'Orphan' ? orphansOf(user.awcId) : beneficiariesOf(user.awcId, body.beneficiary_type),
  // Answers with a list even for one person; an unknown id gives an empty one.
  BENEFICIARY_DETAILS: ({ user, body }) =>
    [...beneficiariesOf(user.awcId), ...orphansOf(user.awcId)].filter(({ id }) => id === Number(body.beneficiary_id)),

  DELETE_BENEFICIARY: ({ user, body }) => void leave(ownBeneficiary(user, body.b_id), 'deleted'),
});
