/*
 * Sends a beneficiary away, lists who can still be called back, and calls her back. A recall
 * undoes the departure: its entry is taken out and the same record returns to the beneficiaries.
 */
import { ownBeneficiary } from '../access';
import { area, refuse } from '../area';
import { beneficiaries } from '../data/beneficiaries';
import { departures, departuresOf, isRecallable, leave } from '../data/departures';
import { isInTransfer } from './transfers';

const TAKEN = 'This beneficiary has been migrated to another centre.';

export const leavingRoutes = area({
  MIGRATION_OUT_STATUS: ({ user, body }) => void leave(ownBeneficiary(user, body.beneficiary_id), 'migrated_out'),

  MIGRATION_OUT_LIST: ({ user }) =>
    departuresOf(user.awcId)
      .filter(isRecallable)
      .map(departure => {
        const { id: beneficiary_id, beneficiary_type, name, name_native, gender, dob, mother_name, husband_name } = departure.beneficiary;
        const person = { beneficiary_id, beneficiary_type, name, name_native, gender, dob, mother_name, husband_name };
        // The id is the place in the whole list of departures, counted from 1, not the place in
        // this filtered answer.
        return { id: departures().indexOf(departure) + 1, ...person, status_updated_at: departure.date };
      })
      .reverse(),

  MIGRATION_IN_STATUS: ({ user, body }) => {
    // Somebody may have left more than once, so the latest departure counts.
    const departure = departuresOf(user.awcId, 'migrated_out').findLast(
      ({ beneficiary }) => beneficiary.id === Number(body.beneficiary_id),
    );
    if (!departure) throw refuse(404, 'This beneficiary has not been migrated out of this centre.');
    if (!isRecallable(departure) || isInTransfer(departure.beneficiary)) throw refuse(409, TAKEN);
    // indexOf goes by identity, so departuresOf has to hand out the stored objects themselves.
    // With a copy it would give -1, and splice would remove the last departure instead.
    departures().splice(departures().indexOf(departure), 1);
    beneficiaries().push(departure.beneficiary);
  },
});
