/*
 * Draws a bordered, pressable segment with a title and, if a count is given, a badge beside it. It
 * keeps no state: which segment is active is up to the caller, who shows it through customStyle.
 * Presses go straight to the touchable with the other props.
 */
import { StyleSheet, TouchableOpacity, View, type StyleProp, type TouchableOpacityProps, type ViewStyle } from 'react-native';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY } from '../tokens';

/**
 * The touchable's props are spread last, so a disabled passed here wins over isDisable, and a
 * style replaces both the segment's look and customStyle.
 */
interface Props extends TouchableOpacityProps {
  text: string;
  /**
   * Only undefined hides the badge, so a count of 0 is shown.
   */
  count?: string | number;
  /** Blocks presses, without a look of its own. */
  isDisable?: boolean;
  /** The caller marks the active segment here. */
  customStyle?: StyleProp<ViewStyle>;
}

/** One segment of a filter, with the number of its entries. */
export const VeloraSeparatorButton = ({ text, count, isDisable = false, customStyle, ...touchable }: Props) => (
  <TouchableOpacity
    accessibilityRole="button"
    disabled={isDisable}
    style={[styles.segment, customStyle]}
    activeOpacity={0.75}
    {...touchable}
  >
    <VeloraText style={styles.title}>{text}</VeloraText>
    {count !== undefined && (
      <View style={styles.badge}>
        <VeloraText style={styles.count}>{count}</VeloraText>
      </View>
    )}
  </TouchableOpacity>
);

/**
 * The border is at the end side only, so neighbours in a row share one line between them.
 */
const styles = StyleSheet.create({
  segment: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingVertical: 10,
    paddingHorizontal: 4,
    borderEndWidth: 1,
    borderColor: COLOR.PRIMARY,
    backgroundColor: COLOR.WHITE,
  },
  title: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: 11, color: COLOR.BLACK },
  badge: {
    width: '20%',
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  count: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: 10, color: COLOR.PRIMARY },
});
