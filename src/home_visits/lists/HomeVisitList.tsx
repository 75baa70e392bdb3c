import { useBackButton, type ScreenProps } from '../../core/navigation';
import { CountedTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { loadVisitList, useVisitCount, type VisitListType } from '../visits';
import { VisitList } from './VisitList';

/** A count that is known is trusted, until a visit has been saved. */
function useBadge(type: VisitListType, reload = false) {
  const count = useVisitCount(type);
  const asks = reload || count === 0;
  const { isBusy, fault } = useLoad(async () => asks && loadVisitList(type));
  return { count: fault && count === 0 ? undefined : count, isCounting: asks && isBusy };
}

/** The centre's due, completed and missed visits. */
export function HomeVisitList({ route }: ScreenProps<'HomeVisitList'>) {
  const { comeFromAwwHome, screen, reload } = route.params;
  const due = useBadge('due', reload);
  const completed = useBadge('completed', reload);
  const missed = useBadge('missed', reload);

  return (
    <Screen clearFoot={false}>
      <Header title="Home Visits" hasBackButton={comeFromAwwHome} />
      <CountedTabs
        first={screen}
        tabs={[
          { name: 'DUE', ...due, scene: <VisitList type="due" comeFromAwwHome={comeFromAwwHome} /> },
          { name: 'COMPLETED', ...completed, scene: <VisitList type="completed" /> },
          { name: 'MISSED', ...missed, scene: <VisitList type="missed" /> },
        ]}
      />
    </Screen>
  );
}

const TYPE_OF_ROUTE = { DueList: 'due', CompletedList: 'completed', MissedList: 'missed' } as const;

/** One of the lists on a screen of its own. */
export function SingleList({ route }: ScreenProps<keyof typeof TYPE_OF_ROUTE>) {
  useBackButton();
  return (
    <Screen>
      <Header title="Home Visits" hasBackButton />
      <VisitList type={TYPE_OF_ROUTE[route.name]} comeFromAwwHome={route.params.comeFromAwwHome} />
    </Screen>
  );
}
