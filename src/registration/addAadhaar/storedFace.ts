import { Api } from '../../core/request';
import { fetchVector } from '../../identity';
import { downloadOnce } from '../../platform/downloads';
import { documentsFolder, readBase64 } from '../../platform/files';
import type { ListRecord } from '../../storage/cache/lists';
import { askService } from '../road/requests';

// The face that was captured when she registered. Both loads reject with the toast's text.

const addressOf = async (media_path: string) =>
  (await askService<{ download_presigned_url?: string }>(Api.DOWNLOAD_PRESIGNED_PROFILE, { media_path }))?.download_presigned_url;

/** As Base64: from the phone, else fetched and kept there. */
export async function loadStoredPhoto(record: ListRecord, isOnline: boolean): Promise<string> {
  const path = record.profile_self_photo_path ?? '';
  const ask = () => (isOnline ? addressOf(path) : Promise.reject(new Error('No internet connection')));
  let fault: unknown;
  const kept = await downloadOnce({
    folder: documentsFolder,
    path,
    // Under that name a child of this age may have its own photo, in place of its parent's face.
    name: record.beneficiary_type === 'children_3y_6y' ? undefined : `${Number(record.id)}.jpg`,
    kinds: ['image'],
    address: () => ask().catch(error => void (fault = error)),
  });
  if (fault) throw fault;
  if (kept.type === 'noAddress') return '';
  if (kept.type !== 'file') throw new Error('Failed to load profile photo');
  return readBase64(kept.uri);
}

const VECTOR_LIMIT_MS = 30_000;

/** As JSON text. */
export async function loadStoredVector({ profile_self_vector_path = '' }: ListRecord): Promise<string> {
  const url = await addressOf(profile_self_vector_path);
  const vector = url ? await fetchVector(url, VECTOR_LIMIT_MS).catch(() => null) : null;
  if (!vector?.length) throw new Error('Failed to load vector data');
  return JSON.stringify(vector);
}
