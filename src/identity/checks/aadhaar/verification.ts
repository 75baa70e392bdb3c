import dayjs from 'dayjs';
import { isChild } from '../../../core/constants/beneficiaryLists';
import { DATE_FORMATS } from '../../../core/dates';
import type { FilteredResponse } from '../../../core/envelope';
import {
  choices,
  dayBetween,
  exactLength,
  field,
  maxLength,
  minLength,
  radio,
  REQUIRED,
  REQUIRED_NO_STOP,
} from '../../../core/forms/build';
import type { FormField, FormValues } from '../../../core/forms/definition';
import { Api, errorOf, errorText, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { savePerson } from '../../../storage/cache/savePerson';
import type { CheckedRecord } from '../record';

export const AADHAAR_FIELDS: FormField[] = [
  field('text', 'name', 'Full name (as per Aadhaar)', { validations: [REQUIRED, minLength(2), maxLength(50)] }),
  field('numeric', 'aadhar_number', 'Aadhaar Number', { validations: [REQUIRED, exactLength(12, 'digits')] }),
  field('date', 'dob', 'Date of Birth', {
    validations: [...dayBetween([100, 'years'], [0, 'years']), { type: 'when', params: ['yob', 'required', 'This field is required.'] }],
  }),
  radio('gender', 'Gender', choices('M', 'F'), { validations: [REQUIRED_NO_STOP] }),
];

/** The person to whom an Aadhaar number belongs. */
export interface Holder {
  name?: string;
  dob?: string;
  gender?: string;
}

export const dateAs = (text: string | undefined, format: string): string | undefined =>
  text && dayjs(text).isValid() ? dayjs(text).format(format) : undefined;

/** A child on its mother's or guardian's number is verified with that person's details. */
export const standsOnAdult = (record: CheckedRecord) => isChild(record) && ['M', 'G'].includes(record.aadhar_flag ?? '');

/** A refusal with status 400 has its words inside `data`. */
export function refusalText(reply: FilteredResponse): string {
  const inner = Number(reply.data.status_code) === 400 && !namesErrors(reply) && reply.data.data?.message;
  return inner || errorText(reply);
}

export const namesErrors = ({ errors }: FilteredResponse): boolean => Object.keys(errors ?? {}).length > 0;

/** The details that take the place of the record's own. The back end is asked about an adult too, who keeps hers. */
export async function askForHolder(record: CheckedRecord): Promise<Holder> {
  if (isChild(record) && !standsOnAdult(record)) return {};
  const { awc_id, aww_id } = sessionIds();
  const body = { b_id: record.id, aadhar_flag: record.aadhar_flag, awc_id, aww_id };
  const reply = await postSealed<Holder>(Api.AADHAR_DETAILS_AUTOPOPULATE, body);
  if (reply.error) throw errorOf(reply, refusalText(reply));
  return (standsOnAdult(record) && reply.data.data) || {};
}

/** `values` are the form's, with the date as "YYYY-MM-DD". */
export function verifyAadhaar(record: CheckedRecord, values: FormValues, holder: Holder) {
  const { awc_id, aww_id } = sessionIds();
  const body = {
    name: holder.name || values.name,
    aadhar_number: values.aadhar_number,
    dob: dateAs(holder.dob, DATE_FORMATS.YYYY_MM_DD) ?? values.dob,
    gender: holder.gender || values.gender,
    b_id: record.id ?? null,
    aww_id,
    beneficiary_type: values.beneficiary_type,
    awc_id,
    aadhar_verified: record.aadhar_verified,
    aadhar_flag: record.aadhar_flag || 'S',
  };
  return savePerson(record, Api.VERIFY_AADHAR_V1, body, { aadhar_verified: 'verified_success' });
}

export const startOfCheck = (record: CheckedRecord): FormValues => ({
  beneficiary_type: record.beneficiary_type ?? 'pregnant_woman',
  name: record.name ?? '',
  aadhar_number: String(record.aadhar_number ?? ''),
  dob: dateAs(record.dob ?? undefined, DATE_FORMATS.DD_MM_YYYY) ?? record.dob ?? '',
  yob: String(record.yob ?? ''),
  gender: record.beneficiary_type === 'lactating_mother' ? 'F' : (record.gender ?? ''),
});
