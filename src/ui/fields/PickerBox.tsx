import { Pressable, StyleSheet, type PressableProps } from 'react-native';
import { Icon } from '../Icon';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR } from '../tokens';

interface Props extends Omit<PressableProps, 'children' | 'style'> {
  /** What is chosen, or what to do. Comes translated. */
  text: string;
  isEmpty?: boolean;
  isGrey?: boolean;
  /** A line below it, in place of the rounded box. */
  isUnderlined?: boolean;
}

/** A field that shows what is chosen, and opens something to choose from. */
export const PickerBox = ({ text, isEmpty, isGrey, isUnderlined, ...press }: Props) => (
  <Pressable role="combobox" {...press} style={[styles.field, isUnderlined ? styles.underlined : styles.box, isGrey && styles.grey]}>
    <CustomText style={[styles.text, isEmpty && { color: COLOR.MEDIUN_GRAY }, isGrey && { color: COLOR.MUTED_GREY }]}>{text}</CustomText>
    <Icon name="chevron-down" color={isGrey ? COLOR.MUTED_GREY : COLOR.LIGHT_BLUE} />
  </Pressable>
);

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 47, paddingVertical: 8 },
  box: { paddingHorizontal: 10, borderWidth: 1, borderColor: COLOR.SILVER_APPROX, borderRadius: 10, backgroundColor: COLOR.WHITE },
  underlined: { borderBottomWidth: 1, borderBottomColor: COLOR.GREY },
  grey: { backgroundColor: '#e6e6e6' },
  text: { ...LOOK.text, flex: 1 },
});
