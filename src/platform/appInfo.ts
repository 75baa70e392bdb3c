import * as Application from 'expo-application';
import { getIpAddressAsync } from 'expo-network';

export const appVersion: string = Application.nativeApplicationVersion ?? '';
export const buildNumber: string = Application.nativeBuildVersion ?? '';

/** The phone's address in its network; "" when the phone doesn't tell. */
export const ipAddress = (): Promise<string> => getIpAddressAsync().catch(() => '');
