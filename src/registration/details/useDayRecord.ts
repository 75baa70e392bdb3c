import { useRef, useState } from 'react';
import { showError } from '../../core/toast';
import type { ListRecord } from '../../storage/cache/lists';
import type { FormValues } from '../../ui/forms';
import { useLoad } from '../../ui/hooks';
import { FIRST_MINIMUMS, lastingOf, minimumsAfter, savedOf, type Day, type NutritionDayRecord } from './dayRecord';
import { fetchDayRecord, fetchLasting, saveSection } from './requests';
import { withRationDays } from './takeHomeRation';

interface Held {
  record: NutritionDayRecord;
  /** The record's, or the one that the first save was answered with. */
  knownId?: NutritionDayRecord['id'];
  /** When the phone last knew all of it. */
  asOf: number;
}

/** A beneficiary's record of one day, as it is loaded and then grows with every section that is saved. */
export function useDayRecord(beneficiary: ListRecord, day: Day) {
  const [minimums, setMinimums] = useState(FIRST_MINIMUMS);
  const [answered, setAnswered] = useState<FormValues>({});
  const mayHaveBegun = useRef(false);

  const latestLoad = useRef<Promise<Held>>(undefined);
  const load = () => {
    const asOf = Date.now();
    latestLoad.current = fetchDayRecord(day).then(record => ({ record, knownId: record.id, asOf }));
    return latestLoad.current;
  };
  const { data, setData, isBusy } = useLoad(load, {
    key: day,
    on: 'mount',
    onLoaded: ({ record }) => setMinimums(held => minimumsAfter(held, record)),
    onFault: showError,
  });
  // After a failure the questions start unanswered.
  const fetched = useLoad(() => fetchLasting(beneficiary));

  const save = async (values: FormValues): Promise<void> => {
    // Without its id the back end would begin a second record. A save whose answer was lost may have begun the first.
    const isKnown = data && (data.knownId || !mayHaveBegun.current);
    const known = isKnown ? data : await ((isBusy && latestLoad.current) || load());
    const saved = savedOf(values, known.knownId);
    mayHaveBegun.current = true;
    const id = await saveSection(beneficiary, day, withRationDays(saved, known.record), known.asOf);
    mayHaveBegun.current = false;
    setData((held = known) => ({ record: { ...held.record, ...saved }, knownId: held.knownId || id, asOf: Date.now() }));
    setAnswered(lastingOf(saved));
  };

  return { record: data?.record ?? {}, minimums, lasting: { ...fetched.data, ...answered }, save };
}
