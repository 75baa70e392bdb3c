/*
 * Gathers the calls for beneficiaries without Aadhaar into one area: the worker's registration
 * calls and lists, saving a face, the supervisor's calls and the later adding of a number. The
 * lists here use the worker's own centre and take none from the request.
 */
import { ownBeneficiary } from '../access';
import { area, refuse } from '../area';
import { requestsOf } from '../data/nonAadhaarRequests';
import { addAadhaar } from './addAadhaar';
import { rowOf, saveProof, takeRequest, uploadedFace } from './requests';
import { review } from './review';

export default area({
  NO_AADHAAR_SAVE_PROOF_IDENTITY: saveProof,
  // A registration that is sent again gets the id of the first request.
  CREATE_BENEFICIARY_NON_ADHAAR: call => ({ request_id: takeRequest(call).id }),
  NO_AADHAAR_BENEFICIARY_PENDING_LIST: ({ user }) => requestsOf(user.awcId, 'PENDING').map(rowOf),
  NO_AADHAAR_BENEFICIARY_REJECTED_LIST: ({ user }) => requestsOf(user.awcId, 'REJECTED').map(rowOf),

  /** This face is compared with nothing, so it must not replace one that was. */
  NON_AADHAAR_PHOTO_SAVE: ({ user, body }) => {
    const beneficiary = ownBeneficiary(user, body.beneficiary_id);
    // `addNumber` sets ekyc_status to 'Y' together with a face that has matched the eKYC photo, so
    // this status marks the faces to keep.
    if (beneficiary.registration_mode !== 'NON_AADHAAR' || beneficiary.ekyc_status === 'Y') {
      throw refuse(422, 'This beneficiary is registered with an Aadhaar number.');
    }
    // The files are looked up before anything is assigned, so a missing one leaves the old face in
    // place.
    Object.assign(beneficiary, uploadedFace(user, body.profile_image_path, body.vector_image_path));
  },

  ...review,
  ...addAadhaar,
});
