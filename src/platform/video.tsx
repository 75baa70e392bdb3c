import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useImperativeHandle, useRef } from 'react';
import { downloadOnce } from './downloads';
import { cacheFolder, emptyFolder } from './files';
import { isJump, type Reading, type VideoProps } from './videoReports';

const NO_BUTTONS = {
  showNext: false,
  showPrevious: false,
  showSeekForward: false,
  showSeekBackward: false,
  showPlayPause: false,
  showSettings: false,
};

const VIDEOS = `${cacheFolder}videos`;
const LONGEST_DOWNLOAD_MS = 600_000;

/** The whole video as a file, of which the phone keeps the latest one. */
async function fetchVideo(address: string): Promise<string | undefined> {
  const onStart = () => void emptyFolder(VIDEOS);
  const got = await downloadOnce({ folder: VIDEOS, path: address, address, onStart, limitMs: LONGEST_DOWNLOAD_MS });
  return got.type === 'file' ? got.uri : undefined;
}

/** Starts paused, and pauses by itself in the background. */
export function Video({ ref, address, controls = true, onReport, style }: VideoProps) {
  const player = useVideoPlayer(address, fresh => void (fresh.timeUpdateEventInterval = 0.25));
  const last = useRef<Reading>({ seconds: 0, at: 0, isPlaying: false });
  const isFile = useRef(false);
  const goesOnAt = useRef(0);

  const read = (seconds: number, isPlaying: boolean) => {
    if (seconds < goesOnAt.current) return;
    goesOnAt.current = 0;
    const before = last.current;
    last.current = { seconds, isPlaying, at: Date.now() };
    if (isJump(before, last.current)) onReport?.({ type: 'seek', seconds });
    else if (seconds !== before.seconds) onReport?.({ type: 'position', seconds });
  };

  useEventListener(player, 'timeUpdate', ({ currentTime }) => read(currentTime, last.current.isPlaying));
  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    read(player.currentTime, isPlaying);
    onReport?.({ type: 'playing', isPlaying });
  });
  useEventListener(player, 'playToEnd', () => {
    // The end is also told of a player that has no video yet.
    if (!player.duration) return;
    read(player.duration, false);
    onReport?.({ type: 'end' });
  });

  const failed = () => onReport?.({ type: 'failed' });
  /** The player gives up on a server that is silent for ten seconds. A download waits longer, and takes over where that was. */
  const goOnFromFile = async () => {
    const { seconds } = last.current;
    last.current = { seconds, at: Date.now(), isPlaying: false };
    const file = await fetchVideo(address);
    if (!file) return failed();
    isFile.current = true;
    goesOnAt.current = Math.floor(seconds);
    await player.replaceAsync(file);
    player.seekBy(seconds);
  };
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status !== 'error') return;
    // An error page may have come in its place.
    if (isFile.current) void emptyFolder(VIDEOS).finally(failed);
    else goOnFromFile().catch(failed);
  });

  useImperativeHandle(ref, () => ({
    play: () => player.play(),
    pause: () => player.pause(),
    seekTo: seconds => player.seekBy(seconds - player.currentTime),
  }));

  return (
    <VideoView
      player={player}
      style={style}
      nativeControls={controls}
      buttonOptions={NO_BUTTONS}
      fullscreenOptions={{ enable: true, orientation: 'landscape' }}
      onFullscreenEnter={() => onReport?.({ type: 'fullScreen', isOn: true })}
      onFullscreenExit={() => onReport?.({ type: 'fullScreen', isOn: false })}
    />
  );
}
