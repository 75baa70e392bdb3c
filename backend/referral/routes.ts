/*
 * Answers the requests about referrals: the profile reads status and history, the worker's list
 * shows open referrals, and three requests record a step. Reading for the profile goes through
 * everOwn, which also finds a child that has left the centre. Recording goes through childOf,
 * which demands a child still on the register, and then hands over to the step functions.
 */
import { ownBeneficiary } from '../access';
import { area, type Call } from '../area';
import { findBeneficiary } from '../data/beneficiaries';
import { findEverAt } from '../data/departures';
import { measurementNow, referrals, referralsOf } from '../data/referrals';
import { ownRecord } from '../records/details';
import { namedReferral, recordChecks, recordRecommendation, recordStep } from './steps';

const childOf = ({ user, body }: Call) => ownBeneficiary(user, body.beneficiary_id);

/** The profile of a child who has just died is still open, and shows how the referral ended. */
const everOwn = ({ user, body }: Call) => findEverAt(user.awcId, body.beneficiary_id) ?? ownRecord(user, body);

const NOT_BEGUN = { refer_id: '', health_status: '', health_update_date: '', appetite_date: '', medical_condition: '' };

export default area({
  /** With one more entry where a referral may begin: none is open, and none has ended since the last measurement. */
  REFERRAL_STATUS: call => {
    const { id } = everOwn(call);
    const own = referralsOf(id);
    // The appetite date and the medical condition come from the first entry, which holds the
    // checks; later entries belong to centres.
    const statuses = own.map(({ refer_id, health_status, health_update_date, entries: [{ appetite_date, medical_condition }] }) => ({
      refer_id,
      health_status,
      health_update_date,
      appetite_date,
      medical_condition,
    }));
    // A closed referral still blocks a new one while its measurement is the current one. Once the
    // child is measured again, NOT_BEGUN is added.
    const isSettled = own.some(({ isOpen, measurement }) => isOpen || measurement === measurementNow(id));
    return isSettled ? statuses : [...statuses, NOT_BEGUN];
  },

  CHILD_HEALTH_HISTORY: call => {
    const { entries, health_status } = namedReferral(everOwn(call), call);
    return entries.map(entry => ({ ...entry, health_status }));
  },

  REFERRAL_PRECONDITION_SUBMIT: call => ({ refer_id: recordChecks(childOf(call), call).refer_id }),
  REFERRAL_RECOMMENDATION_UPDATE: call => recordRecommendation(childOf(call), call),
  SUBMIT_REFERRAL_LIST: call => recordStep(childOf(call), call),

  REFERRAL_LISTING: ({ user }) =>
    referrals().flatMap(({ beneficiary_id, isOpen, health_status, health_update_date }) => {
      const child = findBeneficiary(beneficiary_id);
      // The empty array makes flatMap drop the row: closed referrals, children no longer found and
      // those of other centres.
      if (!isOpen || child?.awc_id !== user.awcId) return [];
      const { name: beneficiary_name, beneficiary_type, gender, dob } = child;
      return { beneficiary_id, beneficiary_name, beneficiary_type, gender, dob, health_status, health_update_date };
    }),

  BENEFICIARY_REFERRAL_DATA: call => [childOf(call)],
});
