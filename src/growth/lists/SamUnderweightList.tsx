import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getyearMonths, shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { showError } from '../../core/toast';
import { WellDoneAnimation } from '../../ui/animations';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { EmptyList, PersonRow } from '../../ui/lists';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { useToday } from '../../ui/useToday';
import { drawnAs } from '../parts';
import { MonthChoice } from './MonthChoice';
import { keepMalnourishedCount, loadMalnourished, reportDateOf, useListCount, type Month, type SamUnderweightRow } from './requests';

const TABS = {
  SAM: { list: 'sam', nobody: 'There are no SAM children!' },
  UNDERWEIGHT: { list: 'underWeight', nobody: 'There are no Underweight children!' },
} as const;
type Tab = keyof typeof TABS;

/** Only the chosen tab asks; until then the other's badge is the dashboard's figure. */
function useTab(name: Tab, chosen: Tab, month: Month) {
  const { list } = TABS[name];
  const load = useLoad(() => loadMalnourished(list, month), {
    key: month,
    enabled: name === chosen,
    onLoaded: ({ rows }) => keepMalnourishedCount(list, rows?.length ?? 0),
    onFault: fault => {
      keepMalnourishedCount(list, null);
      showError(fault);
    },
  });
  return { ...load, count: useListCount(list) };
}

/** The children whom a month's measurements class as severely wasted or as underweight. */
export function SamUnderweightList({ navigation, route: { params } }: ScreenProps<'SamUnderweightList'>) {
  const chosen: Tab = params.screen === 'UNDERWEIGHT' ? 'UNDERWEIGHT' : 'SAM';
  const today = useToday();
  const [month, setMonth] = useState<Month>(1);
  const loads = { SAM: useTab('SAM', chosen, month), UNDERWEIGHT: useTab('UNDERWEIGHT', chosen, month) };
  useBackButton();

  const turnTo = (screen: Tab) => {
    navigation.setParams({ screen });
    setMonth(1);
  };

  const tabOf = (name: Tab) => {
    const { data, fault, isBusy, count, reload } = loads[name];
    const scene = (
      <SearchList
        rows={fault && name !== 'SAM' ? undefined : data?.rows}
        isBusy={isBusy}
        search={{ fields: ['beneficiary_name'], clearsOnFocus: true }}
        empty={<EmptyList picture={<WellDoneAnimation />} title="Well Done!" text={TABS[name].nobody} />}
        row={row => <Row row={row} />}
      >
        <View style={styles.months}>
          <MonthChoice chosen={month} onChoose={pressed => (pressed === month ? reload() : setMonth(pressed))} />
        </View>
      </SearchList>
    );
    return { name, scene, count };
  };

  return (
    <Screen>
      <Header
        title={loads[chosen].data?.reportDate ?? reportDateOf(month, undefined, today)}
        hasBackButton
        backHandler={() => navigation.navigate('PostAwwHome')}
      />
      <CountedTabs first={chosen} onChange={turnTo} tabs={[tabOf('SAM'), tabOf('UNDERWEIGHT')]} />
    </Screen>
  );
}

function Row({ row }: { row: SamUnderweightRow }) {
  const { t } = useI18n();
  const today = useToday();
  return (
    <PersonRow
      {...drawnAs(row)}
      name={row.name_native || row.beneficiary_name}
      facts={[
        ["Mother's Name", row.mother_name],
        ['Gender', row.gender],
        ['Age', getyearMonths(row.dob, today)],
        ['Height', row.height && `${row.height} ${t('CM')}`],
        ['Weight', row.weight && `${row.weight} ${t('KG')}`],
        ['Date of Measuring', shownDay(row.data_entered_date)],
      ]}
    />
  );
}

const styles = StyleSheet.create({ months: { marginHorizontal: '4.5%', marginTop: 4, marginBottom: -6 } });
