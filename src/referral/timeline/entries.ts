import dayjs, { type Dayjs } from 'dayjs';
import { holds } from '../../core/request';
import type { ReferralHistoryEntry } from './steps';

export interface ReferralCenter {
  center_id: number | string;
  center_name: string;
}

export const OUTCOMES = ['Fully Cured', 'Partially Recovered', 'No Change', 'Child Died'] as const;

/** What the worker has entered at the open steps. A pair of tabs that wasn't touched stands on its first. */
export interface Entries {
  centre?: ReferralCenter;
  refer_date?: string;
  admission?: 'Admitted' | 'Not Admitted';
  admission_date?: string;
  treatment?: (typeof OUTCOMES)[number];
  onward?: 'Yes' | 'No';
  recommendation?: 'Refer to Health Center' | 'Continue SNP';
  recommendation_date?: string;
}

/** What goes away with a step goes out of the entries too. */
export function withEntry(held: Entries, entry: Entries): Entries {
  if (entry.treatment) return entry.treatment === held.treatment ? held : entry;
  if (entry.onward === 'No') return { treatment: held.treatment, onward: 'No' };
  if (entry.admission === 'Not Admitted') return entry;
  return { ...held, ...entry };
}

export function isReady({ centre, refer_date, admission, admission_date, treatment, onward, recommendation_date }: Entries): boolean {
  if (treatment && (treatment !== 'Partially Recovered' || onward === 'No')) return true;
  return Boolean((centre && refer_date) || admission === 'Not Admitted' || admission_date || recommendation_date);
}

/** A death and a date can't be taken back, so they are asked about first. */
export function questionFor({ treatment, refer_date, admission_date, recommendation_date }: Entries): 'death' | 'date' | undefined {
  if (treatment === 'Child Died') return 'death';
  return refer_date || admission_date || recommendation_date ? 'date' : undefined;
}

/** The fields of the step that is sent. */
export function stepFields(entries: Entries): object {
  const { centre, refer_date, admission, admission_date, treatment, onward, recommendation, recommendation_date } = entries;
  return {
    ...(treatment && {
      treatment_status: treatment,
      referOtherCenter: onward === 'Yes',
      center_id: '',
      center_name: '',
      status: treatment === 'No Change' ? 'Close' : '',
    }),
    ...(centre && { center_id: centre.center_id, center_name: centre.center_name, status: 'Open', refer_date }),
    ...(admission === 'Not Admitted' && { admission_status: admission, admission_date: '' }),
    ...(admission_date && { admission_status: 'Admitted', admission_date }),
    ...(recommendation_date && {
      medical_assessment_recommendations: recommendation ?? 'Refer to Health Center',
      medical_assessment_recommendations_date: recommendation_date,
    }),
  };
}

/** Whether a referral's history shows the step with these very values. An onward referral adds an entry to it. */
export function holdsStep(history: ReferralHistoryEntry[], entries: Entries): boolean {
  const { centre, refer_date, admission, admission_date, treatment, recommendation_date } = entries;
  const current = history.at(-1);
  if (treatment && !holds(centre ? history.at(-2) : current, { treatment_status: treatment })) return false;
  if (centre) return holds(current, { center_id: centre.center_id, refer_date });
  if (admission_date) return holds(current, { admission_status: 'Admitted', admission_date });
  if (admission) return holds(current, { admission_status: admission });
  return !recommendation_date || holds(history[0], stepFields(entries));
}

/** How many days a calendar offers, today included: those begun since a time, and today also on a phone whose clock is behind. */
export function daysOffered(since: string | null | undefined, now: Dayjs, most: number, whenUnknown = most): number {
  const first = dayjs(since || null);
  return first.isValid() ? Math.max(1, Math.min(most, Math.ceil(now.diff(first, 'day', true)))) : whenUnknown;
}
