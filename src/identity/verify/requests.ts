import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import type { FacePhoto } from '../capture/captureFace';

type Id = ListRecord['id'];

/** What the server still holds of a recent step: a list of at most one entry, or undefined when it didn't answer. */
async function statusAt<Entry>(url: string, beneficiary_id: Id): Promise<Entry[] | undefined> {
  const reply = await postSealed<Entry | Entry[]>(url, { beneficiary_id }, { lang: 'en' });
  const { data } = reply.data;
  if (reply.error || !data || typeof data !== 'object') return undefined;
  return Array.isArray(data) ? data : [data];
}

/** `face_verified` is "1" for a match, "2" for none, and "0" while the server compares. */
export type FaceStatus = { face_verified?: string } & Record<string, unknown>;
type EkycStatus = { ekyc_photo_path?: string } & Record<string, unknown>;

export const askEkycStatus = (id: Id) => statusAt<EkycStatus>(Api.CHECK_EKYC_STATUS, id);
export const askFaceStatus = (id: Id) => statusAt<FaceStatus>(Api.CHECK_FRS_STATUS, id);
export const askRecaptureStatus = (id: Id) => statusAt<FaceStatus>(Api.RECAPTURE_REDIS_API, id);

/** Rejects when it can't be had. Right after an eKYC the phone's record has no path yet, but the eKYC's status has. */
export async function fetchEkycPhoto({ id, ekyc_photo_path }: ListRecord): Promise<{ photo: string; path: string }> {
  const image_path: string | undefined = ekyc_photo_path || (await askEkycStatus(id))?.[0]?.ekyc_photo_path;
  if (!image_path) throw new Error('There is no eKYC photo');
  const data = dataOf(
    await postSealed<{ base64_image?: string; ekyc_photo_path?: string }>(Api.DOWNLOAD_BASE64, { image_path }, { lang: 'en' }),
  );
  return { photo: data.base64_image ?? '', path: data.ekyc_photo_path ?? image_path };
}

/** The photo and vector that the server takes from a video; undefined when it gives none. */
export async function frameOfVideo({ id, beneficiary_type }: ListRecord, profile_video: string): Promise<FacePhoto | undefined> {
  const body = { awc_id: sessionIds().awc_id, beneficiary_id: id, beneficiary_type, video_type: 'self', profile_video };
  const reply = await postSealed<{ base64_image?: string; vector_data?: number[] }>(Api.GET_VIDEO_IMAGE, body, { lang: 'en' });
  const { base64_image: photo, vector_data: vector } = reply.data.data ?? {};
  return !reply.error && photo && vector?.length ? { photo, vector } : undefined;
}
