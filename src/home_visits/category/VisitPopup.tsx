import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { VeloraButton } from '../../ui/buttons';
import { VeloraDatePicker } from '../../ui/dates';
import { BottomSheet } from '../../ui/frames';
import { useSubmit } from '../../ui/hooks';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';

/** Asks for the day of a visit, which can only be today. Each opening draws it anew. */
export function VisitPopup({ onSubmit, onClose }: { onSubmit: (date: string) => void; onClose: () => void }) {
  const today = useToday();
  const [date, setDate] = useState('');
  const { submit } = useSubmit(() => onSubmit(date));

  return (
    <BottomSheet visible onClose={onClose} style={styles.panel}>
      <View style={styles.grabBar} />
      <VeloraDatePicker label="Enter Visit Date" customPlaceHolder="" date={date} minDate={today} maxDate={today} changeDate={setDate} />
      <VeloraButton text="SUBMIT" isDisable={!date} onPress={() => void submit()} customStyle={styles.button} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 10 },
  grabBar: { width: 44, height: 4, alignSelf: 'center', marginBottom: 20, borderRadius: 2, backgroundColor: COLOR.SILVER_APPROX },
  button: { marginHorizontal: 0, marginTop: 8 },
});
