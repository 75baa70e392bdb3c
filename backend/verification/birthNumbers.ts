import { ownBeneficiary } from '../access';
import { area, refuse } from '../area';
import { beneficiaries, type Beneficiary } from '../data/beneficiaries';

/** The one number under which the registry knows a person. */
export const birthNumberOf = ({ id }: Beneficiary) => `BRN/${`${id}`.padStart(9, '0')}`;

/** The app tells the refusals apart by the words "duplicate" and "mismatched". */
export const birthNumberRoutes = area({
  BIRTH_REGISTRATION_VERIFY: ({ user, body }) => {
    const one = ownBeneficiary(user, body.beneficiary_id);
    const registered = beneficiaries().find(other => birthNumberOf(other) === body.reg_no);
    if (!registered) throw refuse(404, 'The registry has no such number.');
    if (registered !== one && registered.birth_registration_number) throw refuse(409, 'The number is a duplicate.');
    if (registered !== one || body.dob !== one.dob) throw refuse(422, 'The details are mismatched.');
    one.birth_registration_number = body.reg_no;
  },
});
