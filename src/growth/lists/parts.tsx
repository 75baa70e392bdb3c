import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BeneficiaryListItem } from '../../beneficiaries';
import { EmptyList, VeloraItemBeneficiaryList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { FactLines, TypeBadge, type Fact } from '../parts';

interface PersonProps {
  person: BeneficiaryListItem;
  name: string | undefined;
  facts: Fact[];
}

/** Her category's drawing beside her name and some lines about her. */
export const Person = ({ person, name, facts }: PersonProps) => (
  <View style={styles.person}>
    <TypeBadge type={person.beneficiary_type} gender={person.gender} />
    <View style={styles.texts}>
      <CustomText style={styles.name}>{name}</CustomText>
      <FactLines facts={facts} />
    </View>
  </View>
);

export const PersonRow = ({ right, onPress, ...person }: PersonProps & { right?: ReactNode; onPress?: () => void }) => (
  <VeloraItemBeneficiaryList leftComponent={<Person {...person} />} rightComponent={right} onItemClick={onPress} />
);

/** What a list shows of its load. After a failure it is never empty, which would praise the worker for nothing. */
export function shownAfter<Row>(rows: Row[] | null | undefined, fault: string | undefined, keepsRows: boolean) {
  return { rows: fault && !(keepsRows && rows?.length) ? undefined : rows, failed: fault && <EmptyList text={fault} /> };
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  name: { ...LOOK.label, textTransform: 'capitalize' },
});
