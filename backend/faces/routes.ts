import { ownBeneficiary } from '../access';
import { area, refuse, reply } from '../area';
import { findEverAt } from '../data/departures';
import { portraitToMatch } from '../data/faces';
import { remembered } from '../memory';
import { objectFor } from '../storage/objects';
import { faceInVideo, frameOf, isSameFace, NO_FACE_IN_VIDEO, sentFace, storeFace, vectorIn, videos } from './comparison';
import { receiveFace, statusOf } from './matches';

/** What a child's record gets, by the transaction of a registration that isn't finished yet. */
export const childPhotosOfTransactions = remembered(() => new Map<string, Record<string, string>>());

const RELATIONS = ['MOTHER', 'FATHER', 'GUARDIAN'];

/** A photo or a parent's number may have waited on a phone while the beneficiary left. */
function everAt(awcId: number, id: unknown) {
  const beneficiary = findEverAt(awcId, id);
  if (!beneficiary) throw refuse(404, 'This beneficiary is not registered at this centre.');
  return beneficiary;
}

export default area({
  THR_UPLOAD_IMAGE_V1: ({ user, body }) =>
    receiveFace(everAt(user.awcId, body.beneficiary_id), 'first', sentFace(body.profile_image, body.vector_image)),
  VERIFY_REDIS_STATUS: ({ user, body }) => statusOf(ownBeneficiary(user, body.beneficiary_id), 'first'),

  RECAPTURE_SAVE_PHOTO: ({ user, body }) => {
    const beneficiary = ownBeneficiary(user, body.beneficiary_id);
    if (beneficiary.ekyc_status !== 'Y') throw refuse(422, 'The eKYC of this beneficiary is not completed.');
    receiveFace(beneficiary, 'recapture', sentFace(body.profile_image, body.vector_image));
  },
  RECAPTURE_REDIS_API: ({ user, body }) => statusOf(ownBeneficiary(user, body.beneficiary_id), 'recapture'),

  GET_VIDEO_IMAGE: ({ user, body }) => frameOf(body.profile_video, portraitToMatch(ownBeneficiary(user, body.beneficiary_id))),

  /** Whether the receiver of a ration is the stored face. Its fields come without envelope. */
  THR_MATCH_VIDEO: ({ user, form }) => {
    ownBeneficiary(user, form.get('beneficiary_id'));
    const stored = vectorIn(form.get('vector_image'));
    if (!stored) throw refuse(422, 'No face is stored for this beneficiary.', { code: 30001 });
    const seen = faceInVideo(form.get('profile_video'), { vector: stored });
    if (!seen) return reply({ code: 40103, message: NO_FACE_IN_VIDEO });
    if (!videos().isLive) return reply({ code: 40104, message: 'No live face was seen. Please blink while recording.' });
    return reply(isSameFace(stored, seen.vector) ? { message: 'Face Authenticated' } : { code: 40102, message: 'Face not matched' });
  },

  /** A match that a phone has made by itself. No endpoint gives it back: the log at /dev is where it is read. */
  OFFLINE_FACEMATCH_LOG: ({ user, body }) => void everAt(user.awcId, body.beneficiary_id),

  /** The parent who passed the eKYC for a child with an Aadhaar of its own. */
  NON_BENEFICIARY_PROFILE_SAVE: ({ user, body }) => {
    const child = everAt(user.awcId, body.beneficiary_id);
    if (!/^\d{12}$/.test(body.aadhar_number) || !RELATIONS.includes(body.nb_aadhaar_flag)) {
      throw refuse(422, "The parent's Aadhaar number and relation are needed.");
    }
    Object.assign(child, { nb_aadhaar_flag: body.nb_aadhaar_flag, parent_aadhaar_number: body.aadhar_number });
  },

  CHILD_PHOTO_SAVE: ({ user, body }) => {
    const child = body.beneficiary_id ? ownBeneficiary(user, body.beneficiary_id) : undefined;
    if (!child && !body.transaction_id) throw refuse(422, 'Say whose photo it is.');
    const { photo, vector } = storeFace(user.awcId, sentFace(body.child_profile_image, body.child_vector_image));
    const fields = { child_self_photo_path: photo, child_self_vector_path: vector };
    if (child) Object.assign(child, fields);
    else childPhotosOfTransactions().set(`${body.transaction_id}`, fields);
  },
  GET_PHOTO_BASE64: ({ user, body }) => objectFor(user, body.file_path).bytes.toString('base64'),
});
