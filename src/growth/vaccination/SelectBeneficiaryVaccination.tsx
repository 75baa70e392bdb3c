import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useServesGirls } from '../../core/aspirationalDistricts';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { Header } from '../../ui/headers';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

const TILES = [
  { type: 'pregnant_woman', text: 'Pregnant Women', label: 'Pregnant Women' },
  { type: 'children_0m_6m', text: 'Children', subText: '(0- 6 Months)', label: 'Children 0 - 6 Months' },
  { type: 'children_6m_3y', text: 'Children', subText: '(6 Months-3 Years)', label: 'Children 6 Months - 3 Years' },
  { type: 'children_3y_6y', text: 'Children', subText: '(3-6 Years)', label: 'Children 3 - 6 Years' },
  { type: 'adolescent_girl', text: 'Adolescent Girls', label: 'Adolescent Girls' },
];

/** Whose vaccinations the worker wants to see. */
export function SelectBeneficiaryVaccination({ navigation }: ScreenProps<'SelectBeneficiaryVaccination'>) {
  const servesGirls = useServesGirls();
  useBackButton();

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Select Beneficiary" hasBackButton />
      <ScrollView contentContainerStyle={styles.page}>
        {TILES.filter(({ type }) => servesGirls || type !== 'adolescent_girl').map(({ type, text, subText, label }) => (
          <Pressable
            key={type}
            role="button"
            onPress={() => navigation.navigate('VaccinationList', { beneficiaryType: label, beneficiaryTypeName: type })}
            style={styles.tile}
          >
            <CategoryDisc type={type} />
            <View style={styles.texts}>
              <VeloraText style={LOOK.label}>{text}</VeloraText>
              {subText && <VeloraText style={LOOK.note}>{subText}</VeloraText>}
            </View>
            <Icon name="chevron-right" />
          </Pressable>
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16 },
  tile: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', gap: 14, padding: 16 },
  texts: { flex: 1 },
});
