import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { fillPlaces } from '../../core/text/labels';
import { IconButton } from '../../ui/buttons';
import { AppBar } from '../../ui/frames';
import { AtWork, useSubmit } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import type { EcceActivity } from '../ecceSlice';

export const LEARNING_LOOK = StyleSheet.create({
  page: { gap: 14, padding: 16 },
  card: { ...LOOK.card, gap: 12, padding: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
});

interface FrameProps {
  title?: string;
  /** The back arrow's work, if it is more than going back. */
  onBack?: () => void;
  children: ReactNode;
}

export const LearningScreen = ({ title = "ECCE - Today's Learning", onBack, children }: FrameProps) => (
  <Screen backgroundColor={COLOR.VERY_LIGHT_BLUE} barColor={COLOR.WHITE} barStyle="dark">
    <AppBar title={title} onBackArrowPress={onBack} />
    {children}
  </Screen>
);

export const DateChip = ({ date, weekday }: { date: string; weekday: string }) => (
  <View style={styles.strip}>
    <View style={styles.chip}>
      <CustomText style={LOOK.label}>{date}</CustomText>
      <View style={styles.rule} />
      <VeloraText style={LOOK.label}>{weekday}</VeloraText>
    </View>
  </View>
);

export function TodayChip() {
  const today = useToday().locale('en');
  return <DateChip date={today.format('DD/MM/YYYY')} weekday={today.format('dddd')} />;
}

type OfActivity = { activity: EcceActivity };

/** The developmental domain over the curriculum block; `children` stand at its end. */
export const DomainBand = ({ activity, children }: OfActivity & { children?: ReactNode }) => (
  <View style={[LEARNING_LOOK.line, styles.band]}>
    <View style={LEARNING_LOOK.grow}>
      <VeloraText style={LOOK.label}>{activity.act_dev_domain}</VeloraText>
      <VeloraText style={LOOK.note}>{activity.act_morvanta}</VeloraText>
    </View>
    {children}
  </View>
);

export function ActivityHeading({ activity }: OfActivity) {
  const { t } = useI18n();
  return (
    <CustomText role="heading" style={LOOK.heading}>
      {activity.act_no} - {t(activity.act_name)}
    </CustomText>
  );
}

export const Marker = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.marker}>
    <Icon name={icon} size={18} color={COLOR.ROMAN_APPROX} />
    <CustomText style={LOOK.note}>{text}</CustomText>
  </View>
);

export const Duration = ({ activity }: OfActivity) => (
  <Marker icon="timer-outline" text={fillPlaces(useI18n().t('{0} mins'), String(activity.act_duration ?? 0))} />
);

interface GuideProps {
  /** They name the guide, one below the other. */
  lines: string[];
  onView: () => Promise<void>;
}

/** The guide may have to be fetched first, which takes its time. The row itself says so: the sign at the foot would cover "Next". */
export const GuideRow = (props: GuideProps) => (
  <AtWork>
    <Guide {...props} />
  </AtWork>
);

function Guide({ lines, onView }: GuideProps) {
  const { submit, isSending } = useSubmit(onView, { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });
  return (
    <View style={LEARNING_LOOK.line}>
      <Icon name="file-pdf-box" size={36} color={COLOR.ROMAN_APPROX} />
      <View style={LEARNING_LOOK.grow}>
        {lines.map(line => (
          <VeloraText key={line} style={LOOK.label}>
            {line}
          </VeloraText>
        ))}
      </View>
      {isSending ? (
        <Spinner size="small" style={styles.opening} />
      ) : (
        <IconButton icon="eye-outline" label="View" color={COLOR.PRIMARY} onPress={() => submit()} style={styles.view} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { alignItems: 'center', paddingBottom: 12, backgroundColor: COLOR.WHITE },
  chip: {
    ...LEARNING_LOOK.line,
    minHeight: 32,
    gap: 10,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: COLOR.SOFT_LAVENDER_BLUE,
  },
  rule: { width: 1, height: 16, backgroundColor: COLOR.REGENT_GRAY },
  band: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 8, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  marker: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  view: { backgroundColor: COLOR.VERYLIGHTPINK },
  opening: { width: TOUCH_SIZE, height: TOUCH_SIZE },
});
