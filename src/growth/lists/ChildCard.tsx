import { StyleSheet, View } from 'react-native';
import type { BeneficiaryListItem } from '../../beneficiaries';
import { ArrowLink } from '../../ui/buttons';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { Fact } from '../parts';
import { Person } from './parts';

interface CardProps {
  child: BeneficiaryListItem;
  facts: Fact[];
  /** Why she is on the list. */
  figure: Fact;
  onProfile: () => void;
}

/** A child whose health needs watching. */
export const ChildCard = ({ child, facts, figure: [label, value], onProfile }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.top}>
      <Person person={child} name={child.name} facts={facts} />
    </View>
    <View style={styles.panel}>
      <View style={styles.figure}>
        <VeloraText style={LOOK.note}>{label}</VeloraText>
        <VeloraText style={LOOK.label}>{value ?? ''}</VeloraText>
      </View>
      <ArrowLink text="View Profile" onPress={onProfile} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { ...LOOK.card, marginHorizontal: 16, marginVertical: 6 },
  top: { padding: 12 },
  panel: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 6, borderTopWidth: 1, borderColor: COLOR.MERCURY_SOLID },
  figure: { flex: 1 },
});
