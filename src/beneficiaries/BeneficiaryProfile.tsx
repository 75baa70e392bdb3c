import { ScrollView, StyleSheet, View } from 'react-native';
import { typeOfScreen } from '../core/constants/beneficiaryLists';
import { useI18n } from '../core/i18n';
import { useBackButton, type ScreenProps } from '../core/navigation';
import { VeloraButton } from '../ui/buttons';
import { CategoryIcon } from '../ui/CategoryIcon';
import { Header } from '../ui/headers';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { CustomText, VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';

const ROWS = [
  { caption: 'Migrated From', value: 'AWC Name, District State' },
  { caption: 'Aadhaar', value: 'XXXX-XXXX-1234' },
  { caption: 'Phone', value: 'XXX-XXXX-1234', link: 'Verify' },
  { caption: 'Updated At', value: '6 July 2021 12:34 PM' },
];

/** A sample of how somebody's card looks while she moves between centres. It shows nobody's data and does nothing. */
export function BeneficiaryProfile({ navigation, route: { params } }: ScreenProps<'BeneficiaryProfile'>) {
  const { t } = useI18n();
  const { screen } = params;
  useBackButton();
  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header hasBackButton backHandler={screen ? () => navigation.goToList(screen) : undefined} />
      <ScrollView>
        <View style={styles.band} />
        <View style={styles.card}>
          <View style={styles.disc}>
            {screen && (typeOfScreen(screen) || screen === 'Orphan') && <CategoryIcon type={screen} size={48} color={COLOR.ROMAN_APPROX} />}
          </View>
          <CustomText style={[LOOK.heading, styles.centred]}>Sample Devi</CustomText>
          <CustomText style={[LOOK.note, styles.centred]}>{`${t('Age:')}${t(' 30 Years')}${t(', Gender:')}${t(' Female')}`}</CustomText>
          <View style={styles.divider}>
            <View style={styles.rule} />
            <VeloraText style={styles.badge}>Migration In Process</VeloraText>
            <View style={styles.rule} />
          </View>
          {ROWS.map(({ caption, value, link }) => (
            <View key={caption} style={styles.row}>
              <VeloraText style={styles.caption}>{caption}</VeloraText>
              <CustomText style={styles.value}>{value}</CustomText>
              {link && <VeloraText style={styles.link}>{link}</VeloraText>}
            </View>
          ))}
          <VeloraButton text="View Profile" customStyle={styles.button} />
        </View>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  band: { height: 70, backgroundColor: COLOR.ROMAN_APPROX },
  card: { ...LOOK.card, margin: 16, marginTop: -60, padding: 16, gap: 8 },
  disc: { ...LOOK.disc(76), alignSelf: 'center', backgroundColor: COLOR.VERYLIGHTPINK },
  centred: { textAlign: 'center' },
  divider: { flexDirection: 'row', alignItems: 'center', marginVertical: 8 },
  rule: { flex: 1, height: 1, backgroundColor: COLOR.ALTO_APPROX },
  badge: {
    ...LOOK.note,
    flexShrink: 1,
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderRadius: 12,
    color: COLOR.BLACK2,
    backgroundColor: COLOR.SUNGLOW2,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 4 },
  caption: { ...LOOK.note, width: '32%' },
  value: { ...LOOK.text, flex: 1 },
  link: { ...LOOK.label, color: COLOR.PRIMARY },
  button: { marginHorizontal: 0, marginTop: 12 },
});
