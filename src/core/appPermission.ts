import { systemAlert } from '../platform/alert';
import { askPermission, openAppSettings, type PermissionKind } from '../platform/permissions';
import { translate } from './i18n';
import { capitalize } from './text/filters';

/**
 * Whether the app may use the camera, the microphone or the position; asks where that isn't decided yet. Whoever
 * refused for good is shown the way to the phone's settings.
 */
export async function requestAppPermission(kind: PermissionKind): Promise<boolean> {
  const name = capitalize(kind);
  try {
    const answer = await askPermission(kind, translate(`${name} Permission`), translate(`App needs ${kind} permission to continue`));
    if (answer === 'never') {
      systemAlert('Permission Required', `${name} permission permanently denied. Please enable from settings.`, [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Open Settings', onPress: () => void openAppSettings() },
      ]);
    }
    return answer === 'granted';
  } catch {
    return false;
  }
}
