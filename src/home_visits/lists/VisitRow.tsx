import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { RowAction } from '../../ui/buttons';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { VeloraItemBeneficiaryList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { isMother, type HomeVisitListRow } from '../visits';

export interface DateLine {
  label: string;
  field: 'visit_end_date' | 'actual_visit_date';
}

interface Props {
  visit: HomeVisitListRow;
  lastLine: DateLine;
  onVisit?: () => void;
}

function dayText(date?: string | null): string {
  const day = dayjs(date || null);
  return day.isValid() ? day.locale('en').format('DD MMM YYYY') : '';
}

const Line = ({ label, value }: { label: string; value?: string | null }) => (
  <View style={styles.line}>
    <VeloraText style={styles.label}>{label}</VeloraText>
    <CustomText numberOfLines={1} style={styles.value}>
      {value}
    </CustomText>
  </View>
);

export function VisitRow({ visit, lastLine, onVisit }: Props) {
  const { t } = useI18n();
  return (
    <VeloraItemBeneficiaryList
      leftComponent={
        <View style={styles.content}>
          <View style={styles.disc}>
            <CategoryIcon type={visit.beneficiary_type} size={30} color={COLOR.ROMAN_APPROX} />
          </View>
          <View style={styles.texts}>
            <CustomText style={styles.name}>{visit.beneficiary_name}</CustomText>
            {isMother(visit.beneficiary_type) ? (
              <Line label="Husband Name" value={visit.husband_name} />
            ) : (
              <Line label="Mother Name" value={visit.mother_name} />
            )}
            <Line label="Start Date" value={dayText(visit.visit_start_date)} />
            <Line label={lastLine.label} value={dayText(visit[lastLine.field])} />
          </View>
        </View>
      }
      rightComponent={
        onVisit && (
          <RowAction icon="home-import-outline" text="visit" aria-label={`${t('visit')} ${visit.beneficiary_name ?? ''}`} onPress={onVisit} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  disc: { ...LOOK.disc(44), backgroundColor: COLOR.VERYLIGHTPINK },
  texts: { flex: 1 },
  name: { ...LOOK.label, textTransform: 'capitalize' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // On a narrow phone the label gives way, so that a date stays whole.
  label: { ...LOOK.note, flexBasis: 100, flexShrink: 1 },
  value: { ...LOOK.note, flexBasis: 80, flexGrow: 1, flexShrink: 0, minWidth: 0, color: COLOR.BLACK2 },
});
