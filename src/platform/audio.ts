import { createAudioPlayer, type AudioStatus } from 'expo-audio';

export type SoundReport =
  { type: 'loaded'; duration: number } | { type: 'position'; seconds: number } | { type: 'end' } | { type: 'failed' };

export interface Sound {
  /** Begins as soon as the sound is loaded. */
  play(): void;
  pause(): void;
  rewind(): void;
  /** Frees the player, which reports nothing more. */
  close(): void;
}

/** Loads an address or a packaged file. While it plays, its position is reported twice a second or more often. */
export function openSound(source: string | number, report: (report: SoundReport) => void): Sound {
  const player = createAudioPlayer(source, { updateInterval: 500 });
  let isLoaded = false;
  let isWanted = false;

  const pause = () => {
    isWanted = false;
    player.pause();
  };

  const hearing = player.addListener('playbackStatusUpdate', (status: AudioStatus) => {
    if (status.error) return report({ type: 'failed' });
    if (status.isLoaded && !isLoaded) {
      isLoaded = true;
      report({ type: 'loaded', duration: status.duration });
    }
    if (status.didJustFinish) {
      pause();
      report({ type: 'end' });
    } else if (status.playing) {
      // The player goes on by itself when the app returns from the background.
      if (isWanted) report({ type: 'position', seconds: status.currentTime });
      else player.pause();
    }
  });

  return {
    play() {
      isWanted = true;
      player.play();
    },
    pause,
    rewind: () => void player.seekTo(0).catch(() => report({ type: 'failed' })),
    close() {
      hearing.remove();
      player.pause();
      player.remove();
      player.release();
    },
  };
}
