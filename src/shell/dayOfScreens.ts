import { sharedValue } from '../core/store/sharedValue';

/** The day ("YYYY-MM-DD") with which the screens on show began. After a night it is yesterday for a moment. */
export const dayOfScreens = sharedValue('');
