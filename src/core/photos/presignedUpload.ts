import dayjs from 'dayjs';
import { cacheFolder, deleteFile, putFile, writeFile } from '../../platform/files';
import { DATE_FORMATS } from '../dates';
import type { DecodedReply } from '../envelope';
import { Api, errorOf, postSealed } from '../request';
import { readSession } from '../session';
import { withLimit } from '../timing';
import type { PickedImage } from './pickImage';

interface PresignedAddress {
  presigned_url: string;
  key: string;
}

/** A file on the phone, or its bytes as Base64. The caller says which: an address can't be told from Base64 by its look. */
type Source = { fileExtension: string } & ({ uri: string } | { base64: string });

interface PresignedUploadResult {
  /** What was handed over. */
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

/** On a slow line a photo takes minutes. What takes longer may never end. */
const LONGEST_MS = 600_000;

/** Stores a photo of a centre's activity. Rejects with what to tell, which is up to the save that the photo belongs to. */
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

/** The same for a document or the face of a registration without Aadhaar. `more` travels with the request for the address. */
export async function uploadForRegistration(
  file: Source & { activity_name: string; fileName?: string },
  more: object,
): Promise<PresignedUploadResult> {
  const session = await readSession();
  return uploadPresigned(file, Api.NO_AADHAAR_UPLOAD_PRESIGNED, {
    awc_id: session?.awc_id,
    module_name: file.activity_name,
    file_type: file.fileExtension,
    ...more,
    document_name: file.fileName || undefined,
  });
}

/**
 * Asks `endpoint` for an upload address and sends the file there. The address itself carries the permission. Once the worker has
 * signed out it never ends: what follows would be saved in the next one's name.
 */
async function uploadPresigned(source: Source, endpoint: string, request: object): Promise<PresignedUploadResult> {
  const reply = await postSealed<PresignedAddress>(endpoint, request, { lang: 'en' });
  if (Number(reply.data.code) !== SUCCESS || !reply.data.data) throw errorOf(reply);

  const { presigned_url, key } = reply.data.data;
  const status = (await withLimit(put(source, presigned_url), LONGEST_MS).catch(() => 0)) ?? 0;
  if (status < 200 || status > 299) throw new Error('Upload to S3 failed');
  return { uri: 'uri' in source ? source.uri : source.base64, key, url: presigned_url.split('?')[0], data: reply.data };
}

/** Gives the storage's status. Base64 goes through a file of its own, so that its bytes are streamed like any other's. */
async function put(source: Source, address: string): Promise<number> {
  const contentType = CONTENT_TYPES[source.fileExtension] ?? 'application/octet-stream';
  if ('uri' in source) return putFile(source.uri, address, contentType);

  const temporary = `${cacheFolder}${Date.now()}_upload.${source.fileExtension}`;
  try {
    await writeFile(temporary, source.base64.replace(/^data:[^,]*;base64,|[^A-Za-z0-9+/=]/g, ''));
    return await putFile(temporary, address, contentType);
  } finally {
    // What is left behind goes when the phone next clears its cache.
    await deleteFile(temporary).catch(() => undefined);
  }
}
