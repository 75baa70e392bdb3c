import { Accuracy, getCurrentPositionAsync, getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

/** Whether the app may know exactly where the phone is; asks nobody. Newer phones can allow a rough position alone. */
export async function mayKnowLocation(): Promise<boolean> {
  const permission = await getForegroundPermissionsAsync().catch(() => null);
  return permission !== null && permission.granted && permission.android?.accuracy !== 'coarse';
}

let asking: Promise<boolean> | undefined;

/**
 * Asks for the precise position where the permission is missing. The phone's question sends the app to the background
 * and back; whoever asks because of that return joins the question, or it would be put again without end.
 */
export function askForLocation(): Promise<boolean> {
  asking ??= ask().finally(() => {
    asking = undefined;
  });
  return asking;
}

async function ask(): Promise<boolean> {
  if (await mayKnowLocation()) return true;
  await requestForegroundPermissionsAsync().catch(() => undefined);
  return mayKnowLocation();
}

/** Where the phone is, as exactly as it can tell. Rejects when it can't within the time. */
export async function currentPosition(withinMs: number): Promise<Position> {
  const timeOut = new Promise<never>((_, reject) => setTimeout(() => reject(new Error('No position')), withinMs));
  const { coords } = await Promise.race([getCurrentPositionAsync({ accuracy: Accuracy.Highest }), timeOut]);
  return { latitude: coords.latitude, longitude: coords.longitude };
}
