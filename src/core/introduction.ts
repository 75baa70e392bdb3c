import { keyValueStore } from '../platform/keyValueStore';

const KEY = 'onboardPopup';

/** True until the phone has shown its first-run pages. */
export const needsIntroduction = async (): Promise<boolean> => (await keyValueStore.getItem(KEY)) === null;

export const rememberIntroduction = (): Promise<void> => keyValueStore.setItem(KEY, JSON.stringify({ onboardPopup: 1 }));
