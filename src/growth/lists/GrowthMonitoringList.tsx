import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { getyearMonths } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { showError } from '../../core/toast';
import { systemAlert } from '../../platform/alert';
import type { ListRecord } from '../../storage/cache/lists';
import { EmptyListAnimation, WellDoneAnimation } from '../../ui/animations';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useIsOnline, useLoad } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { EmptyList, PersonRow } from '../../ui/lists';
import { Screen } from '../../ui/Screen';
import { SearchList } from '../../ui/search';
import { useToday } from '../../ui/useToday';
import { drawnAs } from '../parts';
import { loadGrowthList, useListCount } from './requests';

const LISTS = { COMPLETED: 'growthMeasured', PENDING: 'growthPending' } as const;
type Tab = keyof typeof LISTS;

const NOBODY = {
  COMPLETED: <EmptyList picture={<EmptyListAnimation />} title="Lets Get Started!" />,
  PENDING: <EmptyList picture={<WellDoneAnimation />} title="Well Done!" text="You don’t have any growth monitoring pending!" />,
};

/** Who has been measured this month, and who is still to be. */
export function GrowthMonitoringList({ navigation, route: { params } }: ScreenProps<'GrowthMonitoringList'>) {
  const { countCompleted = 0, countPending = 0 } = params;
  const chosen: Tab = params.screen === 'PENDING' ? 'PENDING' : 'COMPLETED';
  const isOnline = useIsOnline();
  // The chosen tab loads its own list; the other's badge needs one too.
  useLoad(() => loadGrowthList(LISTS[chosen === 'PENDING' ? 'COMPLETED' : 'PENDING']), { quiet: true });
  useBackButton();

  const measure = (row: ListRecord) => {
    if (!isOnline) return systemAlert(NOT_OFFLINE);
    const beneficiary = { ...row, countCompleted, countPending };
    navigation.navigate('GrowthMonitoring', {
      beneficiary,
      listKey: row.beneficiary_type ?? '',
      screenName: 'PENDING',
      userName: row.name,
    });
  };

  return (
    <Screen>
      <Header title="Growth Monitoring" hasBackButton backHandler={() => navigation.navigate('PostAwwHome')} />
      <CountedTabs
        first={chosen}
        onChange={screen => navigation.setParams({ screen })}
        tabs={[
          { name: 'COMPLETED', ...useBadge('COMPLETED'), scene: <People tab="COMPLETED" /> },
          { name: 'PENDING', ...useBadge('PENDING'), scene: <People tab="PENDING" onMeasure={measure} /> },
        ]}
      />
    </Screen>
  );
}

function useBadge(tab: Tab) {
  const count = useListCount(LISTS[tab]);
  return { count, isCounting: count === undefined };
}

/** Loads its list each time it comes to the front. */
function People({ tab, onMeasure }: { tab: Tab; onMeasure?: (row: ListRecord) => void }) {
  const today = useToday();
  const { data, fault, isBusy } = useLoad(() => loadGrowthList(LISTS[tab]), { onFault: showError });
  return (
    <SearchList
      rows={fault && !onMeasure ? undefined : data}
      isBusy={isBusy}
      search={{ clearsOnFocus: true }}
      empty={NOBODY[tab]}
      row={row => (
        <PersonRow
          {...drawnAs(row)}
          name={row.name_native || row.name}
          facts={[
            ['Gender', row.gender],
            ['Age', getyearMonths(row.dob, today)],
          ]}
          rightComponent={onMeasure && <Image source={appImages.GROWTH_MONITORING} contentFit="contain" style={styles.mark} />}
          onItemClick={onMeasure && (() => onMeasure(row))}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ mark: { width: 32, height: 32 } });
