import { useState } from 'react';
import { Api, errorOf, postSealed } from '../../../core/request';
import { showError } from '../../../core/toast';
import { downloadOnce } from '../../../platform/downloads';
import { deleteFile, documentsFolder, fileExists, fileNames, shownAddress, writeFile } from '../../../platform/files';
import type { ListRecord } from '../../../storage/cache/lists';
import { useIsOnline, useLoad } from '../../../ui/hooks';
import { olderCopies, photoName, type PhotoKind } from './files';

const PATH_FIELDS = { face: 'profile_self_photo_path', child: 'child_self_photo_path', nominee: 'nominee_profile_photo_path' } as const;

const SUCCESS = 20001;

async function ask<Data>(url: string, body: object): Promise<Data | undefined> {
  const reply = await postSealed<Data>(url, body, { lang: 'en' });
  if (Number(reply.data.code) === SUCCESS) return reply.data.data;
  throw errorOf(reply);
}

/** The face lies behind an address that a picture can show while it is being fetched. */
async function fetchFace(media_path: string, name: string, show: (address: string) => void): Promise<string | undefined> {
  const address = (await ask<{ download_presigned_url?: string }>(Api.DOWNLOAD_PRESIGNED_PROFILE, { media_path }))?.download_presigned_url;
  if (!address) return undefined;
  show(address);
  await downloadOnce({ folder: documentsFolder, path: media_path, name, kinds: ['image'], address });
  return address;
}

async function fetchOther(file_path: string, name: string): Promise<undefined> {
  const base64 = await ask<string>(Api.GET_PHOTO_BASE64, { file_path });
  if (base64) await writeFile(documentsFolder + name, base64);
}

async function removeOlderCopies(kind: PhotoKind, record: ListRecord): Promise<void> {
  for (const name of olderCopies(kind, record, await fileNames(documentsFolder))) await deleteFile(documentsFolder + name);
}

export interface Photo {
  /** What a picture can show. */
  address: string | undefined;
  isLoading: boolean;
  /** Shows a photo that was just taken, and keeps it as the server's copy would be kept. */
  keep: (base64: string) => Promise<void>;
}

/** One of a beneficiary's photos: from the phone, else fetched and kept there for days without a network. */
export function usePhoto(kind: PhotoKind, record: ListRecord): Photo {
  const isOnline = useIsOnline();
  const path = record[PATH_FIELDS[kind]];
  const name = photoName(kind, record);
  const file = documentsFolder + name;
  // Stands in until there is a file.
  const [early, show] = useState<string>();

  const load = async (): Promise<string | undefined> => {
    if (!isOnline || (await fileExists(file))) return shownAddress(file);
    const remote = await (kind === 'face' ? fetchFace(path!, name, show) : fetchOther(path!, name));
    const kept = await shownAddress(file);
    // An old copy that can't be removed only takes room.
    if (kept) await removeOlderCopies(kind, record).catch(() => undefined);
    return kept ?? remote;
  };
  const { data, isLoading } = useLoad(load, {
    key: name,
    enabled: !!path,
    on: kind === 'face' ? 'focus' : 'mount',
    onReconnect: true,
    quiet: true,
    onFault: showError,
  });

  return {
    address: data ?? early,
    isLoading,
    async keep(base64) {
      show(`data:image/jpeg;base64,${base64}`);
      // Without the file it is fetched next time.
      await writeFile(file, base64).catch(() => undefined);
    },
  };
}
