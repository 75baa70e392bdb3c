import type { ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useSender } from '../../core/navigation';
import { appStore } from '../../core/store/appStore';
import { showToast } from '../../core/toast';
import { VHSNDDatePicker } from '../../ui/dates';
import { useEntriesRest } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { thisMonthUntil } from '../shared/days';
import { CBEVHSNDButton, EventScreen } from '../shared/pieces';
import { hasActivities, hasParticipants } from './entry';
import { setActualdate, useVhsnd } from './slice';

const STEPS = [
  { name: 'Participants', icon: 'account-group', button: 'Next', isComplete: hasParticipants },
  { name: 'VHSND Activities', icon: 'clipboard-pulse-outline', button: 'Proceed', isComplete: hasActivities },
] as const;

export const TITLE = 'VHSND Details';

interface Props {
  step: 0 | 1;
  /** The button was pressed, and the step lacks nothing. */
  onComplete: () => void;
  children: ReactNode;
}

/** What the two steps of an entry share. */
export function Step({ step, onComplete, children }: Props) {
  const { t } = useI18n();
  const today = useToday();
  useSender();
  const isSent = useEntriesRest();
  const actualDate = useVhsnd(entry => entry.actualDate);
  const isComplete = useVhsnd(STEPS[step].isComplete);

  const press = () => {
    Keyboard.dismiss();
    if (isComplete) onComplete();
    else showToast({ type: 'error', title: t('Error'), text: 'Please fill the fields.' });
  };

  return (
    <EventScreen title={TITLE}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <View style={styles.entries}>
          <View>
            <VHSNDDatePicker
              vhsnd
              {...thisMonthUntil(today)}
              date={actualDate}
              changeDate={day => appStore.dispatch(setActualdate(day))}
              customStyle={styles.date}
            />
            <VeloraText style={styles.caption}>ACTUAL DATE</VeloraText>
          </View>
          <Indicator step={step} />
          {children}
        </View>
        {isSent ? <Spinner /> : <CBEVHSNDButton text={STEPS[step].button} onPress={press} customStyle={styles.button} />}
      </ScrollView>
    </EventScreen>
  );
}

const Indicator = ({ step }: Pick<Props, 'step'>) => (
  <View style={styles.steps}>
    <View style={[styles.link, step > 0 && styles.reached]} />
    {STEPS.map(({ name, icon }, place) => (
      <View key={name} style={styles.step}>
        <View style={[styles.disc, place <= step && styles.reached]}>
          <Icon name={place < step ? 'check' : icon} size={20} color={place <= step ? COLOR.WHITE : COLOR.STEEL_GREY} />
        </View>
        <VeloraText style={[styles.name, place === step && styles.active]}>{name}</VeloraText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16, paddingBottom: 30 },
  entries: { gap: 12 },
  date: { paddingVertical: 12, backgroundColor: COLOR.WHITE },
  caption: {
    ...LOOK.note,
    position: 'absolute',
    top: -8,
    start: 8,
    paddingHorizontal: 4,
    borderRadius: 4,
    backgroundColor: COLOR.WHITE,
    fontSize: FONT_SIZE.f10,
  },
  steps: { flexDirection: 'row' },
  link: { position: 'absolute', top: 18, start: '25%', end: '25%', height: 2, backgroundColor: COLOR.LIGHT_GREY },
  step: { flex: 1, alignItems: 'center', gap: 4 },
  disc: { ...LOOK.disc(38), backgroundColor: COLOR.MERCURY_SOLID },
  reached: { backgroundColor: COLOR.LIGHT_BLUE },
  name: { ...LOOK.note, textAlign: 'center' },
  active: { fontFamily: LOOK.label.fontFamily, color: COLOR.BLACK2 },
  button: { marginTop: 12 },
});
