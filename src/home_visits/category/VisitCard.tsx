import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Icon, type IconName } from '../../ui/Icon';
import { VeloraItemBeneficiaryList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { isMother } from '../visits';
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
    <VeloraItemBeneficiaryList
      onItemClick={onPress}
      leftComponent={
        <View style={styles.content}>
          <View style={styles.disc}>
            <CategoryIcon type={type} size={30} color={COLOR.ROMAN_APPROX} />
          </View>
          <View style={styles.texts}>
            <VeloraText style={LOOK.label}>{beneficiary?.name}</VeloraText>
            {!isMother(beneficiary_type) && (
              <CustomText style={LOOK.note}>{`${t('Mother Name')}: ${beneficiary?.mother_name ?? ''}`}</CustomText>
            )}
            <CustomText style={LOOK.note}>
              {`${t(card.visit_actual_date ? 'Visited On' : 'Due Date')}: ${day ? dayjs(day).format(DATE_FORMATS.DD_MM_YYYY) : ''}`}
            </CustomText>
          </View>
        </View>
      }
      rightComponent={<Icon {...MARKS[card.mark]} size={28} />}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  disc: { ...LOOK.disc(44), backgroundColor: COLOR.VERYLIGHTPINK },
  texts: { flex: 1 },
});
