import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useImperativeHandle, useRef } from 'react';
import { isJump, type Reading, type VideoProps } from './videoReports';

const NO_BUTTONS = {
  showNext: false,
  showPrevious: false,
  showSeekForward: false,
  showSeekBackward: false,
  showPlayPause: false,
  showSettings: false,
};

/** Starts paused, and pauses by itself in the background. */
export function Video({ ref, address, controls = true, onReport, style }: VideoProps) {
  const player = useVideoPlayer(address, fresh => void (fresh.timeUpdateEventInterval = 0.25));
  const last = useRef<Reading>({ seconds: 0, at: 0, isPlaying: false });

  const read = (seconds: number, isPlaying: boolean) => {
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
  useEventListener(player, 'statusChange', ({ status }) => status === 'error' && onReport?.({ type: 'failed' }));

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
