import { openSound, type Sound, type SoundReport } from '../../platform/audio';
import { cacheFolder, deleteFile, shownAddress, writeFile } from '../../platform/files';

/** An address, a stored file or one that is still to be fetched, a packaged file, or the bytes of a sound in whatever format. */
type SoundSource = string | (() => Promise<string | undefined>) | number | Uint8Array;

interface Playback {
  status: 'stopped' | 'playing' | 'paused' | 'ended' | 'failed';
  isLoaded: boolean;
  /** In seconds, both. */
  position: number;
  duration: number;
}

interface SoundEvents {
  onEnd?: () => void;
  /** `wasStarted` is off for a sound that was only being loaded. */
  onFailure?: (wasStarted: boolean) => void;
}

const SILENCE: Playback = { status: 'stopped', isLoaded: false, position: 0, duration: 0 };

let filesMade = 0;

/** Holds one sound at a time. */
export function createSoundPlayer() {
  const listeners = new Set<() => void>();
  let playback = SILENCE;
  let held: { source: SoundSource; events: SoundEvents; sound?: Sound; file?: string } | undefined;

  function change(changes: Partial<Playback>) {
    playback = { ...playback, ...changes };
    listeners.forEach(listener => listener());
  }

  function hear(report: SoundReport) {
    if (report.type === 'loaded') change({ isLoaded: true, duration: report.duration });
    else if (report.type === 'position') change({ position: report.seconds });
    else if (report.type === 'end') {
      change({ status: 'ended', position: playback.duration });
      held?.events.onEnd?.();
    } else if (playback.status !== 'failed') {
      const wasStarted = playback.status === 'playing';
      change({ status: 'failed' });
      held?.events.onFailure?.(wasStarted);
    }
  }

  function close() {
    held?.sound?.close();
    // What stays behind goes with the cache.
    if (held?.file) deleteFile(held.file).catch(() => undefined);
    held = undefined;
  }

  /** Takes another sound in place of the one held, without playing it. */
  function load(source: SoundSource, events: SoundEvents = {}) {
    close();
    const mine: NonNullable<typeof held> = (held = { source, events });
    change(SILENCE);

    const open = async () => {
      if (source instanceof Uint8Array) await writeFile((mine.file = `${cacheFolder}sound-${++filesMade}`), source);
      const file = typeof source === 'function' ? await source() : (mine.file ?? (source as string | number));
      const address = typeof file === 'string' ? await shownAddress(file) : file;
      if (held !== mine) return;
      if (!address) return hear({ type: 'failed' });
      mine.sound = openSound(address, hear);
      if (playback.status === 'playing') mine.sound.play();
    };
    open().catch(() => held === mine && hear({ type: 'failed' }));
  }

  /** Goes on after a pause, and begins anew after a stop, the end or a failure. */
  function resume() {
    if (!held) return;
    if (playback.status === 'failed') load(held.source, held.events);
    if (playback.status === 'ended') stop();
    change({ status: 'playing' });
    held.sound?.play();
  }

  function pause() {
    if (playback.status !== 'playing') return;
    held?.sound?.pause();
    change({ status: 'paused' });
  }

  function stop() {
    if (playback.status === 'stopped' || playback.status === 'failed') return;
    held?.sound?.pause();
    held?.sound?.rewind();
    change({ status: 'stopped', position: 0 });
  }

  return {
    load,
    /** Plays a sound from its beginning. */
    play(source: SoundSource, events?: SoundEvents) {
      load(source, events);
      resume();
    },
    resume,
    pause,
    stop,
    close,
    current: () => playback,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
