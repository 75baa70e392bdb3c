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
}

/** Somebody by name, beside a portrait that stands for anybody. */
export const PersonCard = ({ label, name, detail, isTicked }: Props) => (
  <View style={styles.card}>
    <View style={styles.portrait}>
      <Icon name="account" size={30} color={COLOR.ROMAN_APPROX} />
    </View>
    <View style={styles.texts}>
      {!!label && <VeloraText style={LOOK.note}>{label}</VeloraText>}
      <VeloraText style={LOOK.label}>{name ?? ''}</VeloraText>
      {!!detail && <CustomText style={LOOK.note}>{detail}</CustomText>}
    </View>
    {isTicked && <Icon name="check-circle" color={COLOR.GREEN_2} />}
  </View>
);

const styles = StyleSheet.create({
  card: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 12, padding: 12, borderWidth: 1, borderColor: COLOR.ATHENS_GRAY },
  portrait: { ...LOOK.disc(45), backgroundColor: COLOR.QUATERNARY },
  texts: { flex: 1 },
});
