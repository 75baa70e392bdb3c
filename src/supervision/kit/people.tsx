import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BENEFICIARY_TYPES } from '../../core/constants/beneficiaryLists';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { Grow, Line } from './cards';
import { ORANGE, TYPE } from './look';

interface Props {
  type: string;
  /** Drawn for a type that is none of the six. */
  otherwise?: string;
  name: string | null | undefined;
  /** Stands below the name. */
  children?: ReactNode;
  end?: ReactNode;
}

/** A beneficiary beside the drawing of her category. */
export const BeneficiaryLine = ({ type, otherwise = 'pregnant_woman', name, children, end }: Props) => (
  <Line>
    <View style={styles.disc}>
      <CategoryIcon type={BENEFICIARY_TYPES.some(known => known === type) ? type : otherwise} size={32} color={ORANGE} />
    </View>
    <Grow>
      <CustomText style={TYPE.title}>{name}</CustomText>
      <View style={styles.facts}>{children}</View>
    </Grow>
    {end}
  </Line>
);

/** A short text after its sign; nothing without one. */
export const Fact = ({ icon, text, color = ORANGE }: { icon: IconName; text: string | undefined; color?: string }) =>
  text ? (
    <View style={styles.fact}>
      <Icon name={icon} size={16} color={color} />
      <VeloraText style={TYPE.text}>{text}</VeloraText>
    </View>
  ) : null;

const styles = StyleSheet.create({
  disc: { ...LOOK.disc(46), backgroundColor: '#FFF3E9' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
