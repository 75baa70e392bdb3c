import { BackHandler } from 'react-native';

/** `handler` answers true when it took care of the press. The last one registered is asked first. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

export const closeApp = (): void => BackHandler.exitApp();
