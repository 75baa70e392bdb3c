import { useFocusEffect, useRoute } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useCallback, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { emitAppEvent } from '../../core/events';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import type { RootState } from '../../core/store/appStore';
import { debounce } from '../../core/timing';
import { systemAlert } from '../../platform/alert';
import { leaveBreadcrumb } from '../../platform/crashReports';
import { useIsOnline } from '../hooks';
import { Icon, type IconName } from '../Icon';
import { LowSpaceWarning } from '../messages';
import { CustomText, VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../tokens';

interface HeaderProps {
  title?: string;
  hasBackButton?: boolean;
  /** Runs in place of going back. */
  backHandler?: () => void;
  /** Light ground with a coloured title. */
  isLight?: boolean;
  /** The pale bar of the activity screens. */
  isActivity?: boolean;
  /** No ground of its own: it lies on the screen's coloured head. */
  isBeneficiaryProfile?: boolean;
  /** Takes the place of the title. */
  customTitle?: ReactNode;
  /** How many records wait to be sent. */
  showsWaiting?: boolean;
  /** The daily tracker's way to the records that wait. */
  syncIcon?: boolean;
  showRefresh?: boolean;
  theRefreshAction?: () => void;
  isLodingActive?: boolean;
  /** The daily tracker's button that loads everything anew. */
  refreshDAList?: boolean;
  /** One more button at the end, for work that needs the network. */
  extraEvent?: () => void;
  extraEventIcon?: IconName;
  extraEventLabel?: string;
}

const LOOKS = {
  coloured: { ground: COLOR.ROMAN_APPROX, ink: COLOR.WHITE, back: 'arrow-left' },
  light: { ground: COLOR.VERYLIGHTPINK, ink: COLOR.ROMAN_APPROX, back: 'arrow-left' },
  activity: { ground: '#F8F9FE', ink: COLOR.BLACK, back: 'chevron-left' },
  transparent: { ground: 'transparent', ink: COLOR.WHITE, back: 'arrow-left' },
  form: { ground: '#F1F4FB', ink: COLOR.BLACK2, back: 'arrow-left' },
} as const;

const refreshAll = debounce(() => emitAppEvent('dailyTrackingLoadingEvent', 'refreshAll'), 1000);

/**
 * The title bar of nearly every screen. Each time its screen comes to the front it tells the app so: what waits is
 * then sent and counted, and the day is checked.
 */
export function Header(props: HeaderProps) {
  const look = props.isLight ? 'light' : props.isActivity ? 'activity' : 'coloured';
  return <Bar {...props} look={props.isBeneficiaryProfile ? 'transparent' : look} />;
}

/** The bar of the guided registration forms. */
export const HeaderNew = (props: HeaderProps) => <Bar {...props} look={props.isLight ? 'light' : 'form'} />;

function Bar({ look, title = '', ...props }: HeaderProps & { look: keyof typeof LOOKS }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const route = useRoute().name;
  const isOnline = useIsOnline();
  const waiting = useSelector((state: RootState) => state.user.totalUnsyncHeaderBadgeCount.total_count);
  const { ground, ink, back } = LOOKS[look];

  useFocusEffect(
    useCallback(() => {
      // Not the title: that may be a beneficiary's name.
      leaveBreadcrumb(`log sent from ${route} screen`);
      emitAppEvent('backGroundForeGroundEvent', '1');
    }, [route]),
  );

  const goBack = () => {
    if (props.backHandler) props.backHandler();
    else navigation.goBack();
  };
  const isTracker = route === 'DailyTracking' && props.syncIcon;
  const leadsToRecords = route === 'BeneficiaryHome' || isTracker;
  const refreshes = isOnline && (props.showRefresh || props.refreshDAList);
  const refreshing = props.isLodingActive ?? false;

  return (
    <View style={[styles.bar, { backgroundColor: ground }]}>
      <StatusBar style={ink === COLOR.WHITE ? 'light' : 'dark'} />
      {props.hasBackButton ? <BarButton icon={back} label="Back" color={ink} onPress={goBack} /> : <View style={styles.space} />}
      <View style={styles.middle}>
        {props.customTitle ?? (
          <VeloraText role="heading" numberOfLines={2} style={[styles.title, { color: ink }]}>
            {title}
          </VeloraText>
        )}
      </View>
      <LowSpaceWarning />
      {leadsToRecords && (
        <BarButton
          icon="cloud-sync-outline"
          label="Records to sync"
          color={ink}
          onPress={() => navigation.navigate('DataSync', { previousScreen: route })}
        />
      )}
      {(props.showsWaiting || isTracker) && waiting !== undefined && (
        <View pointerEvents="none" style={styles.badge}>
          <CustomText aria-label={`${t('Pending Records')}: ${waiting}`} style={styles.count}>
            {waiting}
          </CustomText>
        </View>
      )}
      {props.showRefresh && isOnline && (
        <BarButton icon="sync" label="Refresh" color={ink} disabled={refreshing} onPress={props.theRefreshAction} />
      )}
      {props.refreshDAList && isOnline && <BarButton icon="sync" label="Refresh" color={ink} disabled={refreshing} onPress={refreshAll} />}
      {props.extraEvent && (
        <BarButton
          icon={props.extraEventIcon ?? 'magnify'}
          label={props.extraEventLabel ?? 'Search'}
          color={ink}
          onPress={() => (isOnline ? props.extraEvent!() : systemAlert(NOT_OFFLINE))}
        />
      )}
      {/* Keeps the title in the middle. */}
      {!leadsToRecords && !refreshes && !props.extraEvent && <View style={styles.space} />}
    </View>
  );
}

interface BarButtonProps {
  icon: IconName;
  label: string;
  color: string;
  disabled?: boolean;
  onPress?: () => void;
}

function BarButton({ icon, label, color, disabled, onPress }: BarButtonProps) {
  const { t } = useI18n();
  return (
    <Pressable
      role="button"
      aria-label={t(label)}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.dim]}
    >
      <Icon name={icon} size={22} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 6 },
  button: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  dim: { opacity: 0.5 },
  space: { width: TOUCH_SIZE },
  middle: { flex: 1, paddingVertical: 6 },
  title: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f16, textAlign: 'center' },
  badge: {
    minWidth: 16,
    height: 16,
    marginStart: -18,
    marginTop: -18,
    paddingHorizontal: 3,
    borderRadius: 5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E31217',
  },
  count: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: 10, lineHeight: 14, color: COLOR.WHITE },
});
