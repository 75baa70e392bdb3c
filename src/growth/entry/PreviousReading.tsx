import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { LoaderData } from '../../ui/loaders';
import { UNKNOWN } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { dateOf, type LatestGrowthReading } from './rules';

export function PreviousReading({ reading, isLoading }: { reading?: LatestGrowthReading; isLoading: boolean }) {
  const { t } = useI18n();
  const line = (label: string, unit: string, value: LatestGrowthReading['height']) => (
    <View style={styles.line}>
      <CustomText style={LOOK.text}>{`${t(label)} ${unit}`}</CustomText>
      {isLoading ? <LoaderData /> : <VeloraText style={LOOK.label}>{value || (reading ? 'Not Available' : UNKNOWN)}</VeloraText>}
    </View>
  );
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <VeloraText style={LOOK.heading}>Previous Reading</VeloraText>
        {!!reading?.weight && <CustomText style={LOOK.note}>{shownDay(dateOf(reading), 'D MMMM YYYY')}</CustomText>}
      </View>
      {line('Height', '(cm)', reading?.height)}
      {line('Weight', '(kg)', reading?.weight)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, gap: 8, padding: 16 },
  line: { minHeight: 22, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
});
