import { Pressable, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { VeloraButton } from '../../ui/buttons';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { Issue } from './issueList';

interface Props {
  issue: Issue;
  isExpanded: boolean;
  onToggle: () => void;
  /** Only an open issue has it. */
  onResolve?: () => void;
}

export function IssueCard({ issue, isExpanded, onToggle, onResolve }: Props) {
  const { t } = useI18n();
  return (
    <View style={styles.card}>
      <Pressable role="button" aria-expanded={isExpanded} onPress={onToggle} style={styles.head}>
        <View style={styles.grow}>
          <VeloraText style={LOOK.label}>{issue.help_topic}</VeloraText>
          <CustomText style={styles.capitals}>
            {t('Name')}: {t(issue.name ?? '')}
          </CustomText>
          <CustomText style={styles.capitals}>
            {t('Ticket')} #: {issue.ticket_no}
          </CustomText>
        </View>
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} color={COLOR.ROMAN_APPROX} />
      </Pressable>
      {isExpanded && (
        <View style={styles.details}>
          <Detail label="Email Address" value={issue.email?.toLowerCase()} />
          <Detail label="Mobile" value={issue.mobile} />
          <Detail label="Submission Date" value={shownDay(issue.created?.slice(0, 10))} />
          {onResolve && <VeloraButton text="Mark As Resolved" onPress={onResolve} customStyle={styles.button} />}
        </View>
      )}
    </View>
  );
}

const Detail = ({ label, value }: { label: string; value?: string }) => (
  <View style={styles.detail}>
    <VeloraText style={styles.capitals}>{label}</VeloraText>
    <VeloraText style={[LOOK.text, styles.value]}>{value}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  card: { ...LOOK.row, flexDirection: 'column', alignItems: 'stretch', marginHorizontal: 16, paddingVertical: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  capitals: { ...LOOK.note, textTransform: 'uppercase' },
  details: { gap: 6, marginTop: 10, padding: 12, borderRadius: 10, backgroundColor: COLOR.WILD_SAND },
  detail: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  value: { flexShrink: 1 },
  button: { marginHorizontal: 0, marginTop: 6 },
});
