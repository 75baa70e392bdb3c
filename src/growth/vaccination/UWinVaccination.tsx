import { useState } from 'react';
import { LayoutAnimation, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { FactLines } from '../../ui/facts';
import { Header } from '../../ui/headers';
import { useFailure, useOnShown } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY } from '../../ui/tokens';
import type { UwinVaccinationEntry } from './uwinSlice';
import { askRegistry } from './uwinSlice';

/** The vaccinations that the national registry holds. The profile has asked for them. */
export function UWinVaccination() {
  const record = useSelector((state: RootState) => state.uwin?.getDataUwin);
  const latest = useSelector((state: RootState) => state.uwin?.healthid);
  const [number] = useState(latest);
  const { isSuccess, error, fault, data, ...entries } = record ?? {};
  useFailure({ fault, reload: () => askRegistry(number) });
  useBackButton();

  // A message may have opened another profile above this screen.
  useOnShown(() => number !== latest && askRegistry(number));

  return (
    <Screen>
      <Header title="U-WIN Vaccination" hasBackButton />
      <ScrollView contentContainerStyle={styles.page}>
        {isSuccess ? (
          Object.values(entries).map((entry, place) => <UwinAccordian key={place} {...entry} />)
        ) : (
          <View style={styles.middle}>
            {number && isSuccess === undefined ? <LoaderData /> : !fault && <EmptyList text="No Data Found" />}
          </View>
        )}
      </ScrollView>
    </Screen>
  );
}

function UwinAccordian({
  vaccine_name,
  vaccination_date,
  state_name,
  district_name,
  subdistrict_name,
  facility_name,
}: UwinVaccinationEntry) {
  const { t } = useI18n();
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setOpen(!isOpen);
  };

  return (
    <>
      <Pressable role="button" aria-expanded={isOpen} onPress={toggle} style={styles.row}>
        <View style={styles.texts}>
          <VeloraText style={styles.name}>{vaccine_name}</VeloraText>
          {/* The month comes first, as in the registry. */}
          <CustomText style={LOOK.note}>{`${t('Vaccination Date')}  ${shownDay(vaccination_date, 'MM/DD/YYYY')}`}</CustomText>
        </View>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
      </Pressable>
      {isOpen && (
        <View style={styles.place}>
          <FactLines
            facts={[
              ['State', state_name],
              ['District', district_name],
              ['Sub District', subdistrict_name],
              ['Facility Name', facility_name],
            ]}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingHorizontal: 16 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  row: { ...LOOK.row, paddingVertical: 12 },
  texts: { flex: 1 },
  name: { ...LOOK.label, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD },
  place: { gap: 6, paddingVertical: 12, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: COLOR.SILVER_APPROX },
});
