import { lockAsync, OrientationLock } from 'expo-screen-orientation';

const LOCKS = { portrait: OrientationLock.PORTRAIT_UP, landscape: OrientationLock.LANDSCAPE };

/** A screen that can't be turned, as a desk's browser, stays as it is. */
export const lockOrientation = (to: keyof typeof LOCKS): Promise<void> => lockAsync(LOCKS[to]).catch(() => undefined);
