import { useEffect, useState } from 'react';
import { DATE_FORMATS } from '../../core/dates';
import { isOnline } from '../../core/network';
import { appStore } from '../../core/store/appStore';
import { sessionValue } from '../../core/store/sharedValue';
import { stockTypeOf } from '../../daily_tracking';
import { DISTRIBUTION_TYPES } from '../../storage/cache/distributionQueue';
import { askForRationLists, useRationList } from '../../storage/cache/lists';
import { getStockSettings } from '../../storage/day/stockSettings';
import { useCounted, useFailure, useIsOnline, useSubmit } from '../../ui/hooks';
import { useScreenShown } from '../../ui/screenShown';
import { useToday } from '../../ui/useToday';
import { rationEntryOf, type Choice, type HcmType, type ThrHcmEntry } from '../entry';
import { isOffered, isPeriodOver, type Kind, type Terms, type ThrHcmListRecord } from '../row';
import { useStockSetting } from '../useStockSetting';
import { saveEntries, type Outcome } from './save';

/** By `beneficiary_id`, in the order in which each was first chosen for. */
type Choices = ReadonlyMap<number, Choice>;

const NO_CHOICES: Choices = new Map();
const NO_ROWS: ThrHcmListRecord[] = [];

/** The categories whose entries are being saved. A list that is left and opened again meanwhile mustn't offer the same women. */
const beingSaved = sessionValue<readonly string[]>([]);

export interface Save {
  entries: ThrHcmEntry[];
  isHcmGiven: boolean;
}

interface Manner {
  /** Rations are handed over after a face check, and nothing is given once the period without Aadhaar is over. */
  checksFaces: boolean;
  guardMs?: number;
  onSave?: (save: Save) => void;
  /** Where the screen goes on from. The worker has been told how it went. */
  onSaved: (outcome: Outcome, save: Save) => void;
}

export type Distribution = ReturnType<typeof useDistribution>;

/** A category's list with the day's choices beside it. A list that arrives takes only those away that it has closed. */
export function useDistribution(screentype: string | undefined, { checksFaces, guardMs, onSave, onSaved }: Manner) {
  const category = DISTRIBUTION_TYPES.find(type => type === screentype);
  const { list, isLoading, fault } = useRationList(category);
  useFailure({
    fault: list?.length ? undefined : fault,
    isBusy: isLoading,
    reload: () => category && askForRationLists({ types: [category] }),
  });
  const setting = useStockSetting();
  const today = useToday().format(DATE_FORMATS.YYYY_MM_DD);
  const [choices, setChoices] = useState(NO_CHOICES);
  const [hcmType, setHcmType] = useState<HcmType>();
  const [isLocked, setLocked] = useState(false);
  const isSaving = beingSaved.useValue().includes(category ?? '');
  useCounted('waits', isSaving);
  useCounted('rests', isSaving);
  useListRequests(category);

  // After a queued save the list rests until it is opened again, or comes back from beneath a message's screen.
  const isShown = useScreenShown();
  if (!isShown && isLocked) setLocked(false);

  // Every row of a ration list comes with its `beneficiary_id`.
  const rows = (list ?? NO_ROWS) as ThrHcmListRecord[];
  // Without a category there are no rows to judge.
  const terms: Terms = { category: category!, today, setting, stockTypeOf };
  const offers = (row: ThrHcmListRecord, kind: Kind) => isOffered(row, kind, terms) && !(checksFaces && isPeriodOver(row, today));
  const rowOf = (id: number | undefined) => rows.find(row => row.beneficiary_id === id);
  const standing = (chosen: Choices) =>
    [...chosen].flatMap(([id, choice]) => {
      const row = rowOf(id);
      return row && offers(row, choice.kind) ? [{ row, choice }] : [];
    });

  const chosen = standing(choices);
  const hasMeals = chosen.some(({ choice }) => choice.kind === 'hcm');

  async function save(all: Choices, isHcmGiven: boolean) {
    const entries = standing(all).map(({ row, choice }) => rationEntryOf(row, choice, { ...terms, hcmType, checksFaces }));
    if (beingSaved.get().includes(terms.category) || entries.length === 0) return;
    beingSaved.set([...beingSaved.get(), terms.category]);
    onSave?.({ entries, isHcmGiven });
    const outcome = await saveEntries(terms.category, entries, guardMs).finally(() =>
      beingSaved.set(beingSaved.get().filter(other => other !== terms.category)),
    );
    if (outcome.type !== 'notStored') setChoices(NO_CHOICES);
    // What waited for the app to be in front goes out as soon as it is.
    if (outcome.type === 'queued' && outcome.because !== 'hidden') setLocked(true);
    onSaved(outcome, { entries, isHcmGiven });
  }
  // The save tells by itself how it went, and the screen speaks for its entries.
  const { submit } = useSubmit(() => save(choices, hasMeals), { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });

  return {
    category,
    terms,
    rows,
    isLoading: isLoading || (!!category && !list && fault === undefined),
    offers,
    rowOf,
    choiceOf: (row: ThrHcmListRecord) => chosen.find(one => one.row === row)?.choice,
    choose: (row: ThrHcmListRecord, choice: Choice) => setChoices(held => new Map(held).set(row.beneficiary_id, choice)),
    count: chosen.length,
    /** Nothing can be chosen meanwhile. */
    isSaving,
    hasMeals,
    hcmType,
    setHcmType,
    canSubmit: chosen.length > 0 && !isLocked && !isSaving && (!hasMeals || !!hcmType),
    submit,
    /** Saves a ration at once, and with it the meals that are ticked. */
    handOver(row: ThrHcmListRecord, choice: Choice) {
      const all = new Map(choices).set(row.beneficiary_id, choice);
      setChoices(all);
      return save(all, false);
    },
  };
}

function useListRequests(category: string | undefined) {
  const isConnected = useIsOnline();
  useEffect(() => {
    if (!appStore.getState().user.stockSetting.stock_setting_masterCount?.length && isOnline()) void getStockSettings();
  }, []);
  useEffect(() => {
    if (!category) return;
    const timer = setTimeout(() => void askForRationLists({ types: [category] }), 1000);
    return () => clearTimeout(timer);
  }, [category, isConnected]);
}
