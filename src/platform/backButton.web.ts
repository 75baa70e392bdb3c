import { addHandler, askHandlers } from './backHandlers';

// One entry more than the page needs: the browser's back button takes it away and stands for the phone's.
const armed = () => history.pushState({ backButton: true }, '');
armed();
window.addEventListener('popstate', () => {
  armed();
  askHandlers();
});

export const onBackButton = addHandler;

/** A page closes itself only where a script opened it; elsewhere it stays as it is. */
export const closeApp = (): void => window.close();
