import dayjs from 'dayjs';
import { contextState } from '../../core/store/contextStore';
import { shrinkJpeg } from '../../platform/pictures';
import type { ListRecord } from '../../storage/cache/lists';
import type { FacePhoto } from '../capture/captureFace';

/** A face photo as the server and the photo queue take it, for a profile photo that is saved without being verified. */
export function photoRecord(beneficiary: ListRecord, { photo, vector }: FacePhoto) {
  const session = contextState().userData;
  const today = dayjs();
  return {
    awc_id: session?.awc_id,
    awc_code: session?.awc_code,
    offline_mode: 0,
    state_id: session?.state_id,
    district_id: session?.district_id,
    project_id: session?.project_id,
    beneficiary_id: beneficiary.id,
    beneficiary_type: beneficiary.beneficiary_type,
    data_entered_date: today.format('YYYY-MM-DD'),
    image_type: 'self',
    year: today.format('YYYY'),
    month: today.format('MM'),
    ekyc_photo_path: beneficiary.ekyc_photo_path,
    profile_image: photo,
    vector_image: vector,
  };
}

/** A photo that can't be compressed goes as it is. */
export const compressPhoto = (photo: string): Promise<string> => shrinkJpeg(photo, 1024, 0.6).catch(() => photo);

/** The same for a photo that is to be verified: compressed, with the worker, and with `offline_mode` 1 even online. */
export async function recordToVerify(beneficiary: ListRecord, face: FacePhoto, ekyc_photo_path: string) {
  const photo = await compressPhoto(face.photo);
  const { awc_id, ...others } = photoRecord({ ...beneficiary, ekyc_photo_path }, { ...face, photo });
  return { awc_id, aww_id: contextState().userData?.id, ...others, offline_mode: 1 };
}
