import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { singleDispatch, useContextState } from '../../core/store/contextStore';
import { useScreenShown } from '../../ui/screenShown';
import {
  countGrowth,
  countMalnourished,
  countVisits,
  lowBirthWeights,
  newborns,
  type ChildFigures,
  type Month,
} from './figures';

type Tile =
  | 'growthMeasured'
  | 'growthPending'
  | 'sam'
  | 'underWeight'
  | 'visitsCompleted'
  | 'visitsDue'
  | 'lowBirthWeight'
  | 'newBorn';

const NONE: ChildFigures = { total: 0, girls: 0, boys: 0 };

/** The dashboard's figures, counted anew each time it comes to the front or the phone gets online. */
export function useFigures() {
  const isConnected = useContextState(state => state.isConnected);
  const isShown = useScreenShown();
  const counts = useContextState(state => state.dashboardCountData);
  const visitsCompleted = useContextState(state => state.homeVisitCompletedCount);
  const visitsDue = useContextState(state => state.homeVisitDueCount);
  const month = useContextState(state => state.currentPreviousMonthValue);
  const [reportDate, setReportDate] = useState('');
  const [lowBirthWeight, setLowBirthWeight] = useState(NONE);
  const [newBorn, setNewBorn] = useState(NONE);
  const [known, setKnown] = useState<Partial<Record<Tile, boolean>>>({});

  const mark = (isKnown: boolean, ...tiles: Tile[]) =>
    setKnown(before => ({ ...before, ...Object.fromEntries(tiles.map(tile => [tile, isKnown])) }));

  const follow = (tile: Tile, count: Promise<void>) => void count.then(() => mark(true, tile));

  const countMonth = (chosen: Month) => {
    singleDispatch.setCurrentPreviousMonth(chosen);
    for (const tile of ['sam', 'underWeight'] as const) {
      void countMalnourished(tile, chosen).then(outcome => {
        if (!outcome) return;
        mark(true, tile);
        // Both tiles are about the same month; the answer to the first names it.
        if (tile === 'sam' && outcome.reportDate) setReportDate(outcome.reportDate);
      });
    }
  };

  const refresh = useEffectEvent(() => {
    follow('growthPending', countGrowth('growthPending'));
    follow('growthMeasured', countGrowth('growthMeasured'));
    countMonth(1);
    mark(false, 'visitsCompleted', 'visitsDue');
    follow('visitsCompleted', countVisits('completed'));
    follow('visitsDue', countVisits('due'));
  });

  useEffect(() => {
    // eslint-disable-next-line react-hooks/set-state-in-effect -- the visits show a spinner each time they are counted
    if (isShown) refresh();
  }, [isShown]);

  const wasConnected = useRef(isConnected);
  useEffect(() => {
    if (isConnected && !wasConnected.current) refresh();
    wasConnected.current = isConnected;
  }, [isConnected]);

  const countChildren = useEffectEvent(() => {
    follow('lowBirthWeight', lowBirthWeights().then(figures => figures && setLowBirthWeight(figures)));
    follow('newBorn', newborns().then(figures => figures && setNewBorn(figures)));
  });
  useEffect(() => countChildren(), []);

  /** Undefined until the first answer. */
  const shown = (tile: Tile, count: unknown) => (known[tile] ? Number(count ?? 0) : undefined);
  return {
    month,
    reportDate,
    chooseMonth: (chosen: Month) => {
      mark(false, 'sam', 'underWeight');
      countMonth(chosen);
    },
    growthMeasured: shown('growthMeasured', counts.growthMeasured),
    growthPending: shown('growthPending', counts.growthPending),
    sam: shown('sam', counts.sam),
    underWeight: shown('underWeight', counts.underWeight),
    visitsCompleted: shown('visitsCompleted', visitsCompleted),
    visitsDue: shown('visitsDue', visitsDue),
    lowBirthWeight: { ...lowBirthWeight, total: shown('lowBirthWeight', lowBirthWeight.total) },
    newBorn: { ...newBorn, total: shown('newBorn', newBorn.total) },
  };
}
