import { useEffect } from 'react';
import { askForList, useList, type ListRecord } from '../../../storage/cache/lists';

export type KnownWoman = Pick<ListRecord, 'id' | 'name' | 'dob' | 'husband_name' | 'mother_name'>;

/** The hint only informs, so nobody is told when a list can't be had. */
function useWomen(type: 'pregnant_woman' | 'lactating_mother' | 'adolescent_girl'): KnownWoman[] {
  const { list = [] } = useList(type);
  useEffect(() => void askForList(type, { isAhead: true }), [type]);
  return list;
}

/** One row for each id, the later one, in rising order of the ids. */
export const oneEach = (rows: KnownWoman[]): KnownWoman[] => Object.values(Object.fromEntries(rows.map(row => [row.id, row])));

/** The centre's mothers and girls, as the phone has them. */
export const useKnownWomen = (): KnownWoman[] =>
  oneEach([...useWomen('pregnant_woman'), ...useWomen('lactating_mother'), ...useWomen('adolescent_girl')]);

const plain = (name: string): string => name.toLowerCase().replace(/\s+/g, ' ').trim();

/** Those whose name holds the text anywhere. */
export function namesakesOf(name: string, known: KnownWoman[]): KnownWoman[] {
  const sought = plain(name);
  return sought ? known.filter(woman => plain(woman.name ?? '').includes(sought)) : [];
}
