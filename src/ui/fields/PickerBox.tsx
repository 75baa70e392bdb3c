import { StyleSheet, type PressableProps } from 'react-native';
import { Icon } from '../Icon';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR } from '../tokens';
import { EntryPress } from './EntryPress';

interface Props extends Omit<PressableProps, 'children' | 'style'> {
  /** What is chosen, or what to do. Comes translated. */
  text: string;
  isEmpty?: boolean;
  isGrey?: boolean;
}

/** A field that shows what is chosen, and opens something to choose from. */
export const PickerBox = ({ text, isEmpty, isGrey, ...press }: Props) => (
  <EntryPress role="combobox" {...press} style={[styles.field, styles.box, isGrey && LOOK.lockedBox]}>
    <CustomText style={[styles.text, isEmpty && { color: COLOR.MEDIUN_GRAY }, isGrey && LOOK.lockedText]}>{text}</CustomText>
    <Icon name="chevron-down" color={isGrey ? COLOR.MUTED_GREY : COLOR.LIGHT_BLUE} />
  </EntryPress>
);

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 47, paddingVertical: 8 },
  box: { paddingHorizontal: 10, borderWidth: 1, borderColor: COLOR.SILVER_APPROX, borderRadius: 10, backgroundColor: COLOR.WHITE },
  text: { ...LOOK.text, flex: 1 },
});
