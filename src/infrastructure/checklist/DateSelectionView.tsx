import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { VeloraDatePicker } from '../../ui/dates';
import { FormPage } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { Screen } from '../../ui/Screen';
import { useToday } from '../../ui/useToday';
import { OPEN_DAYS } from './rules';

export function DateSelectionView({ navigation }: ScreenProps<'AWCDate'>) {
  useBackButton();
  const today = useToday();
  const [day, setDay] = useState('');
  const [wasPressed, setPressed] = useState(false);

  return (
    <Screen>
      <Header title="Monitoring Checklist" hasBackButton />
      <FormPage>
        <VeloraDatePicker
          label="Enter Date For Monitoring Checklist"
          date={day}
          minDate={today.subtract(OPEN_DAYS, 'day')}
          changeDate={setDay}
          errorMessage={wasPressed && !day && 'The date field is required.'}
        />
        <VeloraButton
          text="CONTINUE"
          onPress={() => (day ? navigation.navigate('AWCStatus', { dateOfInfo: day }) : setPressed(true))}
          customStyle={styles.button}
        />
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({ button: { marginHorizontal: 0, marginTop: 10 } });
