import { StyleSheet } from 'react-native';
import { shownDay } from '../../core/dates';
import { useBackButton, useNavigation } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { AppBar } from '../../ui/frames';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { MigratedList } from '../MigratedList';
import { arrivalLines, centreText, getMigrationInList, type MigratedBeneficiaryRow } from '../people';
import { ListNote, MigrantRow } from '../MigrantRow';

export function MigratedInBeneficiaries() {
  useBackButton();
  return (
    <Screen>
      <AppBar title="AWC Migration" />
      <MigratedIn />
    </Screen>
  );
}

/** The transfers into this centre, and the way to another one. */
export function MigratedIn() {
  const navigation = useNavigation();
  return (
    <>
      <ListNote label="Note :" text="List of beneficiaries who have been migrated from another center to this center" />
      <MigratedList load={() => getMigrationInList('awc_id')} placeholder="Search By Name" row={row => <Row row={row} />} />
      <VeloraButton text="AWC MIGRATION" onPress={() => navigation.navigate('SearchMigratedBeneficiaries')} customStyle={styles.button} />
    </>
  );
}

function Row({ row }: { row: MigratedBeneficiaryRow }) {
  const today = useToday();
  const band =
    row.status === 'success' ? (
      <>
        <VeloraText style={styles.finished}>Successfully Migrated</VeloraText>
        <CustomText style={styles.day}>{shownDay(row.transfer_date)}</CustomText>
      </>
    ) : (
      <VeloraText style={styles.inProcess}>Migration in process</VeloraText>
    );
  return (
    <MigrantRow person={row} ground="#F1F5FF" lines={arrivalLines(row, centreText(row.to_awc_name, row.to_awc_code), today)} band={band} />
  );
}

const styles = StyleSheet.create({
  button: { margin: 16, marginHorizontal: 16 },
  finished: { ...LOOK.label, color: COLOR.GREEN_2, textAlign: 'center' },
  inProcess: { ...LOOK.label, color: '#B57800', textAlign: 'center' },
  day: { ...LOOK.note, textAlign: 'center' },
});
