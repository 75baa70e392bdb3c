import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { DATE_FORMATS } from '../../../core/dates';
import { MonthDays } from '../../../ui/dates';
import { useToday } from '../../../ui/useToday';
import { Card, MonthTitle, NAVY } from '../../kit';
import { plannedDays } from './schedule';

/** A month with the planner's dots. With `onPick`, today and every later day can be picked. */
export function VisitCalendar({ picked, onPick }: { picked?: string; onPick?: (day: string) => void }) {
  const today = useToday();
  const [month, setMonth] = useState(today);
  const dots = plannedDays.useValue();
  const first = onPick && today;
  return (
    <Card style={styles.card}>
      <MonthTitle month={month} onChange={setMonth} first={first} />
      <MonthDays
        isInline
        month={month}
        first={first}
        dots={dots}
        accent={NAVY}
        chosen={picked ? dayjs(picked) : undefined}
        onChoose={day => onPick?.(day.format(DATE_FORMATS.YYYY_MM_DD))}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: 4, padding: 6 } });
