import { getEncryptedItem, removeEncryptedItem, setEncryptedItem } from '../../../core/encryptedItems';
import type { ListRecord } from '../../../storage/cache/lists';

/** Both are Base64: a JPEG, and the vector's serialised text. */
export interface CaptureRecord {
  base64_capture_img: string;
  vector_capture_img: string;
}

const recordUnder = <Value>(key: string) => ({
  read: () => getEncryptedItem<Value>(key),
  write: (value: Value) => setEncryptedItem(key, value),
  remove: () => removeEncryptedItem(key),
});

/** The face that the consent hands to the preview. */
export const lastCapture = recordUnder<CaptureRecord>('faceCaptureImageVideoData');

/** Whose profile has asked for a face. While nobody's has, a face belongs to the registration in progress. */
export const profileCapture = recordUnder<ListRecord>('profile_Capture');
