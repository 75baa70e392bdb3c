import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { onAppEvent } from '../core/events';
import { useI18n } from '../core/i18n';
import { uncoverFromMessage, type ScreenProps } from '../core/navigation';
import type { RootState } from '../core/store/appStore';
import { logEvent } from '../platform/analytics';
import { onBackButton } from '../platform/backButton';
import { today } from '../storage/day/days';
import { fullSync } from '../storage/sync/fullSync';
import { Header } from '../ui/headers';
import { useIsOnline } from '../ui/hooks';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { CustomText, VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';
import { Activities } from './activities/Activities';
import { Attendance } from './attendance/Attendance';
import { CentreStatus } from './centre/CentreStatus';
import { isSunday } from './dayState';
import { signOutForeignSession } from './foreignSession';
import { Learning } from './learning/Learning';
import { LOADS } from './loads';
import { Rations } from './rations/Rations';
import type { LoadRequest, SectionProps } from './section';
import { useAnswered, useLoading } from './useLoading';

/** The centre's day, step by step. Each section shows and saves its own part. */
export function DailyTracking({ navigation }: ScreenProps<'DailyTracking'>) {
  const { t } = useI18n();
  const isConnected = useIsOnline();
  const status = useSelector((state: RootState) => state.user.isAWCOpenState);
  const day = useSelector((state: RootState) => state.onappload.currentDate) ?? today();
  const [load, setLoad] = useState<LoadRequest>();
  const [expanded, setExpanded] = useState('attendance');
  const isSettled = useAnswered(load, LOADS.status);
  const loading = {
    attendance: useLoading(load, LOADS.attendance),
    rations: useLoading(load, LOADS.rations),
    activities: useLoading(load, LOADS.activities),
    learning: useLoading(load, LOADS.learning),
  };

  useEffect(() => {
    void signOutForeignSession();
    logEvent('add_DailyActivity_beneficiary');
    const stops = [
      onAppEvent('dailyTrackingLoadingEvent', payload => {
        if (payload !== 'refreshAll') return;
        void fullSync();
        setLoad(last => last && { ...last, forced: true });
      }),
      // The day comes first: only its own controls lead away from here. A message's screen gives way to it.
      onBackButton(() => uncoverFromMessage() || true),
    ];
    return () => stops.forEach(stop => stop());
  }, [navigation]);

  useFocusEffect(useCallback(() => setExpanded('attendance'), []));
  useFocusEffect(useCallback(() => setLoad({ day, isConnected, forced: false }), [day, isConnected]));

  const section = (name: keyof typeof loading): SectionProps => ({
    day,
    isLoading: loading[name],
    isExpanded: expanded === name,
    onPress: () => setExpanded(open => (open === name ? '' : name)),
  });

  return (
    <Screen backgroundColor={COLOR.WILD_SAND} clearFoot={false}>
      <Header title="AWC Daily Zovorad" syncIcon refreshDAList={status !== 'NOTSET'} />
      <ScrollView contentContainerStyle={styles.page}>
        {isSunday() && (
          <View role="alert" style={styles.banner}>
            <VeloraText style={styles.bannerTitle}>Restricted!</VeloraText>
            <CustomText style={styles.bannerText}>{`${t('AWC cannot be opened on sunday')}.`}</CustomText>
          </View>
        )}
        <CentreStatus day={day} status={status} isSettled={isSettled} load={load} />
        {status === '1' && !isSunday() && (
          <>
            <Attendance {...section('attendance')} />
            <Rations {...section('rations')} />
            <Activities {...section('activities')} />
            {isConnected && <Learning {...section('learning')} />}
          </>
        )}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  banner: { margin: 16, marginBottom: 0, padding: 16, borderRadius: 12, backgroundColor: COLOR.QUATERNARY },
  bannerTitle: { fontFamily: FONT_FAMILY.MONTSERRATBOLD, fontSize: FONT_SIZE.f14, color: COLOR.UNVERIFIED },
  bannerText: LOOK.text,
});
