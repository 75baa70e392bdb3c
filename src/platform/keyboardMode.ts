import { requireOptionalNativeModule } from 'expo';

interface WindowSoftInputModule {
  setAdjustResize(): Promise<void>;
  setAdjustPan(): Promise<void>;
}

/** Only the Android app has it; elsewhere both calls do nothing. */
const native = requireOptionalNativeModule<WindowSoftInputModule>('WindowSoftInputModule');

/** The window keeps its place and its size while the keyboard lies over it: the screen itself makes room. */
const setAdjustResize = (): void => void native?.setAdjustResize();

/** The window moves up until the focused field can be seen: the app's ordinary mode. */
const setAdjustPan = (): void => void native?.setAdjustPan();

let holders = 0;

/** Resizes until the last holder has let go: a screen that opens takes hold before the one beneath it hears that it was left. */
export function holdAdjustResize(): () => void {
  holders += 1;
  setAdjustResize();
  return () => {
    holders -= 1;
    if (holders === 0) setAdjustPan();
  };
}
