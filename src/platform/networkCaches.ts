import { Image } from 'expo-image';

/** Forgets the pictures that were fetched for a signed-in user. Requests themselves are never cached. */
export async function clearNetworkCaches(): Promise<void> {
  await Promise.all([Image.clearDiskCache(), Image.clearMemoryCache()]);
}
