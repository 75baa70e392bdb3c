import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { appStore, type RootState } from '../../core/store/appStore';
import { setVideoActivitySync } from '../../learning';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import type { SectionProps } from '../section';
import { StepCard } from '../StepCard';
import { CalendarModal } from './CalendarModal';
import { learningProgress } from './month';

/** The day's early-childhood learning, and how many days of the month had it. */
export function Learning({ day, isLoading }: SectionProps) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const { ecceActivityData, ecceMonthlyData } = useSelector((state: RootState) => state.ecce);
  const [isCalendarOpen, setCalendarOpen] = useState(false);

  const { isComplete, isBegun, daysThisMonth, startsAfresh } = learningProgress(ecceActivityData, ecceMonthlyData, day);
  useEffect(() => {
    if (startsAfresh) appStore.dispatch(setVideoActivitySync(0));
  }, [startsAfresh, day]);

  const learn = () => navigation.navigate('EccsLearningVoiceOver');
  return (
    <>
      <StepCard
        title="ECCE - Learning"
        isLoading={isLoading}
        onPress={learn}
        summary={
          <View style={styles.row}>
            <Pressable role="link" onPress={learn} style={styles.part}>
              <VeloraText style={[styles.status, isComplete && styles.complete]}>
                {isComplete ? 'Complete' : isBegun ? 'Continue' : 'Start'}
              </VeloraText>
            </Pressable>
            <Pressable role="button" onPress={() => setCalendarOpen(true)} style={styles.part}>
              <VeloraText style={styles.month}>{dayjs(day).format('MMMM')}</VeloraText>
              <CustomText style={styles.days}>{daysThisMonth === undefined ? ' ' : `${daysThisMonth} ${t('days completed')}`}</CustomText>
            </Pressable>
          </View>
        }
      />
      {isCalendarOpen && <CalendarModal day={day} onClose={() => setCalendarOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  part: { flex: 1, minHeight: 44, justifyContent: 'center' },
  status: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: '#527CDC' },
  complete: { color: '#2BCA3C' },
  month: LOOK.label,
  days: LOOK.note,
});
