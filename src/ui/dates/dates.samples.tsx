import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DatePicker, VeloraDatePicker, VeloraEditDatePicker, VeloraEditDatePickerNew, VHSNDDatePicker } from '.';

export function FormDates() {
  const [born, setBorn] = useState('');
  const field = { date: born, changeDate: setBorn, errorMessage: born ? '' : 'Please select a date' };
  return (
    <View style={styles.form}>
      <VeloraEditDatePicker
        label="Date of birth"
        mandate
        editable
        minDate={{ type: 'years', limit: 50 }}
        maxDate={{ type: 'years', limit: 16 }}
        {...field}
      />
      <VeloraEditDatePickerNew label="Date of birth" editable {...field} />
      <VeloraEditDatePicker label="Date of birth" date="05/03/1998" />
      <VHSNDDatePicker vhsnd maxDate={{ type: 'days', limit: 0 }} minDate={{ type: 'days', limit: 20 }} {...field} />
    </View>
  );
}

export function PointsInTime() {
  const [day, setDay] = useState('2024-03-05');
  const [time, setTime] = useState('05-03-2024 09:07:00');
  return (
    <View style={styles.form}>
      <VeloraDatePicker label="Date of birth" date={day} changeDate={setDay} />
      <VeloraDatePicker label="Date and time" M3Abha date={time} changeDate={setTime} customDateStyle={{}} />
    </View>
  );
}

export const Navigator = () => (
  <View style={styles.below}>
    <DatePicker chnagedDate={() => {}} dateInterval={7} />
  </View>
);

const styles = StyleSheet.create({
  form: { gap: 8, paddingHorizontal: 16 },
  below: { paddingTop: 30, backgroundColor: '#D85C54' },
});
