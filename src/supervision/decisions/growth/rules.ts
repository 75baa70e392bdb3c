import type { GrowthRow } from '../../centres/loads';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'];

/** "05 Sept" */
export function shortDate(date: string | undefined): string {
  const [, month, day] = date?.split('-') ?? [];
  return day ? `${day} ${MONTHS[Number(month) - 1]}` : '';
}

/** A measurement is corrected once, and a supervisor's own never. */
export function offerOf({ supervisor_entry_count, user_role }: Partial<GrowthRow>): 'correction' | 'supervisorsEntry' | undefined {
  if (Number(supervisor_entry_count) !== 0) return undefined;
  return Number(user_role) === 5 ? 'supervisorsEntry' : 'correction';
}
