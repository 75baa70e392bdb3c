import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { ageIn } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { BottomButton } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { EmptyList, RowList, VeloraListItem } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { getMigrationInList, type MigratedBeneficiaryRow } from '../people';

const shortAge = (months?: number) => (months === undefined ? '' : months < 60 ? `${months}M` : `${Math.floor(months / 12)}Y`);

export function MigrateProfileListNew({ navigation }: ScreenProps<'MigrateProfileListNew'>) {
  const { data = [], isBusy } = useLoad(() => getMigrationInList('to_awc_id'));
  useBackButton();
  return (
    <Screen>
      <Header title="Migrated Profiles" hasBackButton />
      <RowList rows={data} isBusy={isBusy} row={row => <Row row={row} />} empty={<EmptyList text="Record not found!" />} />
      <BottomButton holdsNothing text="MIGRATE BENEFICIARY" onPress={() => navigation.navigate('SearchBeneficiary')} />
    </Screen>
  );
}

function Row({ row }: { row: MigratedBeneficiaryRow }) {
  const { t } = useI18n();
  const today = useToday();
  return (
    <VeloraListItem
      leftIcon={<Image source={appImages.MIG_IN_PROCESS} contentFit="contain" style={styles.icon} />}
      leftComponent={
        <View>
          <CustomText style={LOOK.label}>{row.b_name}</CustomText>
          <CustomText style={LOOK.note}>{`${t('Age')}: ${shortAge(ageIn('month', row, today))}`}</CustomText>
          <CustomText style={LOOK.note}>{`${t('Gender')}: ${row.gender ?? ''}`}</CustomText>
        </View>
      }
      rightComponent={<VeloraText style={styles.badge}>Migrated</VeloraText>}
    />
  );
}

const styles = StyleSheet.create({
  icon: { width: 28, height: 28 },
  badge: { ...LOOK.note, paddingHorizontal: 8, borderRadius: 10, color: COLOR.GREEN_2, backgroundColor: COLOR.PALE_GREEN },
});
