import dayjs, { type Dayjs } from 'dayjs';
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import type { FieldProps } from '../fields/FieldFrame';
import { LOOK } from '../look';
import { maskDate } from '../text/maskDate';
import { COLOR } from '../tokens';
import { boundsBack, exactBounds, openingDay, type Bound } from './bounds';
import { DateField, type DateFieldLook } from './DateField';

const FORM: DateFieldLook = {
  height: 45,
  spaceBelow: 15,
  errorSize: 12,
  icon: 'calendar-month-outline',
  iconColour: COLOR.PRIMARY,
};
const GUIDED: DateFieldLook = {
  ...FORM,
  background: COLOR.WHITE,
  icon: 'calendar-blank-outline',
  iconColour: COLOR.LIGHT_BLUE,
};
const HEALTH_DAY: DateFieldLook = {
  ...GUIDED,
  height: 40,
  spaceBelow: 10,
  errorSize: 10,
};

interface FormDateProps extends FieldProps {
  customStyle?: StyleProp<ViewStyle>;
  /** How the day is shown. It is always taken and reported as "DD/MM/YYYY". */
  format?: string;
  date?: string | null;
  editable?: boolean;
  minDate?: Bound;
  maxDate?: Bound;
  changeDate?: (day: string) => void;
}

interface FormDateRule {
  look: DateFieldLook;
  /** The bounds are the first and the last day themselves, not distances back from today. */
  hasExactBounds?: boolean;
  /** Opens, and looks open, whatever `editable` says. */
  alwaysOpens?: boolean;
  textColour?: string;
}

function FormDate({ look, hasExactBounds, alwaysOpens, textColour, ...props }: FormDateProps & FormDateRule) {
  const { format = DATE_FORMATS.DD_MM_YYYY, date, editable = false, minDate, maxDate, changeDate, ...field } = props;
  const day = date ?? '';

  const calendar = () => ({
    ...(hasExactBounds ? exactBounds : boundsBack)(minDate, maxDate),
    opening: openingDay(day, maxDate),
  });

  return (
    <DateField
      {...field}
      look={look}
      text={maskDate(day, format)}
      placeholder={format}
      textColour={textColour ?? (editable ? COLOR.BLACK : LOOK.lockedText.color)}
      opens={alwaysOpens || editable}
      calendar={calendar}
      onChosen={chosen => changeDate?.(chosen.format(DATE_FORMATS.DD_MM_YYYY))}
    />
  );
}

/** The date field of forms. */
export const VeloraEditDatePicker = memo((props: FormDateProps) => <FormDate {...props} look={FORM} />);

/** For the guided forms. With `added12Weeks` the bounds are day texts, both given. */
export const VeloraEditDatePickerNew = memo(({ added12Weeks, ...props }: FormDateProps & { added12Weeks?: boolean }) => (
  <FormDate {...props} look={GUIDED} hasExactBounds={added12Weeks} />
));

/** For the village health days, whose screens open it by `vhsnd`. */
export const VHSNDDatePicker = memo(({ vhsnd, ...props }: FormDateProps & { vhsnd?: boolean }) => (
  <FormDate {...props} look={HEALTH_DAY} alwaysOpens={vhsnd} textColour={COLOR.BLACK} />
));

interface DatePickerProps extends FieldProps {
  /** "YYYY-MM-DD"; with `M3Abha` a text such as "05-03-2024 09:07:00". */
  date?: string | Date | null;
  format?: string;
  /** "" stands for "DD/MM/YYYY". */
  customPlaceHolder?: string;
  /** Any value makes the box white. */
  customDateStyle?: unknown;
  minDate?: Date | string | Dayjs | null;
  maxDate?: Date | string | Dayjs | null;
  /** Asks for the time too. */
  M3Abha?: boolean;
  changeDate?: (date: string) => void;
}

const DAY_AND_TIME = 'DD-MM-YYYY HH:mm';

/** A date field whose bounds are points in time. It always opens. */
export function VeloraDatePicker(props: DatePickerProps) {
  const {
    date,
    format = DATE_FORMATS.DD_MM_YYYY,
    customPlaceHolder,
    customDateStyle,
    minDate,
    maxDate,
    M3Abha,
    changeDate,
    ...field
  } = props;
  const held = date ? (M3Abha ? dayjs(String(date).slice(0, DAY_AND_TIME.length), DAY_AND_TIME) : dayjs(date)) : null;

  return (
    <DateField
      {...field}
      look={customDateStyle ? { ...FORM, background: COLOR.WHITE } : FORM}
      text={!held ? '' : M3Abha ? String(date) : held.format(format)}
      placeholder={customPlaceHolder === '' ? DATE_FORMATS.DD_MM_YYYY : (customPlaceHolder ?? '')}
      hasTime={M3Abha}
      calendar={() => ({
        opening: held?.isValid() ? held : dayjs(),
        first: minDate ? dayjs(minDate) : undefined,
        last: dayjs(maxDate ?? undefined),
      })}
      onChosen={chosen => changeDate?.(M3Abha ? `${chosen.format(DAY_AND_TIME)}:00` : chosen.format(DATE_FORMATS.YYYY_MM_DD))}
    />
  );
}
