import { StyleSheet, View } from 'react-native';
import { CategoryIcon } from '../../../ui/CategoryIcon';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import type { InfoLine, PersonBlock } from './cardData';

export const InfoLines = ({ lines }: { lines: InfoLine[] }) =>
  lines.map(([label, value]) => (
    <View key={label} style={styles.line}>
      <VeloraText style={[LOOK.note, styles.fill]}>{label}</VeloraText>
      <VeloraText style={[styles.value, styles.fill]}>{value}</VeloraText>
    </View>
  ));

/** Who is registered by a request: the applicant, then her newborns. `color` is that of their icons. */
export const PersonBlocks = ({ persons, color }: { persons: PersonBlock[]; color?: string }) =>
  persons.map(({ name, type, lines }, place) => (
    <View key={place} style={styles.line}>
      <View style={styles.icon}>
        <CategoryIcon type={type} size={32} color={color} />
      </View>
      <View style={styles.fill}>
        <CustomText style={LOOK.label}>{name}</CustomText>
        <InfoLines lines={lines} />
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row', gap: 10 },
  icon: { width: 32, paddingTop: 4 },
  value: { ...LOOK.note, color: LOOK.text.color },
});
