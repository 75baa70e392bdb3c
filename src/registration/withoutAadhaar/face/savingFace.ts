import dayjs from 'dayjs';
import { DATE_FORMATS } from '../../../core/dates';
import { uploadForRegistration } from '../../../core/photos';
import { Api, dataOf, lastCounts } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { serializeBase64 } from '../../../core/envelope';
import type { FacePhoto } from '../../../identity';
import type { ListRecord } from '../../../storage/cache/lists';
import { savePerson } from '../../../storage/cache/savePerson';

export const UPLOAD_FAILED = 'Failed to upload Image';

/** An uploaded face, as drafts and records name it. */
export type UploadedFace = {
  is_profile_self_photo: 'Y';
  profile_self_vector_path: string;
  profile_self_photo_path: string;
};

/** The photo goes only after its vector. Rejects with the toast's text. */
export async function uploadFace({ photo, vector }: FacePhoto): Promise<UploadedFace> {
  const date = dayjs().format(DATE_FORMATS.YYYY_MM_DD);
  const upload = async (activity_name: string, fileExtension: string, base64: string) =>
    (await uploadForRegistration({ activity_name, fileExtension, base64 }, { date })).key;
  try {
    const profile_self_vector_path = await upload('beneficiary_vector_data', 'txt', serializeBase64(vector));
    const profile_self_photo_path = await upload('beneficiary_photo_data', 'jpg', photo);
    return { is_profile_self_photo: 'Y', profile_self_vector_path, profile_self_photo_path };
  } catch {
    throw new Error(UPLOAD_FAILED);
  }
}

/** Gives a registered beneficiary her face. Rejects with the toast's text. */
export async function saveProfileFace(person: ListRecord, face: UploadedFace): Promise<void> {
  const { id, beneficiary_type, transaction_id } = person;
  const { awc_id, aww_id } = sessionIds();
  const body = {
    awc_id: `${awc_id}`,
    aww_id: `${aww_id}`,
    beneficiary_type: `${beneficiary_type ?? ''}`,
    transaction_id: `${transaction_id ?? ''}`,
    vector_image_path: face.profile_self_vector_path,
    profile_image_path: face.profile_self_photo_path,
    beneficiary_id: `${id}`,
  };
  const { profile_self_photo_path } = face;
  const options = { ...lastCounts(`photo of ${id}`), lang: 'en' };
  dataOf(await savePerson(person, Api.NON_AADHAAR_PHOTO_SAVE, body, { profile_self_photo_path }, options));
}
