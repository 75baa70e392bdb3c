import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useEffectEvent } from 'react';

/** A form that nobody has touched has none. */
type FormProgress = 'filled' | 'saved' | undefined;

interface OpenForm {
  screen: string;
  progress: () => FormProgress;
  speaksForItself: boolean;
  isAbove: boolean;
}
const forms = new Set<OpenForm>();

/** Whether the component stands in a window above its screen, which starts anew once another screen has covered it. */
export const AboveScreen = createContext(false);

/**
 * Lets a message that leads to this screen know how far its form is. It stands for all that is entered there, unless it only
 * `speaksForItself`.
 */
export function useFormProgress(progress: () => FormProgress, { speaksForItself = false } = {}): void {
  const screen = useContext(NavigationRouteContext)?.key;
  const isAbove = useContext(AboveScreen);
  const latest = useEffectEvent(progress);
  useEffect(() => {
    if (!screen) return undefined;
    const form = { screen, progress: () => latest(), speaksForItself, isAbove };
    forms.add(form);
    return () => void forms.delete(form);
  }, [screen, speaksForItself, isAbove]);
}

/** Whether something is being filled there that even a screen above it would end. */
export const endsCovered = (screen: string): boolean =>
  [...forms].some(form => form.screen === screen && form.isAbove && form.progress() === 'filled');

/** What sends the entries of a screen, or passes them on, and the screens on which somebody has pressed since. */
const senders = new Set<{ screen: string }>();
const pressed = new Set<string>();

/** Takes back what the touch that is under way has marked. */
let undo = () => {};

/** For the view that holds a whole screen: sees each press on it, and takes none. */
export function usePressesSeen() {
  const screen = useContext(NavigationRouteContext)?.key ?? '';
  const navigation = useContext(NavigationContext);
  useEffect(() => () => void pressed.delete(screen), [screen]);
  return {
    onStartShouldSetResponderCapture() {
      const wasPressed = pressed.has(screen);
      undo = () => void (wasPressed || pressed.delete(screen));
      // A stack's first screen is where roads begin, and stays.
      if (navigation?.getState().index) pressed.add(screen);
      return false;
    },
    /** Nothing on the screen wants the press. */
    onStartShouldSetResponder: () => (undo(), false),
    /** The finger scrolls. */
    onTouchCancel: () => undo(),
  };
}

/** For a view inside it whose presses enter nothing. */
export const ENTERS_NOTHING = { onStartShouldSetResponderCapture: () => (undo(), false) };

/** Says that its screen sends entries or passes them on. What it gives tells that this is done. */
export function useSender(isOne = true): () => void {
  const screen = useContext(NavigationRouteContext)?.key;
  useEffect(() => {
    if (!screen || !isOne) return undefined;
    const sender = { screen };
    senders.add(sender);
    // A sheet that is closed leaves none behind.
    return () => void senders.delete(sender);
  }, [screen, isOne]);
  return () => void pressed.delete(screen ?? '');
}

/**
 * Of several forms on one screen those count in which something would be lost. There may be entries beside them when the
 * screen was pressed and has something that sends them.
 */
export function progressOn(screen: string): FormProgress {
  const own = [...forms].filter(form => form.screen === screen);
  const found = own.map(form => form.progress());
  const hasMore = own.every(form => form.speaksForItself) && pressed.has(screen) && [...senders].some(sender => sender.screen === screen);
  return hasMore || found.includes('filled') ? 'filled' : found.find(Boolean);
}
