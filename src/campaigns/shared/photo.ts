import { useState } from 'react';
import { handlePresignedUploads, pickImage, type PickedImage } from '../../core/photos';
import { Api, errorOf, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { useLoad } from '../../ui/hooks';

async function downloadBase64(media_path: string): Promise<string> {
  const reply = await postSealed<{ base64_data: string }>(Api.PRESIGNED_DOWNLOAD_BASE64, { media_path }, { lang: 'en' });
  if (Number(reply.data.code) !== 20001) throw errorOf(reply);
  return reply.data.data?.base64_data ?? '';
}

/** Pictures are told apart by their content, so a stored PNG shows under this address too. */
export const addressOf = (base64?: string): string | undefined => (base64 ? `data:image/jpeg;base64,${base64}` : undefined);

/** Downloads the photo that a record names. A failure is told in a toast, to her who is looking at the record. */
export function useStoredPhoto(path?: string | null): { base64: string; loading: boolean } {
  const options = { key: path, enabled: Boolean(path), on: 'mount', afterSaves: false, onFault: showError, quiet: true } as const;
  const { data = '', isLoading } = useLoad(() => downloadBase64(path ?? ''), options);
  return { base64: data, loading: isLoading };
}

/** A photo from the gallery, held until the form is sent. A cancelled or refused choice keeps the one before. */
export function usePickedPhoto(activityName: string, clubId?: number) {
  const [picked, setPicked] = useState<PickedImage>();
  const [picking, setPicking] = useState(false);

  async function browse(): Promise<boolean> {
    setPicking(true);
    const result = await pickImage(activityName, clubId);
    setPicking(false);
    if (result?.uri === undefined) {
      if (result) showError(result.message);
      return false;
    }
    setPicked(result);
    return true;
  }

  return { picked, picking, browse };
}

/** A second press sends the photo that lies there already. */
const uploaded = new WeakMap<PickedImage, string>();

/** The key that a record carries: that of the picked photo, once uploaded, else the stored one. */
export async function photoKey(picked: PickedImage | undefined, stored?: string | null): Promise<string | undefined> {
  if (!picked) return stored ?? undefined;
  const key = uploaded.get(picked) ?? (await handlePresignedUploads(picked)).key;
  uploaded.set(picked, key);
  return key;
}
