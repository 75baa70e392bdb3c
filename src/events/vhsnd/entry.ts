import { FormataStringData, shownDay } from '../../core/dates';
import { ACTIVITIES, BENEFICIARIES, FUNCTIONARIES, SECTIONS, type Section, type SectionName } from './catalogue';

/** A count stays as it was typed or loaded; a mark is 1 or 0. */
export type Value = string | number | null;
type Values = Record<string, Value | undefined>;

export interface VhsndEntry extends Record<SectionName, Values> {
  /** "DD/MM/YYYY", both. */
  plannedDate: string | null;
  actualDate: string | null;
  /** Null while the server has no record. */
  createdAt: string | null;
}

export interface VhsndRecord {
  created_at?: string;
  planned_date?: string | null;
  /** Empty in a record that only the short forms have saved. */
  actual_date?: string;
  vhsnd_event_date?: string;
  /** The sections, each under its `loadedAs`. */
  [section: string]: unknown;
}

export const vhsndEntryOf = (record: VhsndRecord | null): VhsndEntry => ({
  ...(Object.fromEntries(SECTIONS.map(({ name, loadedAs }) => [name, { ...(record?.[loadedAs] as Values) }])) as Record<
    SectionName,
    Values
  >),
  plannedDate: shownDay(record?.planned_date) || null,
  actualDate: shownDay(record?.actual_date || record?.vhsnd_event_date) || null,
  createdAt: record?.created_at ?? null,
});

export const isOn = (value?: Value): boolean => value === 1 || value === '1';

/** A count of 0 is an answer. */
const isEntered = (count?: Value): boolean => (count ?? '') !== '';

const isFilled = (entry: VhsndEntry, { name, holds }: Section): boolean =>
  Object.values(entry[name]).some(holds === 'marks' ? isOn : isEntered);

export const hasParticipants = (entry: VhsndEntry): boolean =>
  Boolean(entry.actualDate) &&
  isFilled(entry, FUNCTIONARIES) &&
  BENEFICIARIES.rows.some(({ key }) => isEntered(entry.beneficiaries_total[key]));

export const hasActivities = (entry: VhsndEntry): boolean =>
  Boolean(entry.actualDate) && ACTIVITIES.every(activity => isFilled(entry, activity));

/** How many marks are on, or the sum of the counts; also of keys that the catalogue doesn't know. */
export function totalOfSection(entry: VhsndEntry, { name, holds }: Section): number {
  const values = Object.values(entry[name]);
  return holds === 'marks' ? values.filter(isOn).length : values.reduce<number>((sum, count) => sum + (Number(count) || 0), 0);
}

/** The entry's share of a save. */
export const bodyOfVhsnd = (entry: VhsndEntry) => ({
  actual_date: FormataStringData(entry.actualDate ?? ''),
  ...Object.fromEntries(SECTIONS.map(({ name, savedAs }) => [savedAs, entry[name]])),
});
