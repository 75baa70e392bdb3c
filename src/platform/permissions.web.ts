import type { PermissionAnswer } from './permissions';

/** The browser asks by itself once the camera, the microphone or the position is used. */
export const askPermission = async (): Promise<PermissionAnswer> => 'granted';

export const openAppSettings = async (): Promise<void> => undefined;
