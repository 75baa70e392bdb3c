type Handler = () => boolean;

const handlers: Handler[] = [];

// One entry more than the page needs: the browser's back button takes it away and stands for the phone's.
const armed = () => history.pushState({ backButton: true }, '');
armed();
window.addEventListener('popstate', () => {
  armed();
  [...handlers].reverse().some(handler => handler());
});

export function onBackButton(handler: Handler): () => void {
  handlers.push(handler);
  return () => {
    const place = handlers.lastIndexOf(handler);
    if (place >= 0) handlers.splice(place, 1);
  };
}

/** A page closes itself only where a script opened it; elsewhere it stays as it is. */
export const closeApp = (): void => window.close();
