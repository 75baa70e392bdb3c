import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { CustomText } from '../ui/text';
import { FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

const SIZE = 64;
const STROKE = 5;
const RADIUS = (SIZE - STROKE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;

const COMPLETE = '#2BCA3C';
const UNDER_WAY = '#527CDC';
const NOTHING = '#E2E2E2';

interface Props {
  count: number;
  total: number;
  /** Some figures come as text with decimals; only exactly 100 is complete. */
  percentage: number | string;
}

/** How many of all are done. */
export function ProgressRing({ count, total, percentage }: Props) {
  const share = Math.min(Number(percentage) || 0, 100);
  const color = total === 0 ? NOTHING : Number(percentage) === 100 ? COMPLETE : UNDER_WAY;
  const text = total === 0 ? '0' : `${count}/${total}`;
  return (
    <View role="img" aria-label={text} style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={styles.turned}>
        <Circle cx={SIZE / 2} cy={SIZE / 2} r={RADIUS} stroke={NOTHING} strokeWidth={STROKE} fill="none" />
        <Circle
          cx={SIZE / 2}
          cy={SIZE / 2}
          r={RADIUS}
          stroke={color}
          strokeWidth={STROKE}
          strokeDasharray={`${(LENGTH * share) / 100} ${LENGTH}`}
          strokeLinecap={share > 0 ? 'round' : 'butt'}
          fill="none"
        />
      </Svg>
      <CustomText style={[styles.text, { color }]}>{text}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  turned: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  text: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12 },
});
