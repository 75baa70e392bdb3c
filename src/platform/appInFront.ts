import { AppState } from 'react-native';

/** Whether another app is in front, or the phone is locked. Android then stops the timers, cuts requests, and may end the app. */
export const isHidden = (): boolean => AppState.currentState === 'background';

/** Hears when the app is hidden, and when it is in front again. */
export function watchHidden(listener: (isHidden: boolean) => void): () => void {
  const changes = AppState.addEventListener('change', state => listener(state === 'background'));
  return () => changes.remove();
}
