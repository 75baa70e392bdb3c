import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { BENEFICIARY_TYPES, isWomanType } from '../../../core/constants/beneficiaryLists';
import { isOnline } from '../../../core/network';
import { Api, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import type { ListRecord } from '../../../storage/cache/lists';
import { storeCategory, storedCategory } from '../../../storage/categories';

export type KnownWoman = Pick<ListRecord, 'id' | 'name' | 'dob' | 'husband_name' | 'mother_name'>;

type Take = (rows: KnownWoman[]) => void;

const TYPES = BENEFICIARY_TYPES.filter(isWomanType);

/** A failure leaves the hint with what it has. */
async function refresh(beneficiary_type: string, take: Take): Promise<void> {
  const { error, data } = await postSealed<KnownWoman[]>(Api.GET_BENEFICIARY_LIST, { beneficiary_type, awc_id: sessionIds().awc_id });
  if (error || !Array.isArray(data.data) || data.data.length === 0) return;
  take(data.data);
  await storeCategory(data.data, beneficiary_type).catch(() => undefined);
}

/** Hands over each category's local copy, and after it the server's list where the copy isn't today's. */
async function readKnownWomen(take: Take): Promise<void> {
  const refreshes: Promise<void>[] = [];
  for (const type of TYPES) {
    const { list, storedAt } = await storedCategory(type);
    take(list);
    const isStale = !storedAt || dayjs.unix(storedAt).isBefore(dayjs(), 'day');
    if (isStale && isOnline()) refreshes.push(refresh(type, take));
  }
  await Promise.all(refreshes);
}

/** One row for each id, the later one, in rising order of the ids. */
export const oneEach = (rows: KnownWoman[]): KnownWoman[] => Object.values(Object.fromEntries(rows.map(row => [row.id, row])));

/** The centre's mothers and girls, gathered once. */
export function useKnownWomen(isWanted: boolean): KnownWoman[] {
  const [known, setKnown] = useState<KnownWoman[]>([]);
  useEffect(() => {
    // The hint only informs, so nobody is told of a failure.
    if (isWanted) readKnownWomen(rows => setKnown(before => oneEach([...before, ...rows]))).catch(() => undefined);
  }, [isWanted]);
  return known;
}

const plain = (name: string): string => name.toLowerCase().replace(/\s+/g, ' ').trim();

/** Those whose name holds the text anywhere. */
export function namesakesOf(name: string, known: KnownWoman[]): KnownWoman[] {
  const sought = plain(name);
  return sought ? known.filter(woman => plain(woman.name ?? '').includes(sought)) : [];
}
