import type { Dayjs } from 'dayjs';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { twoDigits } from '../../core/text/numbers';
import { DialogButtons } from '../choices/CardDialog';
import { LeftToRight } from '../direction';
import { Overlay } from '../fields/Overlay';
import { Icon, type IconName } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';
import { useToday } from '../useToday';
import { keptWithin, type Bounds } from './bounds';
import { ChoiceGrid, GRID_HEIGHT, numbers, type Choice } from './ChoiceGrid';
import { inLanguage } from './locale';
import { MonthDays, Weekdays } from './MonthDays';

interface Props extends Bounds {
  /** The day, or the point in time, on which the calendar opens. */
  opening: Dayjs;
  hasTime?: boolean;
  /** Off to ask for a time of day alone. */
  hasDay?: boolean;
  onConfirm: (chosen: Dayjs) => void;
  onCancel: () => void;
}

type Unit = 'year' | 'month' | 'date' | 'hour' | 'minute';

/** How many years a field without bounds offers before and after this one. */
const YEARS_BACK = 110;
const YEARS_AHEAD = 10;

/**
 * Asks for a day, and for a time where wanted. A press on the month, the year, the hour or the minute offers them all at
 * once, so that a date of birth is four presses away.
 */
export function Calendar({ opening, first, last, hasTime = false, hasDay = true, onConfirm, onCancel }: Props) {
  const { t, lang } = useI18n();
  const within = (date: Dayjs) => keptWithin(date, { first, last }, hasTime ? 'minute' : 'day');
  // The month on show is always that of the chosen day, so that OK reports what is seen.
  const [chosen, setChosen] = useState(() => within(opening));
  const firstAsked = hasDay ? 'date' : 'hour';
  const [asked, setAsked] = useState<Unit>(firstAsked);

  const isOffered = (date: Dayjs, unit: Unit) => !(first && date.isBefore(first, unit)) && !(last && date.isAfter(last, unit));

  /** A choice in a grid, and where it leads: from the year to the month to the day, from the hour to the minute. */
  const choice = (unit: Unit, part: number, text: string, next: Unit): Choice => {
    // Another month or year keeps the day of the month, or takes that month's last one.
    const date = chosen.set(unit, part);
    return {
      text,
      label: text,
      isChosen: date.isSame(chosen, unit),
      isOffered: isOffered(date, unit),
      choose: () => {
        setChosen(within(date));
        setAsked(next);
      },
    };
  };

  const year = useToday().year();
  const years = numbers(first?.year() ?? year - YEARS_BACK, last?.year() ?? year + YEARS_AHEAD);
  const month = inLanguage(chosen, lang);
  const grids: Record<Exclude<Unit, 'date'>, { columns: number; rowHeight?: number; choices: Choice[] }> = {
    year: { columns: 4, choices: years.map(part => choice('year', part, String(part), 'month')) },
    month: {
      columns: 3,
      rowHeight: GRID_HEIGHT / 4,
      choices: numbers(0, 11).map(part => choice('month', part, month.date(1).month(part).format('MMM'), 'date')),
    },
    hour: { columns: 6, choices: numbers(0, 23).map(part => choice('hour', part, twoDigits(part), 'minute')) },
    minute: { columns: 6, choices: numbers(0, 59).map(part => choice('minute', part, twoDigits(part), hasDay ? 'date' : 'minute')) },
  };

  const arrow = (icon: IconName, label: string, step: 1 | -1) => {
    const target = chosen.add(step, 'month');
    const disabled = !isOffered(target, 'month');
    return (
      <Pressable
        role="button"
        accessibilityLabel={t(label)}
        disabled={disabled}
        onPress={() => setChosen(within(target))}
        style={[styles.arrow, disabled && styles.faded]}
      >
        <Icon name={icon} size={28} color={COLOR.PRIMARY} />
      </Pressable>
    );
  };

  const part = (unit: Unit, text: string, label: string) => (
    <Pressable
      role="button"
      accessibilityLabel={`${t(label)} ${text}`}
      aria-expanded={asked === unit}
      onPress={() => setAsked(asked === unit ? firstAsked : unit)}
      style={[styles.part, asked === unit && styles.askedPart]}
    >
      <CustomText style={styles.partText}>{text}</CustomText>
      <Icon name={asked === unit ? 'menu-up' : 'menu-down'} color={COLOR.CLOUD_BURST} />
    </Pressable>
  );

  return (
    <Overlay margin={8} onClose={onCancel}>
      <View style={styles.card}>
        {hasDay && (
          <View style={styles.head}>
            {asked === 'date' && arrow('chevron-left', 'Previous month', -1)}
            <View style={styles.parts}>
              {part('month', month.format('MMMM'), 'Month')}
              {part('year', month.format('YYYY'), 'Year')}
            </View>
            {asked === 'date' && arrow('chevron-right', 'Next month', 1)}
          </View>
        )}

        {asked === 'date' ? (
          <MonthDays month={chosen} chosen={chosen} first={first} last={last} onChoose={day => setChosen(within(day))} />
        ) : (
          <>
            {hasDay && <Weekdays />}
            <ChoiceGrid key={asked} {...grids[asked]} />
          </>
        )}

        {hasTime && (
          <LeftToRight style={styles.parts}>
            {part('hour', chosen.format('HH'), 'Hour')}
            <CustomText style={styles.partText}>:</CustomText>
            {part('minute', chosen.format('mm'), 'Minute')}
          </LeftToRight>
        )}
        <DialogButtons
          buttons={[
            { text: t('Cancel').toUpperCase(), onPress: onCancel },
            {
              text: t('Ok').toUpperCase(),
              isFilled: true,
              disabled: !isOffered(chosen, hasTime ? 'minute' : 'date'),
              onPress: () => onConfirm(chosen),
            },
          ]}
        />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 380,
    maxHeight: '100%',
    padding: 12,
    gap: 8,
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
  },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: TOUCH_SIZE },
  parts: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  part: {
    flexDirection: 'row',
    flexShrink: 1,
    alignItems: 'center',
    minHeight: TOUCH_SIZE,
    paddingStart: 10,
    borderRadius: 8,
  },
  askedPart: { backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  partText: {
    flexShrink: 1,
    fontFamily: FONT_FAMILY.POPPINSSEMIBOLD,
    fontSize: FONT_SIZE.f16,
    color: COLOR.CLOUD_BURST,
  },
  arrow: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.3 },
});
