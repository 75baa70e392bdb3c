import { StyleSheet } from 'react-native';
import { appNavigation } from '../../../core/navigation';
import { showError } from '../../../core/toast';
import { useLoad } from '../../../ui/hooks';
import { EmptyList, RowList } from '../../../ui/lists';
import { CustomText, VeloraText } from '../../../ui/text';
import { hasWorker, type AssignedEntry } from '../../centres/entry';
import { Card, Line, NameAndMobile, Onward, RED, ROW, SupervisionScreen, TYPE, withCode } from '../../kit';
import { loadUnscheduled } from './schedule';

/** Those in the officer's charge who have no visit this month. */
export function ScheduleVisit() {
  const { data, isBusy, isCurrent } = useLoad(loadUnscheduled, { needsCurrent: zones => zones.some(hasWorker), onFault: showError });
  return (
    <SupervisionScreen title="Schedule Visit">
      <VeloraText style={styles.lead}>List of centers whose visit has not been scheduled during this month</VeloraText>
      <RowList
        rows={data}
        isBusy={isBusy}
        keyOf={zone => zone.zone_id}
        row={zone => <UnscheduledZone zone={zone} isCurrent={isCurrent} />}
        empty={<EmptyList text="No Unscheduled Visits For Today" />}
      />
    </SupervisionScreen>
  );
}

/** An older list may have somebody whose visit was scheduled meanwhile. */
const UnscheduledZone = ({ zone, isCurrent }: { zone: AssignedEntry; isCurrent: boolean }) => (
  <Card style={ROW}>
    <CustomText style={TYPE.title}>{withCode(zone.zone_name, zone.awc_code)}</CustomText>
    {hasWorker(zone) ? (
      <Line>
        <NameAndMobile name={zone.first_name ?? ''} mobile={zone.mobile_number} />
        {isCurrent && <Onward text="Schedule" onPress={() => appNavigation.navigate('SelectDate', { item: zone })} />}
      </Line>
    ) : (
      <VeloraText style={styles.vacant}>Vacant</VeloraText>
    )}
  </Card>
);

const styles = StyleSheet.create({
  lead: { ...TYPE.text, margin: 15, marginBottom: 8 },
  vacant: { ...TYPE.label, color: RED },
});
