import { sharedValue } from './store/sharedValue';

/** Whether the phone has a network. Screens follow it with `useIsOnline`. */
export const network = sharedValue(true);

export const isOnline = network.get;
