import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

/** Asks for the precise position where the permission is missing. */
export async function askForLocation(): Promise<boolean> {
  const { granted } = await requestForegroundPermissionsAsync().catch(() => ({ granted: false }));
  return granted;
}

/** Whether the app may know where the phone is; asks nobody. */
export async function mayKnowLocation(): Promise<boolean> {
  const { granted } = await getForegroundPermissionsAsync().catch(() => ({ granted: false }));
  return granted;
}

/** Where the phone is, as exactly as it can tell. Rejects when it can't within the time. */
export async function currentPosition(withinMs: number): Promise<Position> {
  const timeOut = new Promise<never>((_, reject) => setTimeout(() => reject(new Error('No position')), withinMs));
  const { coords } = await Promise.race([getCurrentPositionAsync({ accuracy: Accuracy.Highest }), timeOut]);
  return { latitude: coords.latitude, longitude: coords.longitude };
}
