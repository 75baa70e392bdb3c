import { StyleSheet, View } from 'react-native';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

/** Values by their labels, which alone are translated. */
export const DetailRows = ({ rows }: { rows: Record<string, string | null | undefined> }) =>
  Object.entries(rows).map(([label, value]) => (
    <View key={label} style={styles.row}>
      <VeloraText style={styles.label}>{label}</VeloraText>
      <CustomText style={styles.value}>{value}</CustomText>
    </View>
  ));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  label: { ...LOOK.text, flex: 2, color: COLOR.STEEL_GREY },
  value: { ...LOOK.label, flex: 3 },
});
