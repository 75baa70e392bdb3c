import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { openChosen } from '../../core/navigation';
import { showError } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList, RowList } from '../../ui/lists';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Card, Grow, Line, NAVY, ORANGE, Spinner, SupervisionScreen, TYPE, withCode, type Figure } from '../kit';
import { askCentreCounts, type CentreCount } from './requests';
import { TITLE } from './rows';
import { reviewedCentre } from './underReview';

/** The sector's centres, each with how its registrations without Aadhaar stand. */
export function NonAadharCenterList() {
  const { t } = useI18n();
  const { data = [], isBusy } = useLoad(askCentreCounts, { onFault: showError });
  const nothing = <EmptyList text={['No ', 'Centers', ' available'].map(word => t(word)).join('')} />;

  return (
    <SupervisionScreen title={TITLE}>
      <View style={styles.note}>
        <Icon name="information-outline" size={20} color={NAVY} />
        <Grow>
          <VeloraText style={TYPE.text}>
            You can now review and accept beneficiary registration requests raised by Anganwadi Worker
          </VeloraText>
        </Grow>
      </View>
      {isBusy ? (
        <Spinner />
      ) : (
        <RowList rows={data} row={centre => <Centre centre={centre} />} keyOf={({ awc_id }) => awc_id} empty={nothing} />
      )}
    </SupervisionScreen>
  );
}

function Centre({ centre }: { centre: CentreCount }) {
  const title = withCode(centre.awc_name, centre.awc_code);
  const open = () => openChosen('NonAadharStatusList', () => reviewedCentre.set(centre));
  return (
    <Card style={styles.card}>
      <Line>
        <Grow>
          <CustomText style={TYPE.title}>{title}</CustomText>
          <CustomText style={TYPE.text}>{centre.aww_name}</CustomText>
        </Grow>
        <IconButton icon="arrow-right" label={title} color={ORANGE} onPress={open} />
      </Line>
      <View style={styles.cells}>
        <Cell label="Pending" count={centre.pending_count} standsOut />
        <Cell label="Accepted" count={centre.approved_count} />
        <Cell label="Rejected" count={centre.rejected_count} />
      </View>
    </Card>
  );
}

const Cell = ({ label, count, standsOut }: { label: string; count: Figure; standsOut?: boolean }) => (
  <View style={[styles.cell, standsOut && styles.standsOut]}>
    <CustomText style={TYPE.figure}>{count}</CustomText>
    <VeloraText style={TYPE.note}>{label}</VeloraText>
  </View>
);

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 10, padding: 15, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  card: { marginHorizontal: 15, marginTop: 14 },
  cells: { flexDirection: 'row', gap: 8 },
  cell: { flex: 1, alignItems: 'center', padding: 6, borderWidth: 1, borderRadius: 8, borderColor: COLOR.ATHENS_GRAY },
  standsOut: { borderColor: ORANGE, backgroundColor: '#FFF3E9' },
});
