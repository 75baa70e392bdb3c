import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { openProfile, useUnverifiedAadhaar, type BeneficiaryListItem } from '../../beneficiaries';
import { RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ArrowLink, type Fact } from '../parts';
import { Person } from './parts';

interface ListProps<Row> {
  rows: Row[] | null | undefined;
  isLoading: boolean;
  card: (row: Row, onProfile: () => void) => ReactElement;
  /** The profile's `screen` for a row. */
  screen: (row: Row) => string;
  fromScreen: 'LBW' | 'BeneficiaryListReferral';
  empty?: ReactNode;
}

/** Children whose health needs watching, each on a card that opens her profile. */
export function ChildList<Row extends BeneficiaryListItem>({ card, screen, fromScreen, ...list }: ListProps<Row>) {
  const theStatusOfAadhar = useUnverifiedAadhaar();
  return <RowList {...list} row={row => card(row, () => openProfile({ theProfileData: row, screen: screen(row), fromScreen, theStatusOfAadhar }))} />;
}

interface CardProps {
  child: BeneficiaryListItem;
  facts: Fact[];
  /** Why she is on the list. */
  figure: Fact;
  onProfile: () => void;
}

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
