import { totalMemory } from 'expo-device';
import { freeDiskSpace } from '../platform/diskSpace';

/** 10 MiB. At or below it the phone counts as low on space, and databases aren't opened any more. */
const LOW_SPACE = 10_485_760;

/** A phone that doesn't tell its free space counts as having enough. */
export const is_low_space = async (): Promise<boolean> => (await freeDiskSpace().catch(() => Infinity)) <= LOW_SPACE;

/** All the memory that the phone has, in GiB, whether free or not; nothing when it doesn't tell. */
export const getFreeRAM = async (): Promise<number | undefined> => (totalMemory ? totalMemory / 1024 ** 3 : undefined);
