/*
 * Serves a centre's inbox of registration requests: counts, lists, images and the decision. A
 * pending request is either rejected for good or goes to IN_PROGRESS, and becomes APPROVED when
 * delayed work has made the beneficiary's record. Every call starts from the requests of the
 * user's own centre. Lists that would be empty are answered with a 404 instead.
 */
import { area, refuse, refuseFields, type Call } from '../area';
import { aadhaarNumber, addBeneficiary } from '../data/beneficiaries';
import { requests, STAMP, type RegistrationRequest } from '../data/requests';
import type { User } from '../data/users';
import { afterSeconds } from '../later';
import { objectFor } from '../storage/objects';

type Status = RegistrationRequest['status'];

const STATUSES: Status[] = ['PENDING', 'IN_PROGRESS', 'APPROVED', 'REJECTED'];
const PAGE_SIZE = 10;
const SECONDS_TO_CREATE = 20;

const ofCentre = (user: User) => requests().filter(request => request.awc_id === user.awcId);

/**
 * Lifts the details to the top level. The request's own fields are spread last and win over
 * details of the same name.
 */
const listed = (user: User, status: Status) =>
  ofCentre(user)
    .filter(request => request.status === status)
    .map(({ details, ...request }) => ({ ...details, ...request }));

const nothing = () => refuse(404, 'Data not found');

/** The key is the last id of the page before, so a decision between two pages makes none slip through. */
const pageOf =
  (status: Status) =>
  ({ user, body }: Call) => {
    // Relies on the requests standing in ascending order of id. Without a key it starts after 0,
    // at the first page.
    const rest = listed(user, status).filter(({ id }) => id > Number(body.last_evaluated_key || 0));
    if (rest.length === 0) throw nothing();
    // A missing or zero limit gives 10, 5 gives 5, and 50 is cut to 10. Of 23 requests the pages
    // hold 10, 10 and 3, and the last has no key.
    const list = rest.slice(0, Math.min(Number(body.limit) || PAGE_SIZE, PAGE_SIZE));
    return { list, last_evaluated_key: rest.length > list.length ? `${list.at(-1)!.id}` : undefined };
  };

/**
 * `created_at` is the moment of the decision, not that of this later run. The status changes only
 * after the record has been added.
 */
function createRecord(request: RegistrationRequest, created_at: string) {
  const { id, awc_id, beneficiary_type, details } = request;
  addBeneficiary(awc_id, beneficiary_type, { ...details, aadhar_number: aadhaarNumber(id), created_at });
  request.status = 'APPROVED';
}

export default area({
  // The 404 comes only if the centre has no requests at all; otherwise a status without any counts
  // as 0.
  GET_BENEFICIARY_REQUESTS_COUNT: ({ user }) => {
    if (ofCentre(user).length === 0) throw nothing();
    return Object.fromEntries(STATUSES.map(status => [status, listed(user, status).length]));
  },
  GET_PENDING_BENEFICIARY_REQUEST: pageOf('PENDING'),
  GET_REJECTED_BENEFICIARY_REQUEST: pageOf('REJECTED'),
  GET_ACCEPTED_BENEFICIARY_REQUEST: ({ user }) => {
    const list = { APPROVED: listed(user, 'APPROVED'), IN_PROGRESS: listed(user, 'IN_PROGRESS') };
    if (list.APPROVED.length + list.IN_PROGRESS.length === 0) throw nothing();
    return { list };
  },

  GET_BENEFICIARY_IMAGE: ({ user, body }) => {
    // An image is given out only if a request of this centre refers to its path.
    if (!ofCentre(user).some(request => request.profile_image_path === body.image_path)) throw nothing();
    const { type, bytes } = objectFor(user, body.image_path);
    return { type, data: bytes.toString('base64') };
  },

  BENEFICIARY_REQUEST_STATUS: ({ user, now, body: { id, status, reason_of_rejection } }) => {
    const request = ofCentre(user).find(one => one.id === Number(id));
    if (!request) throw refuse(404, 'This centre has no such request.');
    if (request.status !== 'PENDING') throw refuse(409, 'This request has already been decided.');
    const status_updated_at = now.format(STAMP);

    if (status === 'APPROVED') {
      // The status changes at once, so a second decision within the 20 seconds already gets the
      // 409.
      Object.assign(request, { status: 'IN_PROGRESS', status_updated_at });
      afterSeconds(SECONDS_TO_CREATE, () => createRecord(request, status_updated_at));
    } else if (status === 'REJECTED' && reason_of_rejection) {
      Object.assign(request, { status, status_updated_at, reason_of_rejection });
    } else {
      // Also reached by a rejection without a reason; the request stays pending and can still be
      // decided.
      throw refuseFields({ status: 'A request is either accepted, or rejected with a reason.' });
    }
  },
});
