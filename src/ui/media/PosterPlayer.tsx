/*
 * Shows a picture with a play icon, and on a press puts the real player in its place. Until then
 * neither a web view nor the service's script is loaded.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Icon } from '../Icon';
import { COLOR } from '../tokens';
import { CustomYoutubePlayer } from './CustomYoutubePlayer';
import { posterAddress } from './playerPage';

interface Props {
  videoId: string;
  height: number;
  width: number;
}

/** A video's still picture until it is pressed. A page with several of them would be slow and costly with their players. */
export function PosterPlayer(props: Props) {
  const { videoId, height, width } = props;
  const { t } = useI18n();
  // Nothing sets it back. If only `videoId` changes afterwards, the player stays and holds the new
  // video paused; a new `key` brings the poster back.
  const [isChosen, setChosen] = useState(false);
  return (
    <View style={[styles.frame, { height, width }]}>
      {isChosen ? (
        <CustomYoutubePlayer {...props} play />
      ) : (
        <Pressable
          role="button"
          aria-label={t('Play video')}
          onPress={() => setChosen(true)}
          style={({ pressed }) => [styles.poster, pressed && styles.pressed]}
        >
          <Image source={posterAddress(videoId)} contentFit="cover" style={StyleSheet.absoluteFill} />
          <Icon name="play-circle" size={56} color={COLOR.WHITE} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The frame has the same size before and after the press, and clips both picture and player to its
 * rounded corners.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden', borderRadius: 14, backgroundColor: COLOR.CLOUD_BURST },
  poster: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
