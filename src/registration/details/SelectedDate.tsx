import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { getScreenNameFromBeneficiaryType, typeOfScreen } from '../../core/constants/beneficiaryLists';
import { PastDate } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { VeloraDatePicker } from '../../ui/dates';
import { FormPage } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useSubmit } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import type { DetailsScreen } from '../routes';
import { fetchDayRecord } from './requests';

/** Asks for which day a beneficiary's details or measurements are to be entered. */
export function SelectedDate({ navigation, route: { params } }: ScreenProps<'SelectedDate'>) {
  useBackButton();
  const [selectedDate, setSelectedDate] = useState<string | null>(null);
  const [fault, setFault] = useState('');

  const { beneficiary, nextScreen, screenName } = params;
  const listKey = typeOfScreen(nextScreen) ?? (params.listKey || 'pregnant_woman');

  const openDay = async () => {
    const beneficiary_id = beneficiary?.id;
    const data = await fetchDayRecord({ beneficiary_id, beneficiary_type: listKey, date: selectedDate });
    if (!navigation.isFocused()) return;
    const handed = { beneficiary, screenName, selectedDate, beneficiary_id, listKey, ...(data.id && { id: data.id, data }) };
    if (nextScreen === 'GrowthMonitoring') navigation.navigate('GrowthMonitoring', handed);
    else navigation.navigate(`${getScreenNameFromBeneficiaryType(listKey)}2` as DetailsScreen, handed);
  };
  const { submit, isSending } = useSubmit(openDay, { savesNothing: true, reopens: 'atOnce', onFault: setFault });

  const choose = (day: string) => {
    setFault('');
    setSelectedDate(day);
  };

  return (
    <Screen>
      <Header title="Beneficiary Information" hasBackButton />
      <FormPage>
        <VeloraDatePicker
          label="Enter Date For Beneficiary Information"
          date={selectedDate}
          minDate={PastDate}
          changeDate={choose}
          errorMessage={fault}
        />
        <VeloraButton text="SUBMIT" isDisable={isSending} onPress={() => void submit()} customStyle={styles.button} />
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({ button: { marginHorizontal: 0, marginTop: 10 } });
