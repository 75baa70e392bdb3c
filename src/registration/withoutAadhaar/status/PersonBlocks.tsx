import { StyleSheet, View } from 'react-native';
import { CategoryIcon } from '../../../ui/CategoryIcon';
import { FactLines } from '../../../ui/facts';
import { LOOK } from '../../../ui/look';
import { CustomText } from '../../../ui/text';
import type { PersonBlock } from './cardData';

/** Who is registered by a request: the applicant, then her newborns. `color` is that of their icons. */
export const PersonBlocks = ({ persons, color }: { persons: PersonBlock[]; color?: string }) =>
  persons.map(({ name, type, lines }, place) => (
    <View key={place} style={styles.line}>
      <View style={styles.icon}>
        <CategoryIcon type={type} size={32} color={color} />
      </View>
      <View style={styles.fill}>
        <CustomText style={LOOK.label}>{name}</CustomText>
        <FactLines facts={lines} />
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row', gap: 10 },
  icon: { width: 32, paddingTop: 4 },
});
