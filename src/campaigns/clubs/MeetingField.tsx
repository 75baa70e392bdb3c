import dayjs from 'dayjs';
import { useEffect, useRef, useState, type ComponentProps } from 'react';
import { StyleSheet, View, type TextInput } from 'react-native';
import { DATE_FORMATS, shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { twoDigits } from '../../core/text/numbers';
import { VeloraRadioNew } from '../../ui/choices';
import { DateField } from '../../ui/dates/DateField';
import { useNewest } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Heading } from '../shared/CampaignForm';
import { CountBox } from '../shared/CountBox';
import { LongText } from '../shared/LongText';
import { PhotoCard } from '../shared/PhotoCard';
import { totalOf, withoutOddCharacters, type MeetingRow, type MeetingValues } from './meeting';
import { OptionBox } from './OptionBox';

interface Props {
  row: MeetingRow;
  values: MeetingValues;
  change: (edit: Partial<MeetingValues>) => void;
  /** No meeting lies before this day. */
  formedOn?: string;
  photo: ComponentProps<typeof PhotoCard>;
  /** The one field whose options are unfolded. */
  unfolded?: string;
  unfold: (field?: string) => void;
}

const DATE_LOOK = { height: 47, spaceBelow: 0, errorSize: 12, icon: 'calendar-month', iconColour: COLOR.LIGHT_BLUE } as const;
const YES_NO = ['Yes', 'No'].map(option => ({ option, value: option }));

/** One row of the meeting form. */
export function MeetingField({ row, values, change, formedOn, photo, unfolded, unfold }: Props) {
  const { field, label } = row;
  const ticked = values.convergence_meetings;
  const changeTicked = useNewest(ticked, convergence_meetings => change({ convergence_meetings }));
  const folding = { label, isOpen: unfolded === field, onToggle: () => unfold(unfolded === field ? undefined : field) };

  switch (row.kind) {
    case 'date':
      return (
        <>
          <DateField
            label={label}
            mandate
            look={DATE_LOOK}
            text={shownDay(values.activity_date)}
            placeholder="DD-MM-YYYY"
            calendar={() => ({ opening: dayjs(), first: formedOn ? dayjs(formedOn) : undefined, last: dayjs() })}
            onChosen={day => change({ activity_date: day.format(DATE_FORMATS.YYYY_MM_DD) })}
          />
          <Heading text="Participants" />
        </>
      );
    case 'count':
      return <CountBox label={label} padded value={values[row.field]} onChange={count => change({ [field]: count })} />;
    case 'total':
      return (
        <View style={styles.total}>
          <VeloraText style={LOOK.heading}>{label}</VeloraText>
          <CustomText style={styles.sum}>{twoDigits(totalOf(values))}</CustomText>
        </View>
      );
    case 'choice': {
      const choose = (option: string) => {
        change({ [field]: option });
        unfold(undefined);
      };
      return <OptionBox {...folding} options={row.options} chosen={[values[row.field]].filter(Boolean)} onOption={choose} />;
    }
    case 'choices': {
      const tick = (option: string) =>
        changeTicked(held => (held.includes(option) ? held.filter(one => one !== option) : [...held, option]));
      return <OptionBox {...folding} several options={row.options} chosen={ticked} onOption={tick} />;
    }
    case 'photo':
      return (
        <>
          <Heading text="Upload Evidence" />
          <PhotoCard label="Upload Group Photo" note="JPG/JPEG/PNG file upto 5 MB" {...photo} />
        </>
      );
    case 'takeaway':
      return <PlainWords label={label} mandate placeholder="Enter" value={values.takeaway} onWords={takeaway => change({ takeaway })} />;
    case 'story':
      return <Story label={label} values={values} change={change} />;
  }
}

function Story({ label, values, change }: { label: string } & Pick<Props, 'values' | 'change'>) {
  const { t } = useI18n();
  const description = useRef<TextInput>(null);
  const focusing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(focusing.current), []);

  const answer = (success_story: string) => {
    change({ success_story });
    // The box has to be drawn first.
    focusing.current = setTimeout(() => description.current?.focus(), 100);
  };

  return (
    <>
      <VeloraRadioNew
        label={label}
        mandate
        render_type="horizontal"
        options={YES_NO}
        value={values.success_story}
        setSelected={story => answer(String(story))}
      />
      {values.success_story === 'Yes' && (
        <PlainWords
          ref={description}
          accessibilityLabel={t('Enter Details')}
          placeholder="Enter Details"
          value={values.success_description}
          onWords={success_description => change({ success_description })}
        />
      )}
    </>
  );
}

type WordsProps = Omit<ComponentProps<typeof LongText>, 'maxLength'> & { onWords: (text: string) => void };

/** Drops what the server can't store, and says so until the next keystroke that is fine. */
function PlainWords({ onWords, ...input }: WordsProps) {
  const [wasRefused, setRefused] = useState(false);
  const type = (text: string) => {
    const kept = withoutOddCharacters(text);
    setRefused(kept !== text);
    onWords(kept);
  };
  return (
    <LongText
      {...input}
      maxLength={100}
      onChangeText={type}
      errorMessage={wasRefused && 'Only letters, numbers, spaces, and , . / ? are allowed'}
    />
  );
}

const styles = StyleSheet.create({
  total: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: COLOR.MERCURY_SOLID,
  },
  // Below the boxes' numbers.
  sum: { ...LOOK.heading, width: 134, textAlign: 'center' },
});
