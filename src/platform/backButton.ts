import { BackHandler } from 'react-native';

type Handler = () => boolean;

const handlers: Handler[] = [];
const askHandlers: Handler = () => [...handlers].reverse().some(handler => handler());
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

/** `handler` answers true when it took care of the press. The last one registered is asked first. */
export function onBackButton(handler: Handler): () => void {
  handlers.push(handler);
  comeFirst();
  return () => {
    const place = handlers.lastIndexOf(handler);
    if (place >= 0) handlers.splice(place, 1);
  };
}

export const closeApp = (): void => BackHandler.exitApp();
