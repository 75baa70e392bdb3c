/*
 * Keeps a log of who has opted out of rations and meals, who has asked to have them again and how
 * that was decided. The last entry in the list that belongs to a beneficiary is her present state,
 * so the order of the list matters and new entries belong at its end. The samples are made with
 * the same function as later entries, dated to the first of their month, and the rule on changes
 * reads nothing but that latest entry.
 */
import type { Dayjs } from 'dayjs';
import { clock } from '../clock';
import { counter, remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';
import { samplePerson, type Beneficiary } from './beneficiaries';

export type OptStatus = 'OPT OUT' | 'REQUEST' | 'ACCEPT' | 'REJECT';

/** Somebody's "No" to rations and meals, or a request to have them again, which a decision then changes. */
export interface OptEntry {
  unique_id: number;
  awc_id: number;
  beneficiary_id: number;
  beneficiary_type: string;
  beneficiary_name: string;
  mother_name: string;
  husband_name: string;
  status: OptStatus;
  /** "YYYY-MM-DD" */
  request_date: string;
  /** The day of the decision. */
  activity_date: string | null;
  rejection_reason: string;
}

const newId = counter(1);
const dayOf = (day: Dayjs) => day.format('YYYY-MM-DD');

/**
 * Only builds the entry and draws an id for it; the caller has to add it to optEntries(). The day
 * of a decision is filled in just for ACCEPT and REJECT, and then equals the request's day.
 */
export const optEntry = (person: Beneficiary, status: OptStatus, day: Dayjs): OptEntry => ({
  unique_id: newId(),
  awc_id: person.awc_id,
  beneficiary_id: person.id,
  beneficiary_type: person.beneficiary_type,
  beneficiary_name: person.name,
  mother_name: person.mother_name,
  husband_name: person.husband_name,
  status,
  request_date: dayOf(day),
  activity_date: status === 'ACCEPT' || status === 'REJECT' ? dayOf(day) : null,
  rejection_reason: '',
});

/**
 * The name must belong to a sample person at that centre, SAMPLE_CENTRE if none is given. The note
 * doesn't go into the entry.
 */
export const SAMPLE_OPT_OUTS: { name: string; centre?: number; status: OptStatus; monthsAgo: number; note: string }[] = [
  { name: 'Sarita Devi', status: 'OPT OUT', monthsAgo: 1, note: 'opted out last month, so a request can be sent' },
  { name: 'Anju Devi', centre: 1002, status: 'OPT OUT', monthsAgo: 1, note: 'opted out last month' },
  { name: 'Priya Maurya', status: 'OPT OUT', monthsAgo: 0, note: 'opted out this month' },
  { name: 'Phoolmati Devi', status: 'REQUEST', monthsAgo: 0, note: 'her request waits for the supervisor' },
  { name: 'Komal Pasi', status: 'REQUEST', monthsAgo: 0, note: 'her request waits for the supervisor' },
  { name: 'Nandini Kushwaha', status: 'REJECT', monthsAgo: 1, note: 'her request was rejected last month' },
  { name: 'Gudiya Maurya', status: 'ACCEPT', monthsAgo: 1, note: 'her request was approved last month' },
];

/** Oldest first. */
export const optEntries = remembered(() =>
  SAMPLE_OPT_OUTS.map(({ name, centre = SAMPLE_CENTRE, status, monthsAgo }) => ({
    ...optEntry(samplePerson(name, centre), status, clock.now().subtract(monthsAgo, 'month').startOf('month')),
    rejection_reason: status === 'REJECT' ? 'She gets her meals at the hostel' : '',
  })),
);

/**
 * Goes by place in the list, not by date; undefined for somebody who has never opted out.
 */
export const latestOptEntry = (beneficiaryId: number) => optEntries().findLast(entry => entry.beneficiary_id === beneficiaryId);

/**
 * Looks at each entry by itself, so an older one is found even if a newer one of the same person
 * has another status.
 */
export const optEntriesOf = (awcId: number, status: OptStatus) =>
  optEntries().filter(entry => entry.awc_id === awcId && entry.status === status);

/** The choice changes at most once a month, and not while a request waits. */
export function canUpdate(beneficiaryId: number, now: Dayjs): boolean {
  const latest = latestOptEntry(beneficiaryId);
  // The day of the decision counts before that of the request. With an ACCEPT of 1 May she is
  // refused until 31 May and free from 1 June; the same month of another year doesn't block her.
  return !latest || (latest.status !== 'REQUEST' && !now.isSame(latest.activity_date ?? latest.request_date, 'month'));
}
