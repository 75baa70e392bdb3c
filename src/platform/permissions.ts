import { Linking, PermissionsAndroid } from 'react-native';

const PERMISSIONS = {
  camera: PermissionsAndroid.PERMISSIONS.CAMERA,
  microphone: PermissionsAndroid.PERMISSIONS.RECORD_AUDIO,
  location: PermissionsAndroid.PERMISSIONS.ACCESS_FINE_LOCATION,
};
export type PermissionKind = keyof typeof PERMISSIONS;

/** After "never" the phone doesn't ask again; only its settings can change that. */
export type PermissionAnswer = 'granted' | 'denied' | 'never';

export async function askPermission(kind: PermissionKind, title: string, reason: string): Promise<PermissionAnswer> {
  const answer = await PermissionsAndroid.request(PERMISSIONS[kind], {
    title,
    message: reason,
    buttonNegative: 'Cancel',
    buttonPositive: 'OK',
  });
  return answer === 'never_ask_again' ? 'never' : answer;
}

/** The app's own page in the phone's settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
