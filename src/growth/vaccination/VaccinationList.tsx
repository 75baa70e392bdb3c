import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { EmptyList, VeloraItemBeneficiaryList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { STATUS_COLOR } from '../parts';

interface VaccinationListRow {
  id?: number | string;
  beneficiaryId: number | string;
  beneficiary_name?: string;
  name_native?: string | null;
  /** The names of the vaccines that are due, given or overdue. */
  vaccinationList?: string[] | null;
  last_given_date?: string | null;
}

const TABS = [
  { name: 'DUE', list: 'dueList', color: STATUS_COLOR.due, nothing: 'No Record Found' },
  { name: 'COMPLETED', list: 'completedList', color: STATUS_COLOR.good, nothing: 'No record found' },
  { name: 'OVERDUE', list: 'overdueList', color: STATUS_COLOR.severe, nothing: 'No Record Found' },
] as const;
type Tab = (typeof TABS)[number];
type VaccinationAllList = Partial<Record<Tab['list'], VaccinationListRow[]>>;

const NAMED_VACCINES = 2;

/** Who of a category has vaccines due, given and overdue. */
export function VaccinationList({ navigation, route: { params } }: ScreenProps<'VaccinationList'>) {
  const { beneficiaryType = '', beneficiaryTypeName: type, screen } = params;
  const { t } = useI18n();
  const { data, fault, isBusy } = useLoad(
    async () =>
      dataOf(await postSealed<VaccinationAllList>(Api.VACCINATION_ALL_LIST, { awc_id: sessionIds().awc_id, beneficiary_type: type }), {}),
    { key: type, enabled: !!type },
  );
  useBackButton();

  const tabs = TABS.map(tab => {
    const rows = isBusy || fault ? undefined : data?.[tab.list];
    const nothing = <EmptyList text={tab.nothing} />;
    const scene = (
      <SearchList
        rows={rows}
        search={{ fields: ['beneficiary_name'], clearsOnFocus: true }}
        empty={nothing}
        noMatch={nothing}
        row={row => (
          <Row row={row} tab={tab} onPress={() => navigation.navigate('Vaccination', { beneficiary: { id: row.beneficiaryId } })} />
        )}
      />
    );
    return { name: tab.name, scene, count: rows?.length, isCounting: isBusy };
  });

  return (
    <Screen>
      <Header title={`${t('Vaccination')} ${t(beneficiaryType)}`} hasBackButton />
      <CountedTabs first={screen} tabs={tabs} />
    </Screen>
  );
}

function Row({ row, tab: { name, color }, onPress }: { row: VaccinationListRow; tab: Tab; onPress: () => void }) {
  const { t } = useI18n();
  const vaccines = row.vaccinationList ?? [];
  const isCompleted = name === 'COMPLETED';
  const texts = (
    <View style={styles.texts}>
      <View style={styles.line}>
        <CustomText style={styles.name}>{row.name_native || row.beneficiary_name}</CustomText>
        {isCompleted && (
          <CustomText style={styles.chip}>
            {t('Completed')} <CustomText style={{ color }}>{vaccines.length}</CustomText>
          </CustomText>
        )}
      </View>
      {isCompleted && !!row.last_given_date && (
        <CustomText style={LOOK.note}>{`${t('Last Given')}: ${shownDay(row.last_given_date)}`}</CustomText>
      )}
      <View style={styles.line}>
        {vaccines.slice(0, NAMED_VACCINES).map((vaccine, place) => (
          <VeloraText key={place} style={styles.chip}>
            {vaccine}
          </VeloraText>
        ))}
        {vaccines.length > NAMED_VACCINES && (
          <CustomText
            style={[styles.chip, { color: COLOR.WHITE, backgroundColor: color }]}
          >{`+${vaccines.length - NAMED_VACCINES}`}</CustomText>
        )}
      </View>
    </View>
  );
  return <VeloraItemBeneficiaryList leftComponent={texts} rightComponent={<Icon name="chevron-right" />} onItemClick={onPress} />;
}

const styles = StyleSheet.create({
  texts: { gap: 6 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  name: { ...LOOK.label, flexGrow: 1, flexShrink: 1 },
  chip: {
    ...LOOK.note,
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 11,
    color: COLOR.BLACK2,
    backgroundColor: COLOR.VERY_LIGHT_GREY,
  },
});
