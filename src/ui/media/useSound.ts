import { useEffect, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { useScreenShown } from '../screenShown';
import { createSoundPlayer } from './soundPlayer';

/**
 * One player for a screen: see `createSoundPlayer`. It stops when the screen is covered or left, and pauses when the
 * app goes into the background (or stops, if told so). It never goes on by itself.
 */
export function useSound({ inBackground = 'pause' }: { inBackground?: 'pause' | 'stop' } = {}) {
  const [{ subscribe, current, close, ...player }] = useState(createSoundPlayer);
  const playback = useSyncExternalStore(subscribe, current);
  const isShown = useScreenShown();
  const { stop } = player;
  const rest = player[inBackground];

  useEffect(() => close, [close]);
  useEffect(() => {
    if (!isShown) stop();
  }, [isShown, stop]);
  useEffect(() => {
    const hearing = AppState.addEventListener('change', state => state === 'active' || rest());
    return () => hearing.remove();
  }, [rest]);

  return { ...playback, ...player };
}
