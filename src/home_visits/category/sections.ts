import type { HomeVisitLists } from '../../storage/homeVisitLists';

export type Section = keyof HomeVisitLists;

/** "YYYY-MM-DD" */
interface VisitDate {
  visit_due_date?: string | null;
  visit_actual_date?: string | null;
}

/** One beneficiary with her visits of a section. */
interface CategoryRow {
  id?: number;
  beneficiary_id: number;
  beneficiary_type: string;
  beneficiary?: { name?: string; mother_name?: string };
  visit_dates?: VisitDate[];
}

export interface Card extends VisitDate {
  key: string;
  row: CategoryRow;
  section: Section;
  mark: 'visited' | 'due' | 'upcoming' | 'blocked';
  /** A press records the visit. */
  responds: boolean;
}

/** One card for each visit. Of a beneficiary's late visits only the first can be made up for. */
export const cardsOf = (lists: HomeVisitLists | undefined, section: Section): Card[] =>
  ((lists?.[section]?.data ?? []) as CategoryRow[]).flatMap(row =>
    (row.visit_dates ?? []).map((dates, place): Card => {
      const open = section === 'upcoming' ? 'upcoming' : section === 'late' && place > 0 ? 'blocked' : 'due';
      const mark = dates.visit_actual_date ? 'visited' : open;
      return { ...dates, key: `${row.id} ${place}`, row, section, mark, responds: section === 'today' || mark === 'due' };
    }),
  );

export const withCount = (data: { id?: number }[] = []) => ({ due_total_count: data.length, data });

/** A visit of today leaves its section; a late one stays there with its day. */
export function afterVisit(lists: HomeVisitLists, { row: { id }, section }: Card, date: string): HomeVisitLists {
  if (section === 'today') return { ...lists, today: withCount(lists.today.data.filter(row => row.id !== id)) };

  const visited = lists.late.data.find(row => row.id === id);
  const withDay = ([first, ...later]: VisitDate[]) => [{ ...first, visit_actual_date: date }, ...later];
  const data = (lists.late.data as CategoryRow[]).map(row =>
    row === visited ? { ...row, visit_dates: withDay(row.visit_dates ?? []) } : row,
  );
  return { ...lists, late: { ...lists.late, data } };
}

/**
 * Once it is recorded, a fresh list shows the visit no longer, or with its day. The row's own number may change with each
 * visit.
 */
export const isRecorded = (fresh: HomeVisitLists, { row: { beneficiary_id }, visit_due_date }: Card, date: string): boolean =>
  !Object.values(fresh)
    .flatMap(({ data }) => data as CategoryRow[])
    .filter(row => row.beneficiary_id === beneficiary_id)
    .flatMap(row => row.visit_dates ?? [])
    .some(visit => visit.visit_due_date === visit_due_date && visit.visit_actual_date !== date);
