/*
 * Lets officers read the requests of the centres in their charge, and lets the sector's supervisor
 * decide them. The counts and the search by name run over the centres that `centresOfArea` yields,
 * the lists over one centre that `centreInCharge` has to grant. Deciding has its own, narrower
 * check in `supervises` before it reaches `decide`.
 */
import { areaFieldOf, centreInCharge, centresOfArea, centresOfRole } from '../access';
import { area, refuse, type Call } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { nonAadhaarRequests, requestsOf, type NonAadhaarRequest } from '../data/nonAadhaarRequests';
import { users, type User } from '../data/users';
import { decide, hashOfName, rowOf } from './requests';

/**
 * Makes the handler for one status, so the three lists differ in nothing else. A worker who asks
 * for one gets 403.
 */
const listOf = (status: NonAadhaarRequest['status']) => (call: Call) => ({
  list: requestsOf(centreInCharge(call.user, call.body.awc_id).awc_id, status).map(rowOf),
});

/** The officers above her may read, but only the sector's supervisor decides. */
const supervises = (user: User, awcId: number) =>
  user.roles.some(role => areaFieldOf(role) === 'sector_id' && centresOfRole(user, role).some(({ awc_id }) => awc_id === awcId));

export const review = area({
  // Centres without requests are listed too, with zeros.
  SS_NON_UID_BENEFICIERY_REQUEST_COUNT: ({ user, body }) =>
    centresOfArea(user, { sector_id: body.sector_id }).map(({ awc_id, awc_code, awc_name }) => ({
      awc_id,
      awc_code,
      awc_name,
      aww_name: users().find(({ awcId }) => awcId === awc_id)?.name ?? '',
      pending_count: requestsOf(awc_id, 'PENDING').length,
      approved_count: requestsOf(awc_id, 'APPROVED').length,
      rejected_count: requestsOf(awc_id, 'REJECTED').length,
    })),

  SS_NON_UID_PENDINGLIST: listOf('PENDING'),
  SS_NON_UID_APPROVEDLIST: listOf('APPROVED'),
  SS_NON_UID_REJECTLIST: listOf('REJECTED'),

  // Searches the registered beneficiaries of the sector's centres, not the waiting requests. The
  // hash is the one `rowOf` puts into each row, so a supervisor can see whether somebody of that
  // name is registered already.
  SS_NON_UID_REG_BENEFICIARY_BY_UNIQUE_HASH: ({ user, body }) => ({
    beneficiaryData: centresOfArea(user, { sector_id: body.sector_id }).flatMap(({ awc_id, awc_name }) =>
      beneficiariesOf(awc_id)
        .filter(({ name }) => hashOfName(name) === body.beneficiary_unique_hash)
        .map(({ id, dob, husband_name, mother_name }) => ({ beneficiary_id: id, dob, husband_name, mother_name, awc_name })),
    ),
  }),

  SS_UID_REGISTRATION_UPDATE_STATUS: ({ user, body, now }) => {
    const request = nonAadhaarRequests().find(({ person }) => person.transaction_id === body.transaction_id);
    // An unknown transaction and one from another sector get the same answer, so it does not tell
    // which of them it was.
    if (!request || !supervises(user, request.awc_id)) throw refuse(404, 'This registration is not in your sector.');
    // A missing reason becomes empty text, which `decide` refuses for a rejection and ignores for
    // an approval.
    decide(request, { status: body.status, reason: `${body.reason_of_rejection ?? ''}`, by: user.id }, now);
  },
});
