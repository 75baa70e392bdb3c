import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showTimedMessage } from '../../core/timedMessage';
import { VeloraButton } from '../../ui/buttons';
import { VeloraDatePicker } from '../../ui/dates';
import { BottomSheet } from '../../ui/frames';
import { useSubmit } from '../../ui/hooks';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import type { Card } from './sections';

interface Props {
  card: Card;
  save: (card: Card, date: string) => Promise<void>;
  onClose: () => void;
}

/** Asks for the day of a visit, which can only be today. Each opening draws it anew. */
export function VisitPopup({ card, save, onClose }: Props) {
  const today = useToday();
  const [date, setDate] = useState('');
  const message = card.row.id ? 'Record Updation in progress.' : 'Record Creation in progress.';
  const tellSuccess = () => {
    onClose();
    void showTimedMessage(message, { ms: 4000 });
  };
  const about = card.row.beneficiary?.name;
  const { submit, isSent } = useSubmit(() => save(card, date), { about, success: message, after: tellSuccess });

  return (
    <BottomSheet visible onClose={onClose} style={styles.panel}>
      <View style={styles.grabBar} />
      <VeloraDatePicker label="Enter Visit Date" customPlaceHolder="" date={date} minDate={today} maxDate={today} changeDate={setDate} />
      <VeloraButton text="SUBMIT" isDisable={!date || isSent} onPress={() => void submit()} customStyle={styles.button} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 10 },
  grabBar: { width: 44, height: 4, alignSelf: 'center', marginBottom: 20, borderRadius: 2, backgroundColor: COLOR.SILVER_APPROX },
  button: { marginHorizontal: 0, marginTop: 8 },
});
