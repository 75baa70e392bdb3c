import { Pressable, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { VeloraButton } from '../../ui/buttons';
import { FactLine } from '../../ui/facts';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { Issue } from './issueList';

interface Props {
  issue: Issue;
  isExpanded: boolean;
  onToggle: () => void;
  /** One at a time is resolved. */
  isSending: boolean;
  /** Only an open issue has it. */
  onResolve?: () => void;
}

export function IssueCard({ issue, isExpanded, isSending, onToggle, onResolve }: Props) {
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
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} color={COLOR.PRIMARY} />
      </Pressable>
      {isExpanded && (
        <View style={styles.details}>
          <FactLine label="Email Address" value={issue.email?.toLowerCase()} labelStyle={styles.capitals} />
          <FactLine label="Mobile" value={issue.mobile} labelStyle={styles.capitals} />
          <FactLine label="Submission Date" value={shownDay(issue.created?.slice(0, 10))} labelStyle={styles.capitals} />
          {onResolve && <VeloraButton text="Mark As Resolved" isDisable={isSending} onPress={onResolve} customStyle={styles.button} />}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.row, flexDirection: 'column', alignItems: 'stretch', marginHorizontal: 16, paddingVertical: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  capitals: { ...LOOK.note, textTransform: 'uppercase' },
  details: { gap: 6, marginTop: 10, padding: 12, borderRadius: 10, backgroundColor: COLOR.WILD_SAND },
  button: { marginHorizontal: 0, marginTop: 6 },
});
