import { Image } from 'expo-image';
import { useState } from 'react';
import { Animated, PanResponder, Platform, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useShownAddress } from '../../ui/media/useShownAddress';

/** Fingers 200 points apart keep the scale that the last gesture left. */
export const pinchedScale = (lastScale: number, distance: number): number => Math.min(Math.max((lastScale * distance) / 200, 1), 3);

function createGestures() {
  const pan = new Animated.ValueXY();
  const scale = new Animated.Value(1);
  let lastScale = 1;
  let reached = 1;
  const end = () => {
    pan.extractOffset();
    lastScale = reached;
  };
  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderMove: ({ nativeEvent: { touches } }, { dx, dy }) => {
      if (touches.length < 2) return pan.setValue({ x: dx, y: dy });
      reached = pinchedScale(lastScale, Math.hypot(touches[0].pageX - touches[1].pageX, touches[0].pageY - touches[1].pageY));
      scale.setValue(reached);
    },
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
  });
  return { panHandlers, transform: [...pan.getTranslateTransform(), { scale }] };
}

interface Props {
  /** Of a stored file. The box stays empty without one. */
  uri: string | undefined;
  height: number;
  /** What a screen reader says. */
  label: string;
}

/** A picture that one finger moves and two enlarge. It can leave its box: whoever holds it cuts it off. */
export function MovableImage({ uri, height, label }: Props) {
  const { t } = useI18n();
  const address = useShownAddress(uri);
  const [{ panHandlers, transform }] = useState(createGestures);
  return (
    <Animated.View {...panHandlers} style={[styles.box, { height, transform }]}>
      <View style={styles.picture}>
        {address && <Image source={address} accessibilityLabel={t(label)} contentFit="contain" style={styles.picture} />}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // A browser would scroll and enlarge its page instead.
  box: { alignSelf: 'stretch', ...Platform.select<object>({ web: { touchAction: 'none' } }) },
  picture: { flex: 1, pointerEvents: 'none' },
});
