import { ownBeneficiary } from '../access';
import { area, refuse } from '../area';
import { deliver } from '../data/deliveries';
import { leave } from '../data/departures';

const OUTCOMES = ['abortion_within_20_weeks', 'abortion_after_20_weeks', 'still_birth', 'miscarriage'];

export default area({
  BENEFICIARY_DECEASED: ({ user, body }) => void leave(ownBeneficiary(user, body.beneficiary_id), 'death'),

  MIGRATE_BENEFICIARY: ({ user, body, now }) => {
    const mother = ownBeneficiary(user, body.id);
    if (mother.beneficiary_type !== 'pregnant_woman') throw refuse(409, 'This beneficiary is not a pregnant woman.');
    const outcomes = OUTCOMES.filter(name => Number(body[name]) === 1);
    if (outcomes.length + (body.delivery_date ? 1 : 0) > 1) throw refuse(422, 'A pregnancy has only one outcome.');

    if (body.delivery_date) deliver(mother, body.delivery_date, now);
    else if (outcomes.length > 0) leave(mother, 'pregnancy_outcome', undefined, { outcome: outcomes[0] });
    else leave(mother, 'inactive');
  },
});
