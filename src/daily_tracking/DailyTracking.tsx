import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { onAppEvent } from '../core/events';
import { useI18n } from '../core/i18n';
import type { ScreenProps } from '../core/navigation';
import type { RootState } from '../core/store/appStore';
import { useContextState } from '../core/store/contextStore';
import { logEvent } from '../platform/analytics';
import { onBackButton } from '../platform/backButton';
import { today } from '../storage/day/days';
import { syncAllApis } from '../storage/sync/fullSync';
import { Header } from '../ui/headers';
import { LOOK } from '../ui/look';
import { Screen } from '../ui/Screen';
import { CustomText, VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';
import { Activities } from './activities/Activities';
import { Attendance } from './attendance/Attendance';
import { CentreStatus } from './centre/CentreStatus';
import { isSunday, settleDayState } from './dayState';
import { Learning } from './learning/Learning';
import { Rations } from './rations/Rations';
import type { LoadRequest, SectionProps } from './section';
import { signOutForeignSession } from './foreignSession';

/** The centre's day, step by step. Each section loads, shows and saves its own part. */
export function DailyTracking({ navigation }: ScreenProps<'DailyTracking'>) {
  const { t } = useI18n();
  const isConnected = useContextState(state => state.isConnected);
  const status = useSelector((state: RootState) => state.user.isAWCOpenState);
  const day = useSelector((state: RootState) => state.onappload.currentDate) ?? today();
  const [load, setLoad] = useState<LoadRequest>({ run: 0, forced: false });
  const [expanded, setExpanded] = useState('attendance');

  useEffect(() => {
    void signOutForeignSession();
    logEvent('add_DailyActivity_beneficiary');
    const stops = [
      onAppEvent('triggerInitOnloadOndateChangeEvent', () => navigation.navigate('Home')),
      onAppEvent('dailyTrackingLoadingEvent', payload => {
        if (payload !== 'refreshAll') return;
        void syncAllApis();
        void settleDayState('now');
        setLoad(({ run }) => ({ run: run + 1, forced: true }));
      }),
      // The day comes first: only its own controls lead away from here.
      onBackButton(() => true),
    ];
    return () => stops.forEach(stop => stop());
  }, [navigation]);

  useFocusEffect(
    useCallback(() => {
      setExpanded('attendance');
      setLoad(({ run }) => ({ run: run + 1, forced: false }));
      void settleDayState('ifUnknown');
    }, []),
  );

  const section = (name: string): SectionProps => ({
    day,
    isConnected,
    load,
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
        <CentreStatus day={day} status={status} isConnected={isConnected} run={load.run} />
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
