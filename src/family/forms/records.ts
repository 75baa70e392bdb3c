import dayjs from 'dayjs';
import { DATE_FORMATS } from '../../core/dates';
import type { FormField, FormValues } from '../../core/forms/definition';
import type { FamilyHeadRecord, FamilyMemberRecord } from '../../storage/families/families';
import type { FamilySurveyCandidate, HeadKind } from '../people';
import { MATERNITY } from './definitions';

const GENDERS: Partial<Record<string, string>> = { M: '1', F: '0' };

/** What a form starts with of the person herself. A year alone is no date of birth. */
export function startOfPerson(candidate?: FamilySurveyCandidate) {
  const born = dayjs(candidate?.dob || null);
  return {
    beneficiary_id: candidate?.id ?? '',
    beneficiary_type: candidate?.beneficiary_type ?? '',
    name: candidate?.name ?? '',
    gender: candidate?.beneficiary_type === 'lactating_mother' ? '0' : (GENDERS[candidate?.gender ?? ''] ?? ''),
    dob: born.isValid() ? born.format(DATE_FORMATS.DD_MM_YYYY) : '',
    aadhar_number: String(candidate?.aadhar_number ?? ''),
  };
}

/** Only what the candidate has filled: a field that was locked and empty would bar her for good. */
export function lockedBy(candidate?: FamilySurveyCandidate): string[] {
  const start = startOfPerson(candidate);
  return (['aadhar_number', 'name', 'gender', 'dob'] as const).filter(name => start[name] !== '');
}

export const asksMaternity = (values: FormValues): boolean => values.current_marital_status === '1' && values.gender === '0';

/** The button waits for all that the worker has to enter, also where no rule would. */
export const checkAllFieldsFilled = (fields: FormField[], values: FormValues): boolean =>
  fields
    .filter(({ name }) => (name === 'maternity_status' ? asksMaternity(values) : name !== 'location' && name !== 'lgd_code'))
    .every(({ name = '' }) => (values[name] ?? '') !== '');

/** Where and when a person is recorded; together they are her id until the back end gives one. */
export interface Recording {
  awc_id: number | null;
  unixSeconds: number;
}

const idOf = ({ awc_id, unixSeconds }: Recording) => `${awc_id}${unixSeconds}`;

const inWords = (values: FormValues) => ({
  ...values,
  gender: values.gender === '0' ? 'F' : 'M',
  current_marital_status: values.current_marital_status === '0' ? 'Others' : 'Married',
});

function maternityOf(values: FormValues): string | undefined {
  if (values.current_marital_status === '0') return '';
  return asksMaternity(values) ? MATERNITY.find(({ value }) => value === values.maternity_status)?.option : undefined;
}

export const headRecord = (values: FormValues, member_type: HeadKind, recording: Recording): FamilyHeadRecord => ({
  ...inWords(values),
  maternity_status: maternityOf(values),
  members: [],
  family_id: idOf(recording),
  mmid: idOf(recording),
  parent_id: '1',
  member_type,
  awc_id: recording.awc_id,
});

function memberTypeOf({ relationship_with_head_of_family: relationship, gender }: FormValues): string {
  if (relationship === 'Husband') return 'Father';
  const isMale = relationship === 'Cousin' ? gender === '1' : ['Son', 'Brother', 'Grand son', 'Nephew'].includes(String(relationship));
  return isMale ? 'Male Children' : 'Female Children';
}

/** The copy that is sent gets the head's category in place of this one. */
export const memberRecord = (values: FormValues, family_id: string, recording: Recording): FamilyMemberRecord => ({
  ...inWords(values),
  isApiCall: false,
  family_id,
  mmid: idOf(recording),
  parent_id: '2',
  awc_id: recording.awc_id,
  member_type: memberTypeOf(values),
  lgd_code: '',
  location: '',
  category: 'SC',
});
