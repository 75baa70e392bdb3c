import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { onBackButton } from './backButton';
import { playElement } from './playElement';
import type { VideoProps, VideoReport } from './videoReports';

/** The browser's own player, which, unlike the package's wrapper around it, tells of seeks. */
export function Video({ ref, address, controls = true, onReport, style }: VideoProps) {
  const player = useRef<HTMLVideoElement>(null);
  const report = (what: VideoReport) => onReport?.(what);

  useImperativeHandle(ref, () => ({
    play: () => playElement(player.current!, () => report({ type: 'failed' })),
    pause: () => player.current?.pause(),
    seekTo: seconds => void (player.current!.currentTime = seconds),
  }));

  const tellFullScreen = useEffectEvent((isOn: boolean) => report({ type: 'fullScreen', isOn }));
  useEffect(() => {
    const video = player.current!;
    const shown = new AbortController();
    const { signal } = shown;
    document.addEventListener('visibilitychange', () => document.hidden && video.pause(), { signal });
    video.addEventListener('fullscreenchange', () => tellFullScreen(document.fullscreenElement === video), { signal });
    // As on the phone, the back button leaves the full screen first.
    const stopAnswering = onBackButton(() => {
      const isFull = document.fullscreenElement === video;
      if (isFull) void document.exitFullscreen();
      return isFull;
    }, 'modal');
    return () => {
      shown.abort();
      stopAnswering();
    };
  }, []);

  return (
    <View style={style}>
      <video
        ref={player}
        src={address}
        controls={controls}
        controlsList="nodownload noplaybackrate"
        disablePictureInPicture
        playsInline
        style={{ width: '100%', height: '100%' }}
        onTimeUpdate={({ currentTarget: video }) => video.seeking || report({ type: 'position', seconds: video.currentTime })}
        onSeeking={({ currentTarget: video }) => report({ type: 'seek', seconds: video.currentTime })}
        onPlay={() => report({ type: 'playing', isPlaying: true })}
        onPause={() => report({ type: 'playing', isPlaying: false })}
        // The end still comes when a seek to it has been taken back meanwhile.
        onEnded={({ currentTarget: video }) => video.ended && report({ type: 'end' })}
        onError={() => report({ type: 'failed' })}
      />
    </View>
  );
}
