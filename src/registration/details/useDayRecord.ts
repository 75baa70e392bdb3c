import { useRef, useState } from 'react';
import { showError } from '../../core/toast';
import { personChanged, type ListRecord } from '../../storage/cache/lists';
import type { FormValues } from '../../ui/forms';
import { useLoad } from '../../ui/hooks';
import { FIRST_MINIMUMS, lastingOf, minimumsAfter, savedOf, type Day, type NutritionDayRecord } from './dayRecord';
import { fetchDayRecord, fetchLasting, saveSection } from './requests';
import { withRationDays } from './takeHomeRation';

interface Held {
  record: NutritionDayRecord;
  /** The record's, or the one that the first save was answered with. */
  knownId?: NutritionDayRecord['id'];
}

/** A beneficiary's record of one day, as it is loaded and then grows with every section that is saved. */
export function useDayRecord(beneficiary: ListRecord, day: Day) {
  const [minimums, setMinimums] = useState(FIRST_MINIMUMS);
  const [answered, setAnswered] = useState<FormValues>({});
  const mayHaveBegun = useRef(false);

  const load = async (): Promise<Held> => {
    const record = await fetchDayRecord(day);
    return { record, knownId: record.id };
  };
  const { data, setData } = useLoad(load, {
    key: day,
    on: 'mount',
    onLoaded: ({ record }) => setMinimums(held => minimumsAfter(held, record)),
    onFault: showError,
  });
  // After a failure the questions start unanswered.
  const fetched = useLoad(() => fetchLasting(beneficiary));

  const save = async (values: FormValues): Promise<void> => {
    // Without its id the back end would begin a second record. A save whose answer was lost may have begun the first.
    const known = data && (data.knownId || !mayHaveBegun.current) ? data : await load();
    const saved = savedOf(values, known.knownId);
    mayHaveBegun.current = true;
    const id = await saveSection(withRationDays(saved, known.record));
    mayHaveBegun.current = false;
    void personChanged(day.beneficiary_type, beneficiary.id);
    setData((held = known) => ({ record: { ...held.record, ...saved }, knownId: held.knownId || id }));
    setAnswered(lastingOf(saved));
  };

  return { record: data?.record ?? {}, minimums, lasting: { ...fetched.data, ...answered }, save };
}
