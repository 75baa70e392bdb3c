import dayjs from 'dayjs';
import { putFile } from '../../platform/files';
import { DATE_FORMATS } from '../dates';
import type { DecodedReply } from '../envelope';
import { Api, errorText, postSealed } from '../request';
import { readSession } from '../session';
import { showError, showToast } from '../toast';
import type { PickedImage } from './pickImage';

interface PresignedAddress {
  presigned_url: string;
  key: string;
}

export interface PresignedUploadResult {
  uri: string;
  /** Under this key the back end finds the file again; it goes into the record that the photo belongs to. */
  key: string;
  /** The file's address without its signature. */
  url: string;
  data: DecodedReply<PresignedAddress>;
}

const CONTENT_TYPES: Record<string, string> = {
  // The address is signed for this spelling.
  jpg: 'image/jpg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  pdf: 'application/pdf',
  txt: 'text/plain',
};

const SUCCESS = 20001;

/** Stores a photo of a centre's activity. A failure is told in a toast and rejects. */
export async function handlePresignedUploads(picked: PickedImage): Promise<PresignedUploadResult> {
  const { activity_name, fileExtension, clubId } = picked;
  const session = await readSession();
  return uploadPresigned(picked, Api.GET_PRESIGNED_URL, {
    awc_id: session?.awc_id,
    activity_date: dayjs().format(DATE_FORMATS.YYYY_MM_DD),
    activity_name,
    file_type: fileExtension,
    ...(activity_name === 'maa_sakhi_club' && { club_number: clubId }),
  });
}

/** The same for a document of a registration without Aadhaar. `more` travels with the request for the address. */
export async function uploadForRegistration(picked: PickedImage, more: object): Promise<PresignedUploadResult> {
  const session = await readSession();
  return uploadPresigned(picked, Api.NO_AADHAAR_UPLOAD_PRESIGNED, {
    awc_id: session?.awc_id,
    module_name: picked.activity_name,
    file_type: picked.fileExtension,
    ...more,
    document_name: picked.fileName || undefined,
  });
}

/** Asks `endpoint` for an upload address and sends the file there. The address itself carries the permission. */
export async function uploadPresigned(
  { uri, fileExtension }: Pick<PickedImage, 'uri' | 'fileExtension'>,
  endpoint: string,
  request: object,
): Promise<PresignedUploadResult> {
  const reply = await postSealed<PresignedAddress>(endpoint, request, { lang: 'en' });
  if (Number(reply.data.code) !== SUCCESS || !reply.data.data) {
    showToast({ type: 'error', title: 'Error', text: errorText(reply) });
    throw new Error(reply.data.message || 'Presigned URL error');
  }

  const { presigned_url, key } = reply.data.data;
  const contentType = CONTENT_TYPES[fileExtension] ?? 'application/octet-stream';
  const status = await putFile(uri, presigned_url, contentType).catch(() => 0);
  if (status < 200 || status > 299) {
    const message = 'Upload to S3 failed';
    showError(message);
    throw new Error(message);
  }
  return { uri, key, url: presigned_url.split('?')[0], data: reply.data };
}
