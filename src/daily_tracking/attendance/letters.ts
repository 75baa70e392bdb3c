import type { ChecklistEntry } from '../../storage/day/checklist';

/** "A" attended, "M" had the morning snack. "H", the hot meal, is the distribution's and stays as it is. */
export type Letter = 'A' | 'M';

export const holds = ({ amh_flag }: ChecklistEntry, letter: Letter): boolean => amh_flag?.includes(letter) ?? false;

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

export function mark({ list, changes }: Marks, entry: ChecklistEntry, letter: Letter, isOn: boolean): Marks {
  const isSame = (other: ChecklistEntry) => other.beneficiary_id === entry.beneficiary_id;
  const changed = withLetter(entry, letter, isOn);
  return {
    list: list.map(other => (isSame(other) ? changed : other)),
    changes: [...changes.filter(other => !isSame(other)), changed],
  };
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
