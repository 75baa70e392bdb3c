import { useBackButton } from '../core/navigation';
import { showError } from '../core/toast';
import { CountedTabs } from '../ui/containers';
import { Header } from '../ui/headers';
import { useLoad } from '../ui/hooks';
import { Screen } from '../ui/Screen';
import { MigratedOut } from './out/MigratedOutBeneficiaries';
import { getMigrationInList, getMigrationOutList } from './people';
import { MigratedIn } from './transfer/MigratedInBeneficiaries';

function useBadge(load: () => Promise<unknown[]>) {
  const { data, fault, isLoading } = useLoad(load, { onFault: showError });
  return { count: fault ? undefined : data?.length, isCounting: isLoading };
}

/** Those who have left and those who have come, side by side. */
export function MigratedProfileList() {
  const left = useBadge(getMigrationOutList);
  const arrived = useBadge(() => getMigrationInList('to_awc_id'));
  useBackButton();

  return (
    <Screen>
      <Header title="Migrated Profiles" hasBackButton />
      <CountedTabs
        tabs={[
          { name: 'MIGRATED OUT', ...left, scene: <MigratedOut /> },
          { name: 'MIGRATED IN/CENTER MIGRATION', ...arrived, scene: <MigratedIn /> },
        ]}
      />
    </Screen>
  );
}
