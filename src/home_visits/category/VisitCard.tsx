import { isMotherType } from '../../core/constants/beneficiaryLists';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { Icon, type IconName } from '../../ui/Icon';
import { PersonRow } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { Card } from './sections';

const MARKS: Record<Card['mark'], { name: IconName; color: string }> = {
  visited: { name: 'check-circle', color: COLOR.SUCCESS_GREEN },
  due: { name: 'home-import-outline', color: COLOR.LIGHT_BLUE },
  upcoming: { name: 'home-clock-outline', color: COLOR.REGENT_GRAY },
  blocked: { name: 'close-circle-outline', color: COLOR.ROMAN_APPROX },
};

export function VisitCard({ card, type, onPress }: { card: Card; type: string; onPress?: () => void }) {
  const { t } = useI18n();
  const { beneficiary, beneficiary_type } = card.row;
  const day = card.visit_actual_date || card.visit_due_date;
  return (
    <PersonRow type={type} name={beneficiary?.name} onItemClick={onPress} rightComponent={<Icon {...MARKS[card.mark]} size={28} />}>
      {!isMotherType(beneficiary_type) && (
        <CustomText style={LOOK.note}>{`${t('Mother Name')}: ${beneficiary?.mother_name ?? ''}`}</CustomText>
      )}
      <CustomText style={LOOK.note}>{`${t(card.visit_actual_date ? 'Visited On' : 'Due Date')}: ${shownDay(day)}`}</CustomText>
    </PersonRow>
  );
}
