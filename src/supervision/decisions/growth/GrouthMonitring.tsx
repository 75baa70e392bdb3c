import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { appNavigation } from '../../../core/navigation';
import { showError } from '../../../core/toast';
import { CountedTabs } from '../../../ui/containers';
import { useLoad, type Load } from '../../../ui/hooks';
import { EmptyList, RowList } from '../../../ui/lists';
import { SearchField } from '../../../ui/search';
import { rowsMatching } from '../../../ui/search/nameSearch';
import { CustomText, VeloraText } from '../../../ui/text';
import { useToday } from '../../../ui/useToday';
import { exactAge } from '../../ages';
import { useChosenCentre } from '../../centres/entry';
import { loadGivenGrowth, loadPendingGrowth, type GrowthRow } from '../../centres/loads';
import {
  BeneficiaryLine,
  Card,
  Fact,
  Hint,
  Middle,
  NoData,
  Onward,
  ORANGE,
  ProgressBarModal,
  ROW,
  SupervisionScreen,
  TYPE,
} from '../../kit';
import { offerOf, shortDate } from './rules';

const TITLE = 'Growth Monitoring';

const useList = (load: typeof loadGivenGrowth, centre: number | undefined, options?: { needsCurrent: (rows: GrowthRow[]) => boolean }) =>
  useLoad(() => load(centre), {
    key: centre,
    enabled: centre !== undefined,
    guardMs: 10_000,
    onLate: () => showError('Request timeout'),
    onFault: showError,
    ...options,
  });

/** Who has been measured at the chosen centre this month, and who hasn't. */
export function GrouthMonitring() {
  const { zone_id } = useChosenCentre();
  const completed = useList(loadGivenGrowth, zone_id, { needsCurrent: rows => rows.some(row => offerOf(row) === 'correction') });
  const pending = useList(loadPendingGrowth, zone_id);
  const [search, setSearch] = useState('');

  if (zone_id === undefined) return <NoData title={TITLE} />;
  return (
    <SupervisionScreen title={TITLE}>
      <CountedTabs
        accent={ORANGE}
        tabs={[
          { name: 'Completed', scene: <GrowthList list={completed} search={search} isMeasured /> },
          { name: 'Pending', scene: <GrowthList list={pending} search={search} /> },
        ]}
      >
        <SearchField text={search} onChange={setSearch} style={styles.search} />
      </CountedTabs>
      <ProgressBarModal visible={completed.isBusy && pending.isBusy} />
    </SupervisionScreen>
  );
}

function GrowthList({ list, search, isMeasured }: { list: Load<GrowthRow[]>; search: string; isMeasured?: boolean }) {
  const today = useToday();
  const failed = <EmptyList text="Something Went Wrong.Please Try Again Letter" />;
  if (list.fault) return <Middle>{failed}</Middle>;
  return (
    <>
      <Hint text="You can now correct beneficiaries height and weight the day after the AWW completes the growth measurement" />
      <RowList
        rows={list.data && rowsMatching(list.data, search, { refused: null })}
        isBusy={list.isBusy}
        empty={<EmptyList text="No data available" />}
        failed={failed}
        row={row => (
          <Card style={ROW}>
            <BeneficiaryLine type={row.beneficiary_type} otherwise="adolescent_girl" name={row.name}>
              <Fact icon="gender-male-female" text={row.gender === 'F' ? 'Female' : 'Male'} />
              <Fact icon="cake-variant-outline" text={exactAge(row.dob, today)} />
            </BeneficiaryLine>
            {isMeasured && <Measurement row={row} isCurrent={list.isCurrent} />}
          </Card>
        )}
      />
    </>
  );
}

/** What is older than a correction still offers one. */
function Measurement({ row, isCurrent }: { row: GrowthRow; isCurrent: boolean }) {
  const { t } = useI18n();
  const offer = offerOf(row);
  return (
    <View style={[styles.band, { backgroundColor: Number(row.user_role) === 1 ? '#FEF0D3' : '#EEEEEE' }]}>
      <View style={styles.reading}>
        <CustomText style={styles.day}>{shortDate(row.data_entered_date)}</CustomText>
        <Fact icon="weight-kilogram" text={`${row.weight ?? ''} ${t('Kg')}`} />
        <Fact icon="human-male-height" text={`${row.height ?? ''} ${t('Cm')}`} />
      </View>
      {offer &&
        (offer === 'correction' ? (
          isCurrent && <Onward text="Correction" onPress={() => appNavigation.navigate('CorrectionWindow', row)} />
        ) : (
          <VeloraText style={styles.own}>Supervisors Entry</VeloraText>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { margin: 15, marginBottom: 4 },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    margin: -14,
    marginTop: 0,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
  },
  reading: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 4, paddingVertical: 3 },
  day: { ...TYPE.label, width: '100%', fontSize: 13 },
  own: { ...TYPE.label, fontSize: 12, color: ORANGE },
});
