import type { Dayjs } from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { columnWidth } from '../columns';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import type { Bounds } from './bounds';
import { ChoiceGrid, numbers } from './ChoiceGrid';
import { inLanguage } from './locale';

interface Props extends Bounds {
  /** Any time of the month on show; a chosen day keeps its time of day. */
  month: Dayjs;
  chosen?: Dayjs;
  onChoose: (day: Dayjs) => void;
  /** The colours of the dots under a day, by "YYYY-MM-DD". The chosen day hides its own. */
  dots?: Partial<Record<string, string[]>>;
  accent?: string;
  /** As high as its weeks, for a screen that scrolls by itself. */
  isInline?: boolean;
}

/** The days of a month under the names of the week, which starts on Sunday. */
export function MonthDays({ month, chosen, first, last, onChoose, dots, accent, isInline }: Props) {
  const { lang } = useI18n();
  const days = numbers(1, month.daysInMonth()).map(date => month.date(date));
  return (
    <>
      <Weekdays month={inLanguage(month, lang)} />
      <ChoiceGrid
        columns={7}
        emptyPlaces={days[0].day()}
        accent={accent}
        isInline={isInline}
        choices={days.map(day => ({
          text: String(day.date()),
          label: inLanguage(day, lang).format('D MMMM YYYY'),
          isChosen: chosen?.isSame(day, 'date') ?? false,
          isOffered: !(first && day.isBefore(first, 'date')) && !(last && day.isAfter(last, 'date')),
          dots: dots?.[day.format(DATE_FORMATS.YYYY_MM_DD)],
          choose: () => onChoose(day),
        }))}
      />
    </>
  );
}

/** Without a month it only keeps their room. */
export const Weekdays = ({ month }: { month?: Dayjs }) => (
  <View style={styles.week}>
    {numbers(0, 6).map(day => (
      <CustomText key={day} numberOfLines={1} style={styles.weekday}>
        {month?.day(day).format('dd') ?? ' '}
      </CustomText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  weekday: {
    width: columnWidth(7),
    textAlign: 'center',
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f12,
    color: COLOR.STEEL,
  },
});
