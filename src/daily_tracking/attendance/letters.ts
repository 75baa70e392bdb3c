import type { ChecklistEntry, DayChecklist } from '../../storage/day/checklist';

/** "A" attended, "M" had the morning snack. "H", the hot meal, is the distribution's and stays as it is. */
export type Letter = 'A' | 'M';

export const hasLetter = ({ amh_flag }: ChecklistEntry, letter: Letter | 'H'): boolean => amh_flag?.includes(letter) ?? false;

export const takesSnacks = ({ accept_nutrition }: ChecklistEntry): boolean => Number(accept_nutrition) === 1;

/** The newest letter stands in front, as the back end expects. */
export const withLetter = (entry: ChecklistEntry, letter: Letter, isOn: boolean): ChecklistEntry => ({
  ...entry,
  amh_flag: (isOn ? letter : '') + (entry.amh_flag ?? '').replace(letter, ''),
});

export interface Marks {
  list: ChecklistEntry[];
  /** Each child that was changed today, once, in the order of the last change. */
  changes: ChecklistEntry[];
}

/** The day's marks as the phone holds them. An older day's list tells who is on it, not what they received. */
export function marksOf(checklist: DayChecklist | null): Marks | null {
  if (!checklist || checklist.list.length === 0) return null;
  const { list, changes, isOfDay } = checklist;
  return isOfDay ? { list, changes } : { list: list.map(one => ({ ...one, amh_flag: '', tracking_id: '' })), changes: [] };
}

export function mark({ list, changes }: Marks, entry: ChecklistEntry, letter: Letter, isOn: boolean): Marks {
  const isSame = (other: ChecklistEntry) => other.beneficiary_id === entry.beneficiary_id;
  // The row that was pressed may not show her last letter yet.
  const changed = withLetter(list.find(isSame) ?? entry, letter, isOn);
  return {
    list: list.map(other => (isSame(other) ? changed : other)),
    changes: [...changes.filter(other => !isSame(other)), changed],
  };
}

/**
 * Lays the changes over the day's latest list. It may be newer than the one on screen, and what a child's letters say of
 * the hot meal is never the worker's to change here.
 */
export function onLatest({ changes }: Marks, latest: ChecklistEntry[]): Marks {
  const renewed = changes.map(entry => {
    const now = latest.find(one => one.beneficiary_id === entry.beneficiary_id);
    const own = (entry.amh_flag ?? '').replace('H', '');
    return now ? { ...now, amh_flag: own + (hasLetter(now, 'H') ? 'H' : '') } : entry;
  });
  return { list: latest.map(one => renewed.find(({ beneficiary_id }) => beneficiary_id === one.beneficiary_id) ?? one), changes: renewed };
}

/**
 * Puts what was submitted earlier before the new changes: the list that follows a save knows no changes any more. Each
 * child goes with her letters of now, since a meal may have been noted meanwhile.
 */
export function withEarlier({ list, changes }: Marks, earlier: Marks['changes']): Marks {
  const again = earlier
    .filter(({ beneficiary_id }) => !changes.some(one => one.beneficiary_id === beneficiary_id))
    .flatMap(({ beneficiary_id }) => list.filter(one => one.beneficiary_id === beneficiary_id));
  return { list, changes: [...again, ...changes] };
}
