import { isMotherType } from '../../core/constants/beneficiaryLists';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { RowAction } from '../../ui/buttons';
import { PersonRow } from '../../ui/lists';
import type { HomeVisitListRow } from '../visits';

export interface DateLine {
  label: string;
  field: 'visit_end_date' | 'actual_visit_date';
}

interface Props {
  visit: HomeVisitListRow;
  lastLine: DateLine;
  onVisit?: () => void;
}

export function VisitRow({ visit, lastLine, onVisit }: Props) {
  const { t } = useI18n();
  return (
    <PersonRow
      type={visit.beneficiary_type}
      name={visit.beneficiary_name}
      facts={[
        isMotherType(visit.beneficiary_type) ? ['Husband Name', visit.husband_name] : ['Mother Name', visit.mother_name],
        ['Start Date', shownDay(visit.visit_start_date, 'DD MMM YYYY')],
        [lastLine.label, shownDay(visit[lastLine.field], 'DD MMM YYYY')],
      ]}
      rightComponent={
        onVisit && (
          <RowAction
            icon="home-import-outline"
            text="visit"
            aria-label={`${t('visit')} ${visit.beneficiary_name ?? ''}`}
            onPress={onVisit}
          />
        )
      }
    />
  );
}
