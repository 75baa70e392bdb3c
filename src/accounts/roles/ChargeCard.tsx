import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useContextState } from '../../core/store/contextStore';
import { EntryPress } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { isAdditional, placeOf, roleNameOf, type Charge } from './charges';

const PRIMARY_ROLES = ['AWW', 'SECTOR_LEVEL_USER', 'PROJECT_LEVEL_USER', 'DISTRICT_LEVEL_USER', 'STATE_LEVEL_USER'];

interface Props {
  charge: Charge;
  isChosen: boolean;
  onPress: () => void;
}

/** One charge of the user. One that belongs to no role of the session is shown, but can't be chosen. */
export function ChargeCard({ charge, isChosen, onPress }: Props) {
  const { t } = useI18n();
  const claims = useContextState(state => state.userData);
  const additional = isAdditional(charge);
  const place = placeOf(charge);

  return (
    <EntryPress
      role="radio"
      aria-checked={isChosen}
      disabled={!charge.text}
      onPress={onPress}
      style={({ pressed }) => [styles.card, isChosen && styles.chosen, { opacity: charge.text ? (pressed ? 0.7 : 1) : 0.5 }]}
    >
      <View style={styles.disc}>
        <Icon
          name={PRIMARY_ROLES.includes(charge.text ?? '') ? 'account' : 'account-plus'}
          size={30}
          color={additional ? COLOR.LIGHT_BLUE : COLOR.ROMAN_APPROX}
        />
      </View>
      <View style={styles.texts}>
        <VeloraText style={styles.name}>{roleNameOf(charge, claims)}</VeloraText>
        {place && (
          <CustomText style={styles.place}>
            <CustomText style={styles.label}>{t(place[0])}</CustomText> {place[1]}
          </CustomText>
        )}
      </View>
      <View style={[styles.tag, { backgroundColor: additional ? COLOR.LIGHT_BLUE : COLOR.ROMAN_APPROX }]}>
        <VeloraText style={styles.tagText}>{additional ? 'Additional charge' : 'Primary charge'}</VeloraText>
      </View>
    </EntryPress>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 96,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 16,
    paddingTop: 30,
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: COLOR.SOFT_NEUTRAL_GREY,
    borderRadius: 12,
    backgroundColor: COLOR.WHITE,
  },
  chosen: { borderColor: '#3CA550' },
  disc: {
    ...LOOK.disc(52),
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  texts: { flex: 1 },
  name: LOOK.heading,
  place: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
  label: { color: COLOR.ROMAN_APPROX },
  tag: { position: 'absolute', top: 0, end: 0, paddingHorizontal: 12, paddingVertical: 4, borderBottomStartRadius: 12 },
  tagText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f12, color: COLOR.WHITE },
});
