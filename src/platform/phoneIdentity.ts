import * as Application from 'expo-application';
import * as Device from 'expo-device';

const DEVICE_CLASSES: Partial<Record<Device.DeviceType, string>> = {
  [Device.DeviceType.PHONE]: 'Handset',
  [Device.DeviceType.TABLET]: 'Tablet',
  [Device.DeviceType.DESKTOP]: 'Desktop',
  [Device.DeviceType.TV]: 'Tv',
};

/** What a back end tells phones apart by. */
export const phoneIdentity = async () => ({
  // `Device.osName` is a build fingerprint on many phones.
  system: 'Android',
  deviceClass: DEVICE_CLASSES[Device.deviceType ?? Device.DeviceType.UNKNOWN] ?? 'unknown',
  uniqueId: Application.getAndroidId(),
  brand: Device.brand ?? '',
});
