import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import { Icon } from '../ui/Icon';
import { LoaderData } from '../ui/loaders';
import { LOOK } from '../ui/look';
import { ProgressRing, type ProgressProps } from '../ui/ProgressRing';
import { VeloraText } from '../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../ui/tokens';

interface Props {
  title: string;
  isExpanded?: boolean;
  /** Its data is being loaded again: a spinner, and presses wait. */
  isLoading?: boolean;
  isDisabled?: boolean;
  /** False for a card with nothing to open. */
  hasArrow?: boolean;
  onPress?: () => void;
  /** Shown in the bar as a ring. */
  progress?: Pick<ProgressProps, 'count' | 'total' | 'percentage'>;
  /** Always in view. */
  summary?: ReactNode;
  /** In view while the card stands open. */
  children?: ReactNode;
}

/** One step of the centre's day. */
export function StepCard({ title, isExpanded = false, isLoading = false, isDisabled, hasArrow = true, onPress, ...content }: Props) {
  const { t } = useI18n();
  const { progress, summary, children } = content;
  return (
    <View style={[styles.card, isDisabled && styles.disabled]}>
      <Pressable
        role="button"
        aria-label={t(title)}
        aria-valuetext={progress && `${progress.count}/${progress.total}`}
        aria-expanded={children ? isExpanded : undefined}
        aria-busy={isLoading}
        disabled={isLoading || isDisabled || !onPress}
        onPress={onPress}
        style={styles.bar}
      >
        <VeloraText style={[styles.title, isExpanded && styles.active]}>{title}</VeloraText>
        {progress && <ProgressRing {...progress} />}
        {isLoading ? <LoaderData /> : hasArrow && <Icon name={isExpanded ? 'chevron-up' : 'chevron-right'} color={COLOR.REGENT_GRAY} />}
      </Pressable>
      {summary && <View style={styles.body}>{summary}</View>}
      {isExpanded && children && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 12,
    ...LOOK.card,
  },
  disabled: { opacity: 0.6 },
  bar: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  title: { flex: 1, fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.BLACK },
  active: { color: COLOR.ROMAN_APPROX },
  body: { paddingHorizontal: 16, paddingBottom: 16 },
});
