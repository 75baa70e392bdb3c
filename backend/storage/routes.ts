import { randomUUID } from 'node:crypto';
import { area, refuse, type Call } from '../area';
import { objects, presignedAddress } from './objects';

const FILE_TYPES = ['jpg', 'jpeg', 'png', 'pdf', 'txt'];

function uploadTo(folder: string | undefined, { body, user, origin }: Call) {
  if (!folder) throw refuse(422, 'Say what the file belongs to.');
  if (!FILE_TYPES.includes(body.file_type)) throw refuse(422, 'This kind of file is not accepted.');
  const key = `${folder}/${user.awcId}/${randomUUID()}.${body.file_type}`;
  return { presigned_url: presignedAddress(origin, key), key };
}

function storedObject(key: string) {
  const object = objects().get(key);
  if (!object) throw refuse(404, 'The file was not found.');
  return object;
}

export default area({
  GET_PRESIGNED_URL: call => uploadTo(call.body.activity_name, call),
  NO_AADHAAR_UPLOAD_PRESIGNED: call => uploadTo(call.body.module_name, call),

  DOWNLOAD_PRESIGNED_PROFILE: ({ body, origin }) => {
    storedObject(body.media_path);
    return { download_presigned_url: presignedAddress(origin, body.media_path) };
  },
  DOWNLOAD_BASE64: ({ body }) => ({
    base64_image: storedObject(body.image_path).bytes.toString('base64'),
    ekyc_photo_path: body.image_path,
  }),
  PRESIGNED_DOWNLOAD_BASE64: ({ body }) => ({ base64_data: storedObject(body.media_path).bytes.toString('base64') }),
});
