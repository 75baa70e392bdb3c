import { useState } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { useI18n } from '../../core/i18n';
import { LeftToRight } from '../../ui/direction';
import { LOOK } from '../../ui/look';
import { PosterPlayer } from '../../ui/media';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import type { CounsellingVideo } from './questionSet';
import { CARD_GAP, CARD_WIDTH, cardInView, counsellingVideoId } from './videos';

/** A strip of videos with a mark for each. It runs from left to right in every language, as its offsets do. */
export function VideoCarousel({ videos }: { videos: CounsellingVideo[] }) {
  const { lang } = useI18n();
  const [inView, setInView] = useState(0);
  const count = videos.length;
  const follow = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
    setInView(cardInView({ scrolled: contentOffset.x, scrollable: contentSize.width - layoutMeasurement.width, count }));

  return (
    <LeftToRight style={styles.box}>
      <ScrollView
        testID="videos"
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={event => follow(event.nativeEvent)}
      >
        {videos.map((video, place) => {
          const videoId = counsellingVideoId(video, lang || 'en');
          return (
            <View key={place} style={styles.card}>
              <View style={styles.frame}>{videoId && <PosterPlayer videoId={videoId} width={CARD_WIDTH} height={172} />}</View>
              {!!video.caption && <VeloraText style={LOOK.note}>{video.caption}</VeloraText>}
            </View>
          );
        })}
      </ScrollView>
      <View style={styles.marks}>
        {videos.map((_, place) =>
          place === Math.min(inView, count - 1) ? (
            <View key={place} style={styles.pill}>
              <CustomText style={styles.pillText}>{`${place + 1}/${count}`}</CustomText>
            </View>
          ) : (
            <View key={place} style={styles.dot} />
          ),
        )}
      </View>
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 10, gap: 8 },
  card: { width: CARD_WIDTH, marginRight: CARD_GAP, gap: 6 },
  frame: { height: 190, justifyContent: 'center', overflow: 'hidden', borderRadius: 12, backgroundColor: COLOR.CLOUD_BURST },
  marks: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 6 },
  dot: { ...LOOK.disc(6), backgroundColor: COLOR.SILVER_GREY },
  pill: { paddingHorizontal: 10, paddingVertical: 1, borderRadius: 10, backgroundColor: COLOR.CHARCOAL_SLATE },
  pillText: { ...LOOK.label, fontSize: FONT_SIZE.f10, color: COLOR.WHITE },
});
