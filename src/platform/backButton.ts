import { BackHandler } from 'react-native';
import { addHandler, askHandlers } from './backHandlers';

let subscription: { remove(): void } | undefined;

/**
 * The phone asks whoever registered last, and the navigation library registers after the screens that are there from the
 * start. Registering anew, behind all that goes on now, puts the app's own handlers before it.
 */
function comeFirst(): void {
  setTimeout(() => {
    subscription?.remove();
    subscription = BackHandler.addEventListener('hardwareBackPress', askHandlers);
  });
}

export const onBackButton: typeof addHandler = (handler, layer) => {
  comeFirst();
  return addHandler(handler, layer);
};

export const closeApp = (): void => BackHandler.exitApp();
