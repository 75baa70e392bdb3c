/*
 * Handles leaving the THR/HCM supply and coming back to it. A worker can opt a beneficiary out
 * directly, but the way back is a request that a supervisor accepts or rejects. The shared entries
 * record these steps, while accept_nutrition on the beneficiary holds the choice in force, so an
 * opt-out or an acceptance has to change both.
 */
import { centresInCharge, ownBeneficiary } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import { findBeneficiary } from '../data/beneficiaries';
import { canUpdate, latestOptEntry, optEntries, optEntriesOf, optEntry } from '../data/optOuts';

const NEXT_MONTH = 'The THR/HCM option can be changed again next month.';

/**
 * Supervisor handlers take the centre's id from here and not from the body, so a centre outside
 * the user's charge is refused before its entries are read.
 */
function centreInCharge({ user, body }: Call): number {
  const centre = centresInCharge(user).find(({ awc_id }) => awc_id === Number(body.awc_id));
  if (!centre) throw refuse(403, 'This centre is not in your charge.');
  return centre.awc_id;
}

const listsOf = (awcId: number) => ({
  // Nothing is left to decide for somebody who has left.
  REQUEST: optEntriesOf(awcId, 'REQUEST').filter(entry => findBeneficiary(entry.beneficiary_id)?.awc_id === awcId),
  ACCEPT: optEntriesOf(awcId, 'ACCEPT'),
  REJECT: optEntriesOf(awcId, 'REJECT'),
});

export default area({
  // The worker can only switch the supply off here. The value is compared as text, so 0 and "0"
  // both pass.
  BENEFICIARY_SAVE_ACCEPT_NUTRITION_V1: ({ user, body, now }) => {
    const beneficiary = ownBeneficiary(user, body.beneficiary_id);
    if (String(body.accept_nutrition) !== '0') throw refuse(422, 'Only the supervisor can approve THR/HCM again.');
    // A phone that never got the answer says it again.
    if (Number(beneficiary.accept_nutrition) === 0) return;
    // This comes after the test for a repeated call, which would otherwise be refused by the rule
    // of the month.
    if (!canUpdate(beneficiary.id, now)) throw refuse(409, NEXT_MONTH);
    beneficiary.accept_nutrition = 0;
    optEntries().push(optEntry(beneficiary, 'OPT OUT', now));
  },

  SNP_OPT_REQUEST_GET: ({ user, body, now }) => {
    const beneficiary = findBeneficiary(body.beneficiary_id);
    if (beneficiary?.awc_id !== user.awcId) throw refuseFields({ beneficiary_id: 'This beneficiary is not registered at this centre.' });
    // Who said "No" at her registration has no entry.
    const status = Number(beneficiary.accept_nutrition) === 0 ? 'OPT OUT' : null;
    // The latest entry is spread after status, so its own status replaces the fallback. Without an
    // entry the spread adds nothing and the fallback stays.
    return { status, ...latestOptEntry(beneficiary.id), can_update: canUpdate(beneficiary.id, now) };
  },

  SNP_OPT_REQUEST_RAISE: ({ user, body, now }) => {
    const beneficiary = ownBeneficiary(user, body.beneficiary_id);
    if (Number(beneficiary.accept_nutrition) !== 0) throw refuse(409, 'This beneficiary receives THR/HCM already.');
    // Tested before the rule of the month, so a second request is told that the first is still
    // waiting.
    if (latestOptEntry(beneficiary.id)?.status === 'REQUEST') throw refuse(409, 'A request is waiting for the supervisor already.');
    if (!canUpdate(beneficiary.id, now)) throw refuse(409, NEXT_MONTH);
    optEntries().push(optEntry(beneficiary, 'REQUEST', now));
  },

  SS_SNP_OPT_REQUEST_LIST: call => listsOf(centreInCharge(call)),

  SS_SNP_OPT_REQUEST_UPDATE: call => {
    const { body, now } = call;
    const awcId = centreInCharge(call);
    // The entry must belong to the supervisor's centre, and the test below also wants the
    // beneficiary named in the body to be the one in the entry and still at that centre.
    const request = optEntries().find(entry => entry.unique_id === Number(body.unique_id) && entry.awc_id === awcId);
    const beneficiary = findBeneficiary(body.beneficiary_id);
    if (!request || beneficiary?.id !== request.beneficiary_id || beneficiary.awc_id !== awcId)
      throw refuse(404, 'There is no such request.');

    const isAccepted = Number(body.is_accepted) === 1;
    const reason = isAccepted ? '' : String(body.rejection_reason ?? '');
    // Exactly one of the two flags must be 1. With both or neither set, the two sides are equal
    // and the call is refused.
    if (isAccepted === (Number(body.is_rejected) === 1)) throw refuse(422, 'Either approve or reject the request.');
    // A phone that never got the answer says it again.
    if (request.status === (isAccepted ? 'ACCEPT' : 'REJECT')) return listsOf(awcId);
    // A repeated decision has returned above, so this stops a change of mind, such as a rejection
    // after an acceptance.
    if (request.status !== 'REQUEST') throw refuse(409, 'This request has been decided already.');
    if (!isAccepted && (reason.length < 10 || reason.length > 200)) throw refuseFields({ rejection_reason: 'Min 10, max 200 characters' });

    // The request itself is rewritten, so the decision adds no second entry. An acceptance stores
    // an empty reason, whatever was sent.
    Object.assign(request, { status: isAccepted ? 'ACCEPT' : 'REJECT', activity_date: now.format('YYYY-MM-DD'), rejection_reason: reason });
    // A rejection leaves accept_nutrition as it was.
    if (isAccepted) beneficiary.accept_nutrition = 1;
    return listsOf(awcId);
  },
});
