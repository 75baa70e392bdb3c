import { sharedValue } from './store/sharedValue';

/** Whether the phone has a network. Screens follow it with `useIsOnline`. */
export const network = sharedValue(true);

export const isOnline = network.get;

/** The phone is asked at once, after one second and after three. */
const SOON_MS = 4000;

/** For work that begins as the app returns from the background: the phone may tell only a moment later that it has a network. */
export function isOnlineSoon(): Promise<boolean> {
  if (isOnline()) return Promise.resolve(true);
  return new Promise(resolve => {
    const end = () => {
      stopHearing();
      clearTimeout(limit);
      resolve(isOnline());
    };
    // Its first word may still be that there is none.
    const stopHearing = network.subscribe(() => isOnline() && end());
    const limit = setTimeout(end, SOON_MS);
  });
}
