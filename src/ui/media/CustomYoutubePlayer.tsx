import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState, View } from 'react-native';
import { useScreenShown } from '../screenShown';
import { PlayerFrame, type PlayerFrameHandle } from './PlayerFrame';
import { playerAddress, playerPage, type PlayerParams, type PlayerReport } from './playerPage';

interface Props {
  /** The video's id on the service, not a link. */
  videoId: string;
  height?: number;
  width?: number;
  /** Every change starts or pauses the video. */
  play?: boolean;
  volume?: number;
  initialPlayerParams?: Partial<PlayerParams>;
  onChangeState?: (state: PlayerReport['state']) => void;
}

/**
 * One video of the online video service. It pauses when its screen or the app is left, and nothing but the user or a
 * change of `play` starts it again.
 */
export function CustomYoutubePlayer(props: Props) {
  const { videoId, height, width, play = false, volume = 100, initialPlayerParams, onChangeState } = props;
  const frame = useRef<PlayerFrameHandle>(null);
  const isScreenShown = useScreenShown();
  /** Kept for the moment at which the player is ready. */
  const shouldPlay = useRef(play);

  const setPlaying = useEffectEvent((playing: boolean) => {
    shouldPlay.current = playing;
    frame.current?.wish({ playing, volume });
  });

  // Another video starts paused, even while `play` stays on.
  const shownVideo = useRef(videoId);
  useEffect(() => {
    if (shownVideo.current === videoId) return;
    shownVideo.current = videoId;
    shouldPlay.current = false;
  }, [videoId]);

  useEffect(() => {
    setPlaying(play);
  }, [play]);

  // Pauses whatever runs, also what the user started by the player's own controls.
  useEffect(() => {
    if (!isScreenShown) setPlaying(false);
  }, [isScreenShown]);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') setPlaying(false);
    });
    return () => subscription.remove();
  }, []);

  const report = ({ state }: PlayerReport) => {
    if (state === 'ready') frame.current?.wish({ playing: shouldPlay.current, volume });
    else onChangeState?.(state);
  };

  return (
    <View style={{ height, width: width ?? '100%' }}>
      <PlayerFrame ref={frame} html={playerPage(playerAddress(videoId, initialPlayerParams))} onReport={report} />
    </View>
  );
}
