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
import { loadGrowthList } from './requests';

type Tab = 'COMPLETED' | 'PENDING';

const NOBODY = {
  COMPLETED: <EmptyList picture={<EmptyListAnimation />} title="Lets Get Started!" />,
  PENDING: <EmptyList picture={<WellDoneAnimation />} title="Well Done!" text="You don’t have any growth monitoring pending!" />,
};

/** Who has been measured this month, and who is still to be. */
export function GrowthMonitoringList({ navigation, route: { params } }: ScreenProps<'GrowthMonitoringList'>) {
  const { countCompleted = 0, countPending = 0 } = params;
  const chosen: Tab = params.screen === 'PENDING' ? 'PENDING' : 'COMPLETED';
  const today = useToday();
  const isOnline = useIsOnline();
  const loads = {
    COMPLETED: useLoad(() => loadGrowthList('growthMeasured'), { onFault: fault => chosen === 'COMPLETED' && showError(fault) }),
    PENDING: useLoad(() => loadGrowthList('growthPending'), { onFault: fault => chosen === 'PENDING' && showError(fault) }),
  };
  useBackButton();

  const turnTo = (screen: Tab) => {
    navigation.setParams({ screen });
    void loads[screen].reload();
  };

  const measure = (row: ListRecord) => {
    if (!isOnline) return systemAlert(NOT_OFFLINE);
    const beneficiary = { ...row, countCompleted, countPending };
    navigation.navigate('GrowthMonitoring', { beneficiary, listKey: row.beneficiary_type ?? '', screenName: 'PENDING', userName: row.name });
  };

  const tabOf = (name: Tab) => {
    const { data, fault, isLoading } = loads[name];
    const isPending = name === 'PENDING';
    const scene = (
      <SearchList
        rows={fault && !isPending ? undefined : data}
        isLoading={isLoading}
        search={{ clearsOnFocus: true }}
        empty={NOBODY[name]}
        row={row => (
          <PersonRow
            {...drawnAs(row)}
            name={row.name_native || row.name}
            facts={[['Gender', row.gender], ['Age', getyearMonths(row.dob, today)]]}
            rightComponent={isPending && <Image source={appImages.GROWTH_MONITORING} contentFit="contain" style={styles.mark} />}
            onItemClick={isPending ? () => measure(row) : undefined}
          />
        )}
      />
    );
    return { name, scene, count: fault ? undefined : (data?.length ?? 0), isCounting: isLoading };
  };

  return (
    <Screen>
      <Header title="Growth Monitoring" hasBackButton backHandler={() => navigation.navigate('PostAwwHome')} />
      <CountedTabs first={chosen} onChange={turnTo} tabs={[tabOf('COMPLETED'), tabOf('PENDING')]} />
    </Screen>
  );
}

const styles = StyleSheet.create({ mark: { width: 32, height: 32 } });
