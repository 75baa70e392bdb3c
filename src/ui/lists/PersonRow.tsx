import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryDisc } from '../CategoryIcon';
import { FactLines, type Fact } from '../facts';
import { LOOK } from '../look';
import { CustomText } from '../text';
import { VeloraItemBeneficiaryList } from './VeloraItemBeneficiaryList';

interface PersonProps {
  /** Her beneficiary type, or its screen's name. */
  type: string | undefined;
  gender?: string | null;
  name: string | null | undefined;
  facts?: readonly Fact[];
  /** Further lines below the name. */
  children?: ReactNode;
}

/** Her category's drawing beside her name and some lines about her. */
export const Person = ({ type, gender, name, facts = [], children }: PersonProps) => (
  <View style={styles.person}>
    <CategoryDisc type={type} gender={gender} />
    <View style={styles.texts}>
      <CustomText style={styles.name}>{name}</CustomText>
      <FactLines facts={facts} />
      {children}
    </View>
  </View>
);

type CardProps = Omit<ComponentProps<typeof VeloraItemBeneficiaryList>, 'leftComponent'>;

/** The same as the card of a list. */
export const PersonRow = ({ type, gender, name, facts, children, ...card }: PersonProps & CardProps) => (
  <VeloraItemBeneficiaryList {...card} leftComponent={<Person {...{ type, gender, name, facts, children }} />} />
);

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
  name: { ...LOOK.label, textTransform: 'capitalize' },
});
