import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { Ring } from './charts';
import { CustomText } from './text';
import { FONT_FAMILY, FONT_SIZE } from './tokens';

const COMPLETE = '#2BCA3C';
const UNDER_WAY = '#527CDC';
const NOTHING = '#E2E2E2';

export interface ProgressProps {
  count: number;
  total: number;
  /** Some figures come as text with decimals; only exactly 100 is complete. */
  percentage: number | string;
  /** Shows a pale 0, where there is nothing to count. */
  isEmpty?: boolean;
  isLoading?: boolean;
}

/** How many of all are done. */
export function ProgressRing({ count, total, percentage, isLoading = false, ...props }: ProgressProps) {
  const { t } = useI18n();
  const isEmpty = props.isEmpty ?? total === 0;
  const share = isEmpty || isLoading ? 0 : Number(percentage);
  const color = isEmpty ? NOTHING : Number(percentage) === 100 ? COMPLETE : UNDER_WAY;
  const text = isEmpty ? '0' : `${count}/${total}`;
  return (
    <Ring size={64} thickness={5} share={share} color={color} track={NOTHING} label={isLoading ? t('Loading') : text}>
      {isLoading ? <ThreeDots /> : <CustomText style={[styles.text, { color }]}>{text}</CustomText>}
    </Ring>
  );
}

/** Lights up one dot after the other. */
function ThreeDots() {
  const [step] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const loop = Animated.loop(Animated.timing(step, { toValue: 3, duration: 1200, useNativeDriver: true }));
    loop.start();
    return () => loop.stop();
  }, [step]);

  return (
    <View style={styles.dots}>
      {[0, 1, 2].map(dot => (
        <Animated.View
          key={dot}
          style={[
            styles.dot,
            {
              opacity: step.interpolate({
                inputRange: [dot - 1, dot, dot + 1],
                outputRange: [0.3, 1, 0.3],
                extrapolate: 'clamp',
              }),
            },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12 },
  dots: { flexDirection: 'row', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: UNDER_WAY },
});
