import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FormataStringData, shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useFormProgress } from '../../core/navigation';
import { lastCounts, postSave } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { VHSNDDatePicker } from '../../ui/dates';
import { useSaveRecord, useSubmit, type Success } from '../../ui/hooks';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { thisMonthUntil } from '../shared/days';
import { CBEVHSNDButton, EventScreen } from '../shared/pieces';

export interface SecondField {
  value: string;
  onChange: (value: string) => void;
}

interface Props extends Success {
  title: string;
  url: string;
  /** The day as "YYYY-MM-DD". */
  start: { day?: string; value: string };
  /** The calendar begins after this day of the month. */
  afterDay?: number;
  field: (field: SecondField) => ReactNode;
  bodyOf: (day: string, value: string) => object;
}

/** Records a day of this month and one thing more about it. */
export function MonthEntry({ title, start, afterDay, field, url, bodyOf, ...success }: Props) {
  const { t } = useI18n();
  const today = useToday();
  const [day, setDay] = useState(shownDay(start.day));
  const [value, setValue] = useState(start.value);
  const saveRecord = useSaveRecord();
  const { submit, isDone, isSent } = useSubmit(
    () => {
      const { awc_id, aww_id } = sessionIds();
      const body = { awc_id, aww_id, ...bodyOf(FormataStringData(day), value) };
      return saveRecord(postSave(url, body, undefined, lastCounts(url)), success);
    },
    { about: t(title), success: success.message },
  );
  const isChanged = day !== shownDay(start.day) || value !== start.value;
  useFormProgress(() => (isDone ? 'saved' : isChanged ? 'filled' : undefined));

  return (
    <EventScreen title={title}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <View style={styles.entries}>
          <VHSNDDatePicker
            label="Date"
            mandate
            editable
            {...thisMonthUntil(today, afterDay)}
            date={day}
            changeDate={setDay}
            customStyle={styles.date}
          />
          {field({ value, onChange: setValue })}
        </View>
        <CBEVHSNDButton text="Submit" isDisable={!day || !value || isSent} onPress={() => void submit()} customStyle={styles.button} />
      </ScrollView>
    </EventScreen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 20 },
  entries: { gap: 8 },
  date: { paddingVertical: 10, backgroundColor: COLOR.WHITE },
  button: { marginTop: 38 },
});
