import { Pressable, StyleSheet, View } from 'react-native';
import { ageIn, DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import type { ListRecord } from '../../storage/cache/lists';
import { FactCells, type Fact } from '../../ui/facts';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { expectedDelivery, pregnancyMonths } from '../pregnancy';

/** Leads from each of the two ends of a pregnancy to the other. */
export function OtherOutcome({ text, onPress }: { text: string; onPress: () => void }) {
  const { t } = useI18n();
  return (
    <Pressable role="link" onPress={onPress} style={styles.notice}>
      <Icon name="alert-circle-outline" size={20} color={COLOR.ROMAN_APPROX} />
      <CustomText style={styles.noticeText}>
        {`${t(text).trimEnd()} `}
        <CustomText style={styles.link}>{t('Click Here')}</CustomText>
      </CustomText>
    </Pressable>
  );
}

export function MotherCard({ mother, showsEdd = false }: { mother: ListRecord; showsEdd?: boolean }) {
  const { t } = useI18n();
  const today = useToday();
  const age = ageIn('year', { dob: mother.dob }, today);
  const cells: Fact[] = [
    ['Age', age === undefined ? '' : `${age} ${t('years')}`],
    ['Pregnancy Month', `${pregnancyMonths(mother, today)}`],
  ];
  if (showsEdd) cells.push(['EDD', expectedDelivery(mother)?.format(DATE_FORMATS.DD_MM_YYYY)]);
  return (
    <View style={styles.card}>
      <CustomText style={styles.name}>{mother.name ?? ''}</CustomText>
      <FactCells facts={cells} />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { minHeight: TOUCH_SIZE, flexDirection: 'row', gap: 8, padding: 10, borderRadius: 10, backgroundColor: COLOR.VERYLIGHTPINK },
  noticeText: { ...LOOK.note, flex: 1, color: COLOR.BLACK2 },
  link: { ...LOOK.note, color: COLOR.LIGHT_BLUE },
  card: { paddingTop: 12, borderRadius: 12, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  name: { ...LOOK.heading, textAlign: 'center' },
});
