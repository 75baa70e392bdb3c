import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { askForRationLists } from '../../storage/cache/lists';
import { announceDayChange } from '../../storage/day/checklist';
import { useOnShown } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { ProgressRing } from '../../ui/ProgressRing';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

/** How far the centre's day is. */
export function RenderAMH({ navigation }: Pick<ScreenProps, 'navigation'>) {
  const isOpen = useSelector((state: RootState) => state.user.isAWCOpenState);
  const summary = useSelector((state: RootState) => state.onappload.amhData);
  const activities = useSelector((state: RootState) => state.onappload.activityData);

  useEffect(() => void askForRationLists(), []);
  // The summary that the phone kept may be yesterday's.
  useOnShown(announceDayChange);

  const open = () => navigation.navigate('DailyActivity');
  const { totalData = 0, attendance, ms } = summary.isSet ? summary : {};
  const { activityCount = 0, activityTotal = 0 } = activities.isSet ? activities : {};
  const children = { isLoading: !summary.isSet, isEmpty: totalData === 0 };
  return (
    <FadeIn>
      <Row label="AWC Opened" onPress={open}>
        {isOpen === '1' && <Answer text="Yes" icon="check" color="#2BCA3C" />}
        {isOpen === '0' && <Answer text="No" icon="close" color={COLOR.ROMAN_APPROX} />}
      </Row>
      <Row label="Attendance Marked" onPress={open}>
        <ProgressRing {...children} count={attendance?.total ?? 0} total={totalData} percentage={attendance?.percentage ?? 0} />
      </Row>
      <Row label="Morning Snacks Given" onPress={open}>
        <ProgressRing {...children} count={ms?.total ?? 0} total={ms?.filteredMStotal ?? 0} percentage={ms?.filteredMSpercentage ?? 0} />
      </Row>
      <Row label="Activity Completed" onPress={open}>
        <ProgressRing
          isEmpty={activityCount === 0}
          count={activityCount}
          total={activityTotal}
          percentage={activityTotal > 0 ? (activityCount / activityTotal) * 100 : 0}
        />
      </Row>
    </FadeIn>
  );
}

interface RowProps {
  label: string;
  onPress: () => void;
  children: ReactNode;
}

const Row = ({ label, onPress, children }: RowProps) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
    <VeloraText style={styles.label}>{label}</VeloraText>
    {children}
  </Pressable>
);

const Answer = ({ text, icon, color }: { text: string; icon: IconName; color: string }) => (
  <View style={[styles.answer, { backgroundColor: color }]}>
    <Icon name={icon} size={16} color={COLOR.WHITE} />
    <VeloraText style={styles.answerText}>{text}</VeloraText>
  </View>
);

function FadeIn({ children }: { children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, delay: 100, duration: 300, useNativeDriver: true }).start();
  }, [opacity]);
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  row: {
    minHeight: 76,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: COLOR.SILVER_APPROX,
  },
  pressed: { opacity: 0.6 },
  label: { flex: 1, ...LOOK.label },
  answer: {
    minWidth: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
  },
  answerText: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f13, color: COLOR.WHITE },
});
