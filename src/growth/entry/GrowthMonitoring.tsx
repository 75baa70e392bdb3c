import { Image } from 'expo-image';
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { DATE_FORMATS, shownDay } from '../../core/dates';
import { measureFilter } from '../../core/forms/inputFilters';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ParamsOf, type ScreenProps } from '../../core/navigation';
import { showError, showToast } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { THRGrowthSuccess } from '../../ui/results/THRGrowthSuccess';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { GROWTH_DEFINITIONS } from './definitions';
import { GrowthModal } from './GrowthModal';
import { PreviousReading } from './PreviousReading';
import { loadDayRecordId, loadPreviousReadings, saveMeasurement } from './requests';
import {
  EMPTY,
  faultsOnLeaving,
  faultsOnProceeding,
  hasShrunk,
  isDoneForMonth,
  MISSING,
  monthsOld,
  ownNameIn,
  type Measure,
} from './rules';

const FIELDS: { measure: Measure; label: string; placeholder: string }[] = [
  { measure: 'height', label: 'Height (cm)', placeholder: 'Enter Height' },
  { measure: 'weight', label: 'Weight (kg)', placeholder: 'Enter Weight' },
];

type Measured = ParamsOf<'GrowthMonitoring'> & { beneficiary: object };

/** Takes one child's or girl's height and weight of the day. */
export function GrowthMonitoring({ route: { params } }: ScreenProps<'GrowthMonitoring'>) {
  const { beneficiary, listKey = '' } = params;
  if (!beneficiary) return <NothingToShow title="Growth Monitoring" />;
  return <Entry key={beneficiary.id} {...params} beneficiary={beneficiary} listKey={listKey} />;
}

function Entry({ beneficiary, listKey: type, userName, screenName, fromScreen }: Measured) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const today = useToday();
  const [date] = useState(today.format(DATE_FORMATS.YYYY_MM_DD));
  // One state: a busy phone takes what was typed last together with the leaving of its field.
  const [{ values, faults }, setSheet] = useState({ values: EMPTY, faults: EMPTY });
  const [isConfirming, setConfirming] = useState(false);
  const [isSaved, setSaved] = useState(false);
  const occasion = { beneficiary, type, date };
  const dayRecordId = useLoad<number | undefined>(() => loadDayRecordId(occasion), { onFault: showError });
  const previous = useLoad(() => loadPreviousReadings(occasion));
  useBackButton();

  // Another screen may have begun the day's record since it was last asked for.
  const recordId = dayRecordId.isBusy || dayRecordId.fault ? undefined : dayRecordId.data;
  const readings = previous.isBusy || previous.fault ? undefined : previous.data;
  const months = monthsOld(beneficiary.dob, today);
  const name = ownNameIn(userName);

  const empty = () => setSheet({ values: EMPTY, faults: EMPTY });
  const change = (measure: Measure, typed: string) =>
    setSheet(sheet => ({
      values: { ...sheet.values, [measure]: measureFilter(typed) },
      faults: { ...sheet.faults, [measure]: typed === '' ? MISSING : '' },
    }));
  const leave = (measure: Measure) =>
    setSheet(sheet => ({ ...sheet, faults: faultsOnLeaving(measure, sheet.values, months, sheet.faults) }));

  const proceed = () => {
    Keyboard.dismiss();
    const found = faultsOnProceeding(values, months, type);
    setSheet({ values, faults: found });
    setConfirming(!found.height && !found.weight);
  };

  const { submit, isSending } = useSubmit(
    async () => {
      const knownId = recordId ?? (await loadDayRecordId(occasion));
      // When it fails, the day may have got its record all the same.
      dayRecordId.setData(() => undefined);
      await saveMeasurement(occasion, values, knownId);
    },
    {
      about: name || beneficiary.name,
      after: () => {
        empty();
        setSaved(true);
        void previous.reload();
      },
      reopens: 'atOnce',
    },
  );

  const answer = (submits: boolean) => {
    setConfirming(false);
    if (!submits) return;
    if (!hasShrunk(values.height, previous.data?.before)) return void submit();
    showToast({ type: 'error', title: t('Error'), text: 'Height entered cannot be less than previous height' });
    empty();
  };

  const goBack = () => {
    if (screenName !== 'PENDING' && screenName !== 'COMPLETED') return navigation.goBack();
    const { countCompleted, countPending } = beneficiary;
    navigation.navigate('GrowthMonitoringList', { screen: screenName, countCompleted, countPending });
  };

  const canProceed = !!(values.height || values.weight) && !faults.height && !faults.weight && !isSending && !previous.isBusy;

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title={name} hasBackButton backHandler={goBack} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <PreviousReading reading={readings?.latest} isLoading={previous.isBusy} />
        {isDoneForMonth(previous.data?.latest, today) ? (
          <View style={styles.card}>
            <Image source={appImages.BlurredForm2} contentFit="contain" style={styles.blurred} />
            <VeloraText style={styles.done}>Beneficiary growth monitoring is completed for the month</VeloraText>
          </View>
        ) : (
          <View style={styles.card}>
            <CustomText style={LOOK.heading}>{shownDay(date, 'D MMM YYYY')}</CustomText>
            {GROWTH_DEFINITIONS[type] &&
              FIELDS.map(({ measure, ...texts }) => (
                <VeloraInput
                  key={measure}
                  {...texts}
                  mandate
                  keyboardType="numeric"
                  value={values[measure]}
                  errorMessage={faults[measure]}
                  onChangeText={typed => change(measure, typed)}
                  onBlur={() => leave(measure)}
                />
              ))}
            <VeloraButton text="PROCEED" isDisable={!canProceed} onPress={proceed} customStyle={styles.button} />
            {isSending && <LoaderData />}
          </View>
        )}
      </ScrollView>
      {isConfirming && <GrowthModal values={{ name, ...values }} onClose={answer} />}
      <THRGrowthSuccess
        screenName="GrowthMonitoring"
        modalVisible={isSaved}
        setModalVisible={setSaved}
        beneficiary={beneficiary}
        screen={screenName}
        fromScreen={fromScreen}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, padding: 16 },
  card: { ...LOOK.card, gap: 16, padding: 16 },
  blurred: { height: 220 },
  done: { ...LOOK.label, textAlign: 'center' },
  button: { marginHorizontal: 0, marginTop: 8 },
});
