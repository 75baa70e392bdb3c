import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, type KeyboardTypeOptions, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ParamsOf, type ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { VeloraDatePicker } from '../../ui/dates';
import { VeloraInput } from '../../ui/fields';
import { AppBar } from '../../ui/frames';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { useToday } from '../../ui/useToday';
import { saveVisit } from './requests';
import { VISIT_ADDED } from './SuccessANCSubmission';
import { boundsOf, cleaned, faultOf, valueOf, windowOf, type Measure } from './visits';

const TITLE = 'Add ANC Details';

const FIELDS: { measure: Measure; label: string; placeholder: string; keyboardType: KeyboardTypeOptions; mandate?: boolean }[] = [
  { measure: 'height', label: 'Height (cm)', placeholder: 'Enter height in cm', keyboardType: 'number-pad', mandate: true },
  { measure: 'weight', label: 'Weight (kg)', placeholder: 'Enter weight in kg', keyboardType: 'decimal-pad', mandate: true },
  { measure: 'hg', label: 'Hemoglobin (g/dL)', placeholder: 'Enter Hemoglobin in g/dL', keyboardType: 'decimal-pad' },
];

/** Takes one antenatal visit, as the worker copies it from the woman's card. */
export function AddANCDetail({ route: { params } }: ScreenProps<'AddANCDetail'>) {
  const { beneficiary, ancNumber = 0, ancDueDate, ancData = {} } = params;
  if (!beneficiary) return <NothingToShow title={TITLE} />;
  return <Entry key={`${beneficiary.id} ${ancNumber}`} {...{ beneficiary, ancNumber, ancDueDate, ancData }} />;
}

function Entry({ beneficiary, ancNumber, ancDueDate, ancData }: ParamsOf<'AddANCDetail'>) {
  const { id, name, lmp } = beneficiary;
  const { t } = useI18n();
  const navigation = useNavigation();
  const [texts, setTexts] = useState({ height: '', weight: '', hg: '' });
  const [date, setDate] = useState('');
  const bounds = boundsOf(ancData, ancNumber);
  const days = windowOf(ancData, ancNumber, ancDueDate, lmp, useToday());
  useBackButton();

  const { submit, isSent } = useSubmit(
    async () => {
      const measures = { height: valueOf(texts.height), weight: valueOf(texts.weight), hg: valueOf(texts.hg) };
      await saveVisit(beneficiary, { ...measures, anc_date: date, anc_no: ancNumber });
    },
    {
      about: name,
      success: VISIT_ADDED,
      after: () => navigation.replace('ANCDetailSubmit', { beneficiary_id: id, name, anc_date: date }),
    },
  );

  const isComplete =
    !!date &&
    FIELDS.every(({ measure, mandate }) => !faultOf(texts[measure], bounds[measure]) && !(mandate && valueOf(texts[measure]) === null));

  return (
    <Screen>
      <AppBar title={TITLE} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Image source={appImages.WOMEN_WEIGHT} contentFit="contain" style={styles.picture} />
        <CustomText style={[LOOK.heading, styles.middle]}>{name}</CustomText>
        <VeloraText style={[LOOK.note, styles.middle]}>Please enter the ANC height and weight of beneficiary from MCP card</VeloraText>
        <View style={styles.entries}>
          {FIELDS.map(({ measure, ...field }) => (
            <VeloraInput
              key={measure}
              {...field}
              maxLength={6}
              value={texts[measure]}
              errorMessage={faultOf(texts[measure], bounds[measure])}
              onChangeText={typed => setTexts(held => ({ ...held, [measure]: cleaned(typed, held[measure]) }))}
            />
          ))}
          <VeloraDatePicker
            label="Date of ANC"
            mandate
            customPlaceHolder={t('Actual Date of ANC')}
            date={date}
            minDate={days.first}
            maxDate={days.last}
            changeDate={setDate}
          />
        </View>
        <VeloraButton text="SUBMIT" isDisable={!isComplete || isSent} onPress={() => submit()} customStyle={styles.button} />
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16, paddingTop: 0 },
  entries: { gap: 12 },
  picture: { height: 110 },
  middle: { textAlign: 'center' },
  button: { marginHorizontal: 0 },
});
