import { Pressable, StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { STATUS_COLOR } from '../parts';
import type { VaccinationDueItem } from './schedule';

/** One vaccine of a schedule. What has been given can't be pressed. */
export function VaccineRow({ vaccine, isOpen, onPress }: { vaccine: VaccinationDueItem; isOpen: boolean; onPress: () => void }) {
  const { t } = useI18n();
  return (
    <Pressable role="button" aria-expanded={isOpen} disabled={!!vaccine.givenDate} onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        <VeloraText style={LOOK.label}>{vaccine.vaccineName}</VeloraText>
        {vaccine.status !== 'Upcoming' && <CustomText style={LOOK.note}>{`${t('Due')}: ${shownDay(vaccine.dueDate)}`}</CustomText>}
      </View>
      <Status {...vaccine} />
    </Pressable>
  );
}

function Status({ status = '', givenDate }: VaccinationDueItem) {
  const { t } = useI18n();
  if (status === 'Upcoming') return <VeloraText style={[styles.status, styles.upcoming]}>{status}</VeloraText>;
  if (status === 'Given' && givenDate) {
    return (
      <CustomText style={styles.status}>
        <CustomText style={{ color: STATUS_COLOR.good }}>{t(status)}</CustomText>: {shownDay(givenDate)}
      </CustomText>
    );
  }
  const isOverdue = status === 'Overdue';
  const color = isOverdue ? STATUS_COLOR.severe : STATUS_COLOR.due;
  return (
    <>
      <VeloraText style={[styles.status, { color }]}>{status}</VeloraText>
      <View style={styles.mark}>
        {(isOverdue || !givenDate) && <Icon name={isOverdue ? 'calendar-alert' : 'calendar-edit'} size={20} color={color} />}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  texts: { flex: 1 },
  status: { ...LOOK.label, fontSize: FONT_SIZE.f13 },
  upcoming: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: 12, color: STATUS_COLOR.upcoming, backgroundColor: '#FFF8E8' },
  mark: { ...LOOK.disc(36), backgroundColor: COLOR.WILD_SAND },
});
