import { ScrollView, StyleSheet, View } from 'react-native';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { COLOR } from '../tokens';
import { VeloraCheckBox } from './checkboxes';

interface Props {
  /** Shown as it is given. */
  text: string;
  /** What a screen reader calls the tick. */
  label?: string;
  isTicked: boolean;
  onChange: (isTicked: boolean) => void;
}

/** A beneficiary's consent beside its tick. Long terms scroll inside it. */
export const ConsentBox = ({ text, label = text, isTicked, onChange }: Props) => (
  <View style={styles.box}>
    <VeloraCheckBox checked={isTicked} accessibilityLabel={label} onPress={onChange} />
    <ScrollView nestedScrollEnabled persistentScrollbar style={styles.terms}>
      <CustomText style={styles.text}>{text}</CustomText>
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'flex-start', borderRadius: 10, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  // Ends in the middle of a line, which shows that there is more.
  terms: { flex: 1, maxHeight: 172, marginVertical: 12 },
  text: { ...LOOK.note, paddingEnd: 12, color: COLOR.BLACK2 },
});
