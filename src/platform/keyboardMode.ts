import { requireOptionalNativeModule } from 'expo';

interface WindowSoftInputModule {
  setAdjustResize(): Promise<void>;
  setAdjustPan(): Promise<void>;
}

/** Only the Android app has it; elsewhere both calls do nothing. */
const native = requireOptionalNativeModule<WindowSoftInputModule>('WindowSoftInputModule');

/** While the keyboard is open the window shrinks, so that all of the screen can be reached. */
export const setAdjustResize = (): void => void native?.setAdjustResize();

/** The window moves up until the focused field can be seen: the app's ordinary mode. */
export const setAdjustPan = (): void => void native?.setAdjustPan();
