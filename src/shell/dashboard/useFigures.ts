import { useState } from 'react';
import { keepMalnourishedCount, loadGrowthList, loadMalnourished, useListCount, type Month } from '../../growth';
import { keepVisitCount, loadVisitList, useVisitCount } from '../../home_visits';
import { useLoad, useOnReconnect } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { lowBirthWeights, newborns } from './figures';

// The counts lie in their features, whose screens keep them up. A tile shows a spinner while its count is undefined,
// and a dash for null, which is a count that couldn't be had.

const shown = (count: number | null | undefined, isWaiting: boolean, fault?: string) =>
  isWaiting ? undefined : fault ? null : (count ?? 0);

function useGrowthCount(name: 'growthMeasured' | 'growthPending') {
  const count = useListCount(name);
  const { isLoading, fault } = useLoad(() => loadGrowthList(name), { onReconnect: true });
  return shown(count, isLoading, fault);
}

function useMalnourished(name: 'sam' | 'underWeight', month: Month) {
  const count = useListCount(name);
  const { isLoading, fault } = useLoad(() => loadMalnourished(name, month), {
    key: month,
    onReconnect: true,
    onLoaded: ({ rows }) => keepMalnourishedCount(name, rows?.length ?? 0),
    onFault: () => keepMalnourishedCount(name, null),
  });
  return shown(count, isLoading, fault);
}

function useVisitTile(type: 'due' | 'completed') {
  const count = useVisitCount(type);
  const { isBusy, fault } = useLoad(() => loadVisitList(type), { onReconnect: true, onFault: () => keepVisitCount(type, 0) });
  return shown(count, isBusy, fault);
}

function useChildren(count: typeof newborns) {
  const { data, isLoading, fault } = useLoad(count, { on: 'mount' });
  return { girls: 0, boys: 0, ...data, total: shown(data?.total, isLoading, fault) };
}

/** The current month each time the dashboard returns. */
function useMonth() {
  const isShown = useScreenShown();
  const [month, setMonth] = useState<Month>(1);
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown !== wasShown) {
    setWasShown(isShown);
    if (isShown) setMonth(1);
  }
  useOnReconnect(() => isShown && setMonth(1));
  return [month, setMonth] as const;
}

/** The dashboard's figures, counted anew each time it comes to the front or the phone gets online. */
export function useFigures() {
  const [month, chooseMonth] = useMonth();
  return {
    month,
    chooseMonth,
    sam: useMalnourished('sam', month),
    underWeight: useMalnourished('underWeight', month),
    growthMeasured: useGrowthCount('growthMeasured'),
    growthPending: useGrowthCount('growthPending'),
    visitsCompleted: useVisitTile('completed'),
    visitsDue: useVisitTile('due'),
    lowBirthWeight: useChildren(lowBirthWeights),
    newBorn: useChildren(newborns),
  };
}
