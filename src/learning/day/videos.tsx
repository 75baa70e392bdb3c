import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { appConfig } from '../../core/config';
import { useI18n } from '../../core/i18n';
import { SOMETHING_WRONG } from '../../core/request';
import { useFailure } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomYoutubePlayer, VideoPlayer, type VideoHandle, type VideoReport } from '../../ui/media';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { createSeekGuard } from './seekGuard';

const HEIGHT = 215;

/** At its end the player gives way to a card, so that the service offers no other videos. */
export function OnlineVideo({ videoId, onEnd }: { videoId: string; onEnd?: () => void }) {
  const [hasEnded, setEnded] = useState(false);
  const hear = (state: string) => {
    if (state !== 'ended') return;
    setEnded(true);
    onEnd?.();
  };

  return (
    <View style={styles.frame}>
      {hasEnded ? (
        <Pressable role="button" onPress={() => setEnded(false)} style={styles.replay}>
          <Image source={appImages.DT_REFRESH} style={styles.refresh} />
          <VeloraText style={LOOK.label}>Replay Video</VeloraText>
        </Pressable>
      ) : (
        <CustomYoutubePlayer videoId={videoId} height={HEIGHT} onChangeState={hear} />
      )}
    </View>
  );
}

/** A video on the content server, which can't be wound forward. A tap plays and pauses it. */
export function FileVideo({ path, onEnd }: { path: string; onEnd: () => void }) {
  const { t } = useI18n();
  const video = useRef<VideoHandle>(null);
  const [guard] = useState(createSeekGuard);
  const [isStarting, setStarting] = useState(false);
  const [isPlaying, setPlaying] = useState(false);
  const [isAtEnd, setAtEnd] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const reload = () => {
    setFailed(false);
    setAttempt(attempt + 1);
  };
  useFailure({ fault: hasFailed ? SOMETHING_WRONG : undefined, reload });

  const play = () => {
    setStarting(true);
    if (isAtEnd) video.current?.seekTo(0);
    video.current?.play();
  };
  const hear = (report: VideoReport) => {
    if (report.type === 'playing') setPlaying(report.isPlaying);
    if (report.type === 'playing' || report.type === 'failed') setStarting(false);
    if (report.type === 'failed') setFailed(true);
    if (report.type === 'seek') setAtEnd(false);
    if (report.type === 'fullScreen' && report.isOn) play();
    guard(report, {
      seekTo: seconds => video.current?.seekTo(seconds),
      onEnd: () => {
        setAtEnd(true);
        onEnd();
      },
    });
  };

  return (
    <View style={styles.frame}>
      <VideoPlayer key={attempt} ref={video} address={appConfig.CdnUri + path} controls={!isPlaying} onReport={hear} />
      {isPlaying ? (
        <Pressable role="button" aria-label={t('Pause')} onPress={() => video.current?.pause()} style={StyleSheet.absoluteFill} />
      ) : (
        <Pressable role="button" aria-label={t(isAtEnd ? 'Replay Video' : 'Play video')} onPress={play} style={styles.aboveBar}>
          <View style={styles.sign}>
            {isStarting ? <Spinner color={COLOR.WHITE} /> : <Icon name={isAtEnd ? 'replay' : 'play'} size={44} color={COLOR.WHITE} />}
          </View>
        </Pressable>
      )}
    </View>
  );
}

/** The height of the player's own controls, which must stay in reach. */
const BAR = 72;

const styles = StyleSheet.create({
  frame: { height: HEIGHT, overflow: 'hidden', borderRadius: 12, backgroundColor: COLOR.BLACK },
  replay: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: COLOR.VERYLIGHTPINK },
  refresh: { width: 44, height: 44 },
  aboveBar: { ...StyleSheet.absoluteFill, bottom: BAR, alignItems: 'center', justifyContent: 'flex-end' },
  sign: { ...LOOK.disc(HEIGHT - 2 * BAR), backgroundColor: 'rgba(0, 0, 0, 0.55)' },
});
