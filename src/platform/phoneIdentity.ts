import * as Application from 'expo-application';
import * as Device from 'expo-device';

/** What a back end tells phones apart by. */
export const phoneIdentity = async () => ({
  system: Device.osName ?? '',
  uniqueId: Application.getAndroidId(),
  brand: Device.brand ?? '',
});
