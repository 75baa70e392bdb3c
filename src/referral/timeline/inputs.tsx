import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormataStringData, shownDay } from '../../core/dates';
import { VeloraEditDatePicker } from '../../ui/dates';
import { EntryPress } from '../../ui/fields';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { daysOffered, OUTCOMES, type Entries, type ReferralCenter } from './entries';
import type { Input, ReferralHistoryEntry } from './steps';

interface Props {
  input: Input;
  entries: Entries;
  enter: (entry: Entries) => void;
  centres: ReferralCenter[];
  history: ReferralHistoryEntry[];
  /** The time of the child's last measurement. */
  measuredAt?: string;
}

const OUTCOME_ICONS: IconName[] = ['emoticon-happy-outline', 'emoticon-neutral-outline', 'equal', 'candle'];

/** What an open step asks for. */
export function StepInput({ input, entries, enter, centres, history, measuredAt }: Props) {
  const [now] = useState(() => dayjs());
  const assessedOn = history[0]?.medical_assessment_date;

  const day = (field: 'refer_date' | 'admission_date' | 'recommendation_date', limit: number, label?: string) => (
    <VeloraEditDatePicker
      label={label}
      editable
      date={shownDay(entries[field])}
      minDate={{ type: 'days', limit }}
      maxDate={{ type: 'days', limit: 0 }}
      changeDate={chosen => enter({ [field]: FormataStringData(chosen) })}
    />
  );

  switch (input) {
    case 'centre':
      return (
        <>
          <View style={styles.chips}>
            {centres.map(centre => (
              <Chip
                key={centre.center_id}
                text={centre.center_name}
                isChosen={centre.center_id === entries.centre?.center_id}
                disabled={history.some(({ center_name }) => center_name === centre.center_name)}
                onPress={() => enter({ centre })}
              />
            ))}
          </View>
          {day('refer_date', daysOffered(measuredAt, now, 30), 'Referral Date')}
        </>
      );
    case 'admission':
      return (
        <>
          <TwoTabs tabs={['Admitted', 'Not Admitted']} chosen={entries.admission} onChoose={admission => enter({ admission })} />
          {entries.admission !== 'Not Admitted' && day('admission_date', daysOffered(assessedOn, now, 15), 'Admission Date')}
        </>
      );
    case 'treatment':
      return (
        <View style={styles.chips}>
          {OUTCOMES.map((treatment, place) => (
            <Chip
              key={treatment}
              text={treatment}
              icon={OUTCOME_ICONS[place]}
              isChosen={treatment === entries.treatment}
              onPress={() => enter({ treatment })}
            />
          ))}
        </View>
      );
    case 'onward':
      return <TwoTabs tabs={['Yes', 'No']} chosen={entries.onward} onChoose={onward => enter({ onward })} />;
    case 'recommendation':
      return (
        <>
          {day('recommendation_date', daysOffered(assessedOn, now, Infinity, 15))}
          <VeloraText style={LOOK.label}>Recommendations of Medical assessment</VeloraText>
          <TwoTabs
            tabs={['Refer to Health Center', 'Continue SNP']}
            chosen={entries.recommendation}
            onChoose={recommendation => enter({ recommendation })}
          />
        </>
      );
  }
}

interface ChipProps {
  text: string;
  icon?: IconName;
  isChosen: boolean;
  disabled?: boolean;
  onPress: () => void;
}

const Chip = ({ text, icon, isChosen, disabled, onPress }: ChipProps) => (
  <EntryPress
    role="radio"
    aria-checked={isChosen}
    disabled={disabled}
    onPress={onPress}
    style={[styles.chip, isChosen && styles.chosenChip, disabled && styles.used]}
  >
    {(isChosen || icon) && <Icon name={isChosen ? 'check-circle' : icon!} size={20} color={isChosen ? COLOR.PRIMARY : COLOR.STEEL} />}
    <VeloraText style={styles.text}>{text}</VeloraText>
  </EntryPress>
);

function TwoTabs<Tab extends string>({ tabs, chosen: given, onChoose }: { tabs: [Tab, Tab]; chosen?: Tab; onChoose: (tab: Tab) => void }) {
  const chosen = given ?? tabs[0];
  return (
    <View role="tablist" style={styles.tabs}>
      {tabs.map(tab => (
        <EntryPress
          key={tab}
          role="tab"
          aria-selected={tab === chosen}
          onPress={() => onChoose(tab)}
          style={[styles.tab, tab === chosen && styles.chosenTab]}
        >
          <VeloraText style={[styles.text, styles.centred, tab === chosen && { color: COLOR.WHITE }]}>{tab}</VeloraText>
        </EntryPress>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    minHeight: TOUCH_SIZE,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: COLOR.SILVER_APPROX,
    borderRadius: 22,
  },
  chosenChip: { borderColor: COLOR.PRIMARY, backgroundColor: COLOR.VERYLIGHTPINK },
  used: { opacity: 0.4 },
  text: { ...LOOK.label, flexShrink: 1, fontSize: FONT_SIZE.f13 },
  centred: { textAlign: 'center' },
  tabs: { flexDirection: 'row', borderRadius: 8, backgroundColor: COLOR.SOFT_NEUTRAL_GREY },
  tab: { flex: 1, minHeight: TOUCH_SIZE, justifyContent: 'center', padding: 6, borderRadius: 8 },
  chosenTab: { backgroundColor: COLOR.PRIMARY },
});
