import { useEffect, useState } from 'react';
import { singleDispatch, useContextState } from '../../core/store/contextStore';
import { keepVisitCount, loadVisits, useVisitCount } from '../../home_visits';
import { useLoad, useOnReconnect } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { countGrowth, countMalnourished, keepCount, lowBirthWeights, newborns, type Month } from './figures';

// The counts lie in the context store, where the screens that change them keep them up. A tile shows a spinner while its
// count is undefined.

function useGrowthCount(name: 'growthMeasured' | 'growthPending') {
  const count = useContextState(state => state.dashboardCountData[name]);
  const { isLoading } = useLoad(() => countGrowth(name), { onReconnect: true, onLoaded: total => keepCount(name, total) });
  return isLoading ? undefined : Number(count ?? 0);
}

function useMalnourished(name: 'sam' | 'underWeight', month: Month) {
  const count = useContextState(state => state.dashboardCountData[name]);
  const { data, isLoading } = useLoad(() => countMalnourished(name, month), {
    key: month,
    onReconnect: true,
    onLoaded: ({ total }) => {
      keepCount(name, total);
      (name === 'sam' ? singleDispatch.setSamDashboardCount : singleDispatch.setUnderweightDashboardCount)(total);
    },
  });
  return { count: isLoading ? undefined : Number(count ?? 0), reportDate: data?.reportDate };
}

function useVisitTile(type: 'due' | 'completed') {
  const count = useVisitCount(type);
  const { isBusy } = useLoad(() => loadVisits(type), { onReconnect: true, onFault: () => keepVisitCount(type, 0) });
  return isBusy ? undefined : count;
}

function useChildren(count: typeof newborns) {
  const { data, isLoading } = useLoad(count, { on: 'mount' });
  return { girls: 0, boys: 0, ...data, total: isLoading ? undefined : (data?.total ?? 0) };
}

/** The current month each time the dashboard returns; the lists behind its tiles take the choice along. */
function useMonth() {
  const isShown = useScreenShown();
  const [month, setMonth] = useState<Month>(1);
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown) setMonth(1);
  }
  useOnReconnect(() => isShown && setMonth(1));
  useEffect(() => {
    if (isShown) singleDispatch.setCurrentPreviousMonth(month);
  }, [isShown, month]);
  return [month, setMonth] as const;
}

/** The dashboard's figures, counted anew each time it comes to the front or the phone gets online. */
export function useFigures() {
  const [month, chooseMonth] = useMonth();
  const sam = useMalnourished('sam', month);
  return {
    month,
    chooseMonth,
    // Both tiles are about the same month; the answer to the first names it.
    reportDate: sam.reportDate ?? '',
    sam: sam.count,
    underWeight: useMalnourished('underWeight', month).count,
    growthMeasured: useGrowthCount('growthMeasured'),
    growthPending: useGrowthCount('growthPending'),
    visitsCompleted: useVisitTile('completed'),
    visitsDue: useVisitTile('due'),
    lowBirthWeight: useChildren(lowBirthWeights),
    newBorn: useChildren(newborns),
  };
}
