import { requireOptionalNativeModule } from 'expo';
import { Image } from 'expo-image';

/** In a browser the web pages' cookies are the browser's. */
const webData = requireOptionalNativeModule<{ forget(): Promise<void> }>('WebData');

/** Forgets the pictures that were fetched for a signed-in user, and what web pages have kept of a session there. */
export async function clearNetworkCaches(): Promise<void> {
  await Promise.all([Image.clearDiskCache(), Image.clearMemoryCache(), webData?.forget()]);
}
