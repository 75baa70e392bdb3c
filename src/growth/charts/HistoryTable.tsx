import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { EmptyList } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { getAge, lookOf, type GrowthHistoryRow, type Status } from './history';

const STATUSES: [Status, label: string][] = [
  ['stunted', 'Stunting -'],
  ['underweight', 'Underweight -'],
  ['wasted', 'Wasting -'],
];

/** A child's recent measurements, each with what the server made of it. */
export function HistoryTable({ rows, isLoading }: { rows?: GrowthHistoryRow[]; isLoading: boolean }) {
  const { t } = useI18n();
  return (
    <View role="table" style={styles.table}>
      <VeloraText role="heading" style={LOOK.heading}>
        3 Months History
      </VeloraText>
      <View role="row" style={[styles.row, styles.head]}>
        <Pair upper={`${t('Date')}*`} lower={t('Age')} />
        <Pair upper={t('Height (Cm)')} lower={t('Weight (Kg)')} />
        <VeloraText style={[styles.statuses, styles.upper]}>Health Status</VeloraText>
      </View>
      {rows?.map((row, place) => (
        <View key={place} role="row" style={styles.row}>
          <Pair upper={shownDay(row.data_entered_date)} lower={getAge(row.dob, row.data_entered_date)} />
          <Pair upper={row.height} lower={row.weight} />
          <View style={styles.statuses}>
            {STATUSES.map(([status, label]) => {
              const { text, color } = lookOf(status, row[status]);
              return (
                <CustomText key={status} style={LOOK.note}>
                  {t(label)} <CustomText style={[styles.upper, styles.word, { color }]}>{t(text)}</CustomText>
                </CustomText>
              );
            })}
          </View>
        </View>
      ))}
      {isLoading ? <LoaderData /> : rows?.length === 0 && <EmptyList text="Data not available" fills />}
      <CustomText style={LOOK.note}>*{t('Measurement Date')}</CustomText>
    </View>
  );
}

const Pair = ({ upper, lower }: Record<'upper' | 'lower', GrowthHistoryRow['height']>) => (
  <View style={styles.pair}>
    <CustomText style={styles.upper}>{upper}</CustomText>
    <CustomText style={LOOK.note}>{lower}</CustomText>
  </View>
);

const styles = StyleSheet.create({
  table: { gap: 8 },
  row: { ...LOOK.row, gap: 4, paddingHorizontal: 6, paddingBottom: 8 },
  head: { paddingTop: 8, borderBottomWidth: 0, borderRadius: 8, backgroundColor: COLOR.VERYLIGHTPINK },
  pair: { width: 84 },
  statuses: { flex: 1 },
  upper: { ...LOOK.label, fontSize: FONT_SIZE.f12 },
  word: { textTransform: 'capitalize' },
});
