import { choices, dayBetween, exactLength, field, maxLength, minLength, radio, REQUIRED, REQUIRED_NO_STOP } from '../../core/forms/build';
import { asText } from '../../core/forms/checks';
import { getmaxDateValidationDataChildAadhaar, getminDateValidationDataChildAadhaar } from '../../core/forms/dateBounds';
import type { ValidationRule } from '../../core/forms/definition';
import { Api, dataOf } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import type { FieldRules, FormField, FormValues } from '../../ui/forms';

const starred = (...validations: ValidationRule[]) => ({ required: true, validations });

export const childAadhaarFields: FormField[] = [
  field('numeric', 'aadhar_number', "Child's Aadhaar Number", starred(REQUIRED, exactLength(12, 'digits'))),
  field('text', 'name', "Child's Full Name (as per Aadhaar)", starred(REQUIRED, minLength(2), maxLength(50))),
  field('date', 'dob', 'Date of birth (as per Aadhaar)', starred(REQUIRED, ...dayBetween([100, 'years'], [0, 'years']))),
  radio('gender', 'Gender', choices('M', 'F'), starred(REQUIRED_NO_STOP)),
];

export const startOfChildAadhaar = (child: ListRecord): FormValues => ({
  id: asText(child.id),
  old_aadhaar_flag: child.aadhar_flag,
  aadhar_flag: 'S',
  beneficiary_type: child.beneficiary_type,
  old_aadhaar: asText(child.aadhar_number),
  gender: child.gender ?? '',
});

/** The date of birth may change, but not the category. An infant's window ends some days before its sixth month does. */
export function birthWindow(type = ''): FieldRules {
  const earliest = getminDateValidationDataChildAadhaar(type);
  return {
    earliest: earliest?.type === 'months' ? { limit: 175, type: 'days' } : earliest,
    latest: getmaxDateValidationDataChildAadhaar(type),
  };
}

export const looksComplete = ({ aadhar_number, name, dob, gender }: FormValues): boolean =>
  asText(aadhar_number).length === 12 && asText(name).length > 1 && Boolean(dob && gender);

export async function saveChildAadhaar(child: ListRecord, values: FormValues): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const { aadhar_number, name, dob, gender } = values;
  const body = { ...values, awc_id, aww_id, update_b_uniqueid: `${Date.now()}${awc_id}` };
  dataOf(await savePerson(child, Api.CHILD_AADHAAR_UPDATE, body, { aadhar_flag: 'S', aadhar_number, name, dob, gender }));
}
