import type { Dayjs } from 'dayjs';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { ArrowLink, IconButton } from '../../ui/buttons';
import { Ring } from '../../ui/charts';
import { inLanguage } from '../../ui/dates';
import { Icon, type IconName } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { GREEN, NAVY, ORANGE, TYPE } from './look';
import { calculatePercentage, outOf, type Figure } from './texts';

interface CardProps {
  title?: string;
  /** At the end of the title's line. */
  beside?: ReactNode;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export const Card = ({ title, beside, style, children }: CardProps) => (
  <View style={[styles.card, style]}>
    {title !== undefined && (
      <Line>
        <VeloraText role="heading" style={[TYPE.title, styles.grow]}>
          {title}
        </VeloraText>
        {beside !== undefined && <View style={styles.beside}>{beside}</View>}
      </Line>
    )}
    {children}
  </View>
);

export const Line = ({ children }: { children: ReactNode }) => <View style={styles.line}>{children}</View>;

/** Takes the room of a line that the others leave. */
export const Grow = ({ children }: { children?: ReactNode }) => <View style={[styles.grow, styles.stack]}>{children}</View>;

export const Divider = () => <View style={LOOK.row} />;

export const LabelledFigure = ({ label, value, color = NAVY }: { label: string; value: Figure; color?: string }) => (
  <Grow>
    <VeloraText style={TYPE.text}>{label}</VeloraText>
    <CustomText style={[TYPE.figure, { color }]}>{value ?? ' '}</CustomText>
  </Grow>
);

/** Figures side by side. They stay level where one's label takes two lines. */
export const Figures = ({ children }: { children: ReactNode }) => <View style={styles.figures}>{children}</View>;

interface DoneOfAllProps {
  all: { label: string; value: Figure };
  done: { label: string; value: Figure };
}

/** A full orange ring around a green one that shows the share, with both figures beside it. */
export const DoneOfAll = ({ all, done }: DoneOfAllProps) => (
  <Line>
    <Ring size={90} thickness={6} share={100} color={ORANGE}>
      <Ring size={74} thickness={6} share={calculatePercentage(done.value, all.value)} color={GREEN}>
        <CustomText style={TYPE.title}>{outOf(done.value, all.value)}</CustomText>
      </Ring>
    </Ring>
    <Grow>
      <Figures>
        <LabelledFigure {...all} color={ORANGE} />
        <LabelledFigure {...done} color={GREEN} />
      </Figures>
    </Grow>
  </Line>
);

const IconLine = ({ icon, text }: { icon: IconName; text: Figure }) => (
  <View style={styles.iconLine}>
    <Icon name={icon} size={16} color={ORANGE} />
    <CustomText style={[TYPE.text, styles.grow]}>{text}</CustomText>
  </View>
);

export const NameAndMobile = ({ name, mobile }: { name: string; mobile: Figure }) => (
  <Grow>
    <IconLine icon="account" text={name} />
    <IconLine icon="phone" text={mobile} />
  </Grow>
);

export const DateBox = ({ above, day, below }: { above?: string; day: string | number; below?: string }) => (
  <View style={styles.dateBox}>
    {above !== undefined && <VeloraText style={TYPE.note}>{above}</VeloraText>}
    <CustomText style={[TYPE.figure, { color: ORANGE }]}>{day}</CustomText>
    {below !== undefined && <VeloraText style={TYPE.note}>{below}</VeloraText>}
  </View>
);

/** A word with a chevron that leads on. */
export const Onward = ({ text, onPress }: { text: string; onPress?: () => void }) => (
  <ArrowLink text={text} onPress={onPress} color={ORANGE} textStyle={TYPE.label} />
);

/** How many registrations without Aadhaar wait for the supervisor's decision. */
export function PendingRegistrations({ count, onOpen }: { count: Figure; onOpen: () => void }) {
  const title = 'Pending Beneficiary Registrations';
  return (
    <Card style={styles.pending}>
      <Line>
        <Icon name="account-clock" size={28} color={ORANGE} />
        <VeloraText style={[TYPE.label, styles.grow]}>{title}</VeloraText>
        <CustomText style={TYPE.figure}>{count}</CustomText>
        <IconButton icon="arrow-right" label={title} color={ORANGE} onPress={onOpen} />
      </Line>
    </Card>
  );
}

interface MonthTitleProps {
  month: Dayjs;
  onChange: (month: Dayjs) => void;
  /** The arrows stop at these months. */
  first?: Dayjs;
  last?: Dayjs;
}

export function MonthTitle({ month, onChange, first, last }: MonthTitleProps) {
  const { lang } = useI18n();
  const arrow = (icon: IconName, label: string, step: number, end?: Dayjs) => (
    <IconButton
      icon={icon}
      label={label}
      color={ORANGE}
      disabled={end && month.isSame(end, 'month')}
      onPress={() => onChange(month.startOf('month').add(step, 'month'))}
    />
  );
  return (
    <Line>
      {arrow('chevron-left', 'Previous Month', -1, first)}
      <CustomText style={styles.month}>{inLanguage(month, lang).format('MMMM YYYY')}</CustomText>
      {arrow('chevron-right', 'Next Month', 1, last)}
    </Line>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, gap: 12, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  stack: { justifyContent: 'space-between', gap: 4 },
  figures: { flexDirection: 'row', gap: 12 },
  // A control's room for the finger mustn't push the title down.
  beside: { marginVertical: -12 },
  iconLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dateBox: { minWidth: 54, alignItems: 'center', padding: 6, borderRadius: 8, backgroundColor: '#FFF3E9' },
  pending: { paddingVertical: 8, paddingEnd: 4, borderStartWidth: 4, borderStartColor: ORANGE },
  month: { ...TYPE.title, flex: 1, fontSize: FONT_SIZE.f20, color: COLOR.BLACK2, textAlign: 'center' },
});
