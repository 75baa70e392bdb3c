import { isChild, isWomanType } from '../../core/constants/beneficiaryLists';
import { genderWord } from '../../core/text/labels';
import type { ListRecord } from '../../storage/cache/lists';
import { written } from '../person';
import type { ConsentListItem } from './rows';

/** Purposes and types travel in English, whatever the app's language. */
export const PURPOSES = [
  'Care Management',
  'Break the Glass',
  'Public Health',
  'Healthcare Payment',
  'Disease Specific Healthcare Research',
  'Self-Requested',
];

export const RECORD_TYPES = [
  'OP Consultation',
  'Prescription',
  'Discharge Summary',
  'Diagnostic Report',
  'Immunization Record',
  'Health Document Record',
  'Wellness Record',
];

const codeOf = (label: string) => label.replaceAll(' ', '');

/** The labels of a consent's types, which come as the JSON text of their codes. An unknown code has the empty label. */
export function typeLabels(json: string | null | undefined): string[] {
  try {
    const codes: unknown = JSON.parse(json ?? '');
    return Array.isArray(codes) ? codes.map(code => RECORD_TYPES.find(label => codeOf(label) === code) ?? '') : [];
  } catch {
    return [];
  }
}

/** Times are "DD-MM-YYYY HH:mm:ss", or empty while not chosen. */
export interface ConsentEntries {
  purpose: string;
  from: string;
  to: string;
  /** Labels, in the order in which they were chosen. */
  types: string[];
  expiry: string;
}

const minuteOf = (time: string) => time.replace(/^(\d\d)-(\d\d)-(\d{4}) (\d\d:\d\d).*$/, '$3-$2-$1 $4');

export function periodFault({ from, to }: ConsentEntries): string | undefined {
  if (!from || !to || minuteOf(from) < minuteOf(to)) return undefined;
  return minuteOf(from) === minuteOf(to)
    ? 'Health information To cannot be same as From Date'
    : 'Health information To cannot be less than From Date';
}

/** Nothing while any of its values is missing. */
export function consentRequest(entries: ConsentEntries, abha_address: string | undefined, district_id: number | null) {
  const { purpose, from, to, types, expiry } = entries;
  if (![abha_address, district_id, types.length, purpose, from, to, expiry].every(Boolean)) return undefined;
  return {
    abha_address,
    district_id,
    health_information_type: types.map(codeOf),
    purpose,
    health_information_from: from,
    health_information_to: to,
    expiry,
  };
}

/** Then she is asked again. */
const ENDED = ['DENIED', 'EXPIRED', 'REVOKED'];

/** Whether a listed consent is the one that these entries ask for. */
export function isAskedBy({ purpose, from, to, types, expiry }: ConsentEntries, consent: ConsentListItem): boolean {
  const listed = [consent.health_information_from, consent.health_information_to, consent.expiry].map(time =>
    written(time, 'YYYY-MM-DD HH:mm'),
  );
  const isSame = (some: unknown[], others: unknown[]) => JSON.stringify(some) === JSON.stringify(others);
  return (
    !ENDED.includes(consent.status) &&
    consent.purpose === purpose &&
    isSame(listed, [from, to, expiry].map(minuteOf)) &&
    isSame(typeLabels(consent.health_information_type).sort(), [...types].sort())
  );
}

export function genderWordOf(person: ListRecord): string {
  if (isWomanType(person.beneficiary_type)) return 'Female';
  return isChild(person) ? genderWord(person.gender) : '';
}
