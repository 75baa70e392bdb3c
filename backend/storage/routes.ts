/*
 * Gives callers signed addresses for putting and getting files, or a file's bytes as base64.
 * Uploads get a fresh key under the caller's own centre, while reads first pass through objectFor,
 * which throws a 404 when the caller may not see the file.
 */
import { area, refuse, type Call } from '../area';
import { newObjectKey, objectFor, presignedAddress } from './objects';

const FILE_TYPES = ['jpg', 'jpeg', 'png', 'pdf', 'txt'];

function uploadTo(folder: string | undefined, { body, user, origin }: Call) {
  if (!folder) throw refuse(422, 'Say what the file belongs to.');
  if (!FILE_TYPES.includes(body.file_type)) throw refuse(422, 'This kind of file is not accepted.');
  const key = newObjectKey(folder, user.awcId, body.file_type);
  return { presigned_url: presignedAddress(origin, key), key };
}

export default area({
  GET_PRESIGNED_URL: call => uploadTo(call.body.activity_name, call),
  NO_AADHAAR_UPLOAD_PRESIGNED: call => uploadTo(call.body.module_name, call),

  DOWNLOAD_PRESIGNED_PROFILE: ({ user, body, origin }) => {
    // Called for its refusal alone: the signed address works without a session, so the right to
    // the file must be settled first.
    objectFor(user, body.media_path);
    return { download_presigned_url: presignedAddress(origin, body.media_path) };
  },
  DOWNLOAD_BASE64: ({ user, body }) => ({
    base64_image: objectFor(user, body.image_path).bytes.toString('base64'),
    ekyc_photo_path: body.image_path,
  }),
  PRESIGNED_DOWNLOAD_BASE64: ({ user, body }) => ({ base64_data: objectFor(user, body.media_path).bytes.toString('base64') }),
});
