import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

interface Props {
  /** Stands above the name, `detail` below it. */
  label?: string;
  name?: string | null;
  detail?: string;
  isTicked?: boolean;
  /** Blue, as the guided forms are. */
  isGuided?: boolean;
  /** Further lines. */
  children?: ReactNode;
}

/** Somebody by name, beside a portrait that stands for anybody. */
export const PersonCard = ({ label, name, detail, isTicked, isGuided, children }: Props) => (
  <View style={[styles.card, isGuided && styles.aboveForm]}>
    <View style={[styles.portrait, isGuided && styles.blue]}>
      <Icon name="account" size={30} color={isGuided ? COLOR.LIGHT_BLUE : COLOR.ROMAN_APPROX} />
    </View>
    <View style={styles.texts}>
      {!!label && <VeloraText style={LOOK.note}>{label}</VeloraText>}
      <CustomText style={LOOK.label}>{name}</CustomText>
      {!!detail && <CustomText style={LOOK.note}>{detail}</CustomText>}
      {children}
    </View>
    {isTicked && <Icon name="check-circle" color={COLOR.GREEN_2} />}
  </View>
);

const styles = StyleSheet.create({
  card: {
    ...LOOK.card,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: COLOR.ATHENS_GRAY,
  },
  portrait: { ...LOOK.disc(45), backgroundColor: COLOR.QUATERNARY },
  blue: { backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  aboveForm: { marginBottom: 22 },
  texts: { flex: 1 },
});
