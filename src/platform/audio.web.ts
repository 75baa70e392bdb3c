import { Asset } from 'expo-asset';
import type { Sound, SoundReport } from './audio';
import { playElement } from './playElement';

/** The browser's own player: the package's wrapper around it leaves a refusal to play uncaught. */
export function openSound(source: string | number, report: (report: SoundReport) => void): Sound {
  const player = new Audio(typeof source === 'number' ? Asset.fromModule(source).uri : source);
  const open = new AbortController();
  const on = (event: keyof HTMLMediaElementEventMap, hear: () => void) => player.addEventListener(event, hear, { signal: open.signal });

  // A recording of the browser's own doesn't know its length.
  on('loadedmetadata', () => report({ type: 'loaded', duration: Number.isFinite(player.duration) ? player.duration : 0 }));
  on('timeupdate', () => player.paused || report({ type: 'position', seconds: player.currentTime }));
  on('ended', () => report({ type: 'end' }));
  on('error', () => report({ type: 'failed' }));

  return {
    play: () => playElement(player, () => open.signal.aborted || report({ type: 'failed' })),
    pause: () => player.pause(),
    rewind: () => void (player.currentTime = 0),
    close() {
      open.abort();
      player.pause();
      player.removeAttribute('src');
      player.load();
    },
  };
}
