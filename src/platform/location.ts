import { requestForegroundPermissionsAsync } from 'expo-location';

/** Asks for the precise position where the permission is missing. */
export async function askForLocation(): Promise<boolean> {
  const { granted } = await requestForegroundPermissionsAsync().catch(() => ({ granted: false }));
  return granted;
}
