/*
 * Wraps the platform's video with the rules of a screen: reports pass through `hear`, which turns
 * the phone for full screen, and leaving the screen pauses the video and sets the phone upright.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { lockOrientation } from '../../platform/orientation';
import { Video } from '../../platform/video';
import type { VideoHandle, VideoProps, VideoReport } from '../../platform/videoReports';
import { useScreenShown } from '../screenShown';

export type { VideoHandle, VideoReport };

/** A video file. It starts paused, lies sideways in full screen, and pauses upright when its screen is covered or left. */
export function VideoPlayer({ ref, onReport, style, ...props }: VideoProps) {
  const video = useRef<VideoHandle>(null);
  const isShown = useScreenShown();

  // Looks up the inner player at each call, so a handle still works after another address has
  // replaced that player.
  useImperativeHandle(ref, () => ({
    play: () => video.current?.play(),
    pause: () => video.current?.pause(),
    seekTo: seconds => video.current?.seekTo(seconds),
  }));

  useEffect(() => {
    // The cleanup runs when the screen is covered and when the player is unmounted; on covering,
    // the pause below follows it.
    if (isShown) return () => void lockOrientation('portrait');
    video.current?.pause();
  }, [isShown]);

  const hear = (report: VideoReport) => {
    if (report.type === 'fullScreen') void lockOrientation(report.isOn ? 'landscape' : 'portrait');
    onReport?.(report);
  };

  // Another address mounts a fresh player instead of handing the old one a new file.
  return <Video key={props.address} {...props} ref={video} onReport={hear} style={[styles.video, style]} />;
}

const styles = StyleSheet.create({ video: { width: '100%', height: 215, backgroundColor: 'black' } });
