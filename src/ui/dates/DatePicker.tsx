import dayjs, { type Dayjs } from 'dayjs';
import { memo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { Icon, type IconName } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { useToday } from '../useToday';
import { Calendar } from './Calendar';
import { inLanguage } from './locale';

interface Props {
  /** Receives each new day as "YYYY-MM-DD". */
  chnagedDate: (day: string) => void;
  /** The day shown first. When it is given only the calendar changes the day. */
  selectedDate?: Date | string;
  /** How many days back from today can be chosen. */
  dateInterval?: number | string;
}

/** The day above a screen for daily entries, with the days before and after it a press away. */
export const DatePicker = memo(({ chnagedDate, selectedDate, dateInterval }: Props) => {
  const { t, lang } = useI18n();
  const [day, setDay] = useState(() => dayjs(selectedDate));
  const [isOpen, setOpen] = useState(false);

  const today = useToday();
  const firstDay = today.subtract(Number(dateInterval) || 0, 'day');

  const change = (changed: Dayjs) => {
    chnagedDate(changed.format(DATE_FORMATS.YYYY_MM_DD));
    setDay(changed);
  };

  const arrow = (icon: IconName, label: string, step: 1 | -1, isAtEnd: boolean) => {
    const disabled = isAtEnd || Boolean(selectedDate);
    return (
      <Pressable
        role="button"
        accessibilityLabel={t(label)}
        disabled={disabled}
        onPress={() => change(day.add(step, 'day'))}
        style={[styles.arrow, disabled && { opacity: 0.5 }]}
      >
        <Icon name={icon} size={28} />
      </Pressable>
    );
  };

  return (
    <View style={styles.bar}>
      {arrow('chevron-left', 'Previous day', -1, !day.isAfter(firstDay, 'day'))}
      <Pressable role="button" onPress={() => setOpen(true)} style={styles.day}>
        <Icon name="calendar-month-outline" size={20} color={COLOR.PRIMARY} />
        <CustomText style={styles.text}>{inLanguage(day, lang).format('dddd, D MMMM YYYY').toUpperCase()}</CustomText>
      </Pressable>
      {arrow('chevron-right', 'Next day', 1, !day.isBefore(today, 'day'))}
      {isOpen && (
        <Calendar
          opening={day}
          first={firstDay}
          last={today}
          onCancel={() => setOpen(false)}
          onConfirm={chosen => {
            setOpen(false);
            change(chosen);
          }}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 53,
    marginTop: -15,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    borderBottomWidth: 1,
    borderBottomColor: COLOR.MERCURY_SOLID,
    backgroundColor: COLOR.WHITE,
  },
  arrow: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  day: { flex: 1, minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  text: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f12, color: COLOR.BLACK2 },
});
