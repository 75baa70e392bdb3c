import { useState } from 'react';
import { keepMalnourishedCount, loadGrowthList, loadMalnourished, useListCount, type Month } from '../../growth';
import { keepVisitCount, loadVisits, useVisitCount } from '../../home_visits';
import { useLoad, useOnReconnect } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { lowBirthWeights, newborns } from './figures';

// The counts lie in their features, whose screens keep them up. A tile shows a spinner while its count is undefined.

function useGrowthCount(name: 'growthMeasured' | 'growthPending') {
  const count = useListCount(name);
  const { isLoading } = useLoad(() => loadGrowthList(name), { onReconnect: true });
  return isLoading ? undefined : count;
}

function useMalnourished(name: 'sam' | 'underWeight', month: Month) {
  const count = useListCount(name);
  const { isLoading } = useLoad(() => loadMalnourished(name, month), {
    key: month,
    onReconnect: true,
    onLoaded: ({ rows }) => keepMalnourishedCount(name, rows?.length ?? 0),
    onFault: () => keepMalnourishedCount(name, 0),
  });
  return isLoading ? undefined : count;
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
