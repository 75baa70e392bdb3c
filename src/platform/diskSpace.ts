import { Paths } from 'expo-file-system';

/** Free storage in bytes. */
export const freeDiskSpace = async (): Promise<number> => Paths.availableDiskSpace;
