/*
 * Gathers the requests that change the register: a death, a child's own Aadhaar number and the
 * outcomes of a pregnancy.
 */
import { ownBeneficiary } from '../access';
import { area } from '../area';
import { leave } from '../data/departures';
import { saveChildAadhaar } from './childAadhaar';
import { outcomeRoutes } from './outcomes';

export default area({
  BENEFICIARY_DECEASED: ({ user, body }) => void leave(ownBeneficiary(user, body.beneficiary_id), 'death'),
  CHILD_AADHAAR_UPDATE: saveChildAadhaar,
  ...outcomeRoutes,
});
