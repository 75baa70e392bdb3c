import { exactLength, field, maxLength, minLength, radio, REQUIRED, YES_NO } from '../../core/forms/build';
import { asText } from '../../core/forms/checks';
import { getmaxDateAgeValidationData, getminDateAgeValidationData } from '../../core/forms/dateBounds';
import type { ValidationRule } from '../../core/forms/definition';
import { lettersFilter } from '../../core/forms/inputFilters';
import type { UserSession } from '../../core/session';
import { isEmpty, isNo, isYes, type FieldRules, type FormField, type FormRules, type FormValues } from '../../ui/forms';
import { AADHAAR_LENGTH, GENDERS } from '../shared/fields';
import { uniqueIdOf } from '../shared/queueing';

/** A day up to today, and no further back than the child's age and these months. */
const withinAge = (extraMonths: number): ValidationRule[] => [
  { type: 'test', params: ['date', 'Invalid date'] },
  { type: 'when', params: ['age', 'checkMinDate', 'The date must be greater than from {0}', extraMonths] },
  { type: 'when', params: ['age', 'checkMaxDate', 'The date must be less than from {0}', 0] },
];

// An age counts whole months, so the birth lies up to one more back. A father may have died during the pregnancy.
const DOB = field('date', 'dob', 'Date of Birth', { validations: withinAge(1) });
const FATHER_DIED = field('date', 'father_decease_date', "Date of Father's Death", { validations: [REQUIRED, ...withinAge(10)] });
const MOTHER_DIED = field('date', 'mother_decease_date', "Date of Mother's Death", { validations: [REQUIRED, ...withinAge(1)] });

export const ORPHAN_FIELDS: FormField[] = [
  field('text', 'name', 'Name of Child', { validations: [REQUIRED, minLength(2), maxLength(50)] }),
  radio('gender', 'Gender', GENDERS, { validations: [REQUIRED] }),
  field('numeric', 'age', 'Age', { validations: [REQUIRED], help_text: 'Age in months' }),
  DOB,
  field('numeric', 'yob', 'Year of Birth', {
    validations: [
      exactLength(4, 'digits'),
      { type: 'test', params: ['yob', 'Invalid date'] },
      { type: 'test', params: ['maxDate', 'YYYY', 'The date must be less than from {0}', 0, 'years'] },
    ],
  }),
  field('numeric', 'aadhar_number', 'Aadhaar Number', { validations: [AADHAAR_LENGTH] }),
  radio('has_father_expired', 'Has the father expired?', YES_NO, { validations: [REQUIRED] }),
  FATHER_DIED,
  radio('has_mother_expired', 'Has the mother expired?', YES_NO, { validations: [REQUIRED] }),
  MOTHER_DIED,
];

const boundedByAge = ({ validations }: FormField): FieldRules => ({
  earliest: ({ age }) => getminDateAgeValidationData(validations, asText(age)),
  latest: ({ age }) => getmaxDateAgeValidationData(validations, asText(age)),
});

const parentRules = (question: string, died: FormField): FormRules => ({
  [question]: { alsoSets: answer => (isNo(answer) ? { [died.name!]: '' } : undefined) },
  [died.name!]: { ...boundedByAge(died), shown: values => isYes(values[question]) },
});

export const ORPHAN_RULES: FormRules = {
  name: { filter: lettersFilter },
  age: { props: { maxLength: 4 } },
  dob: { ...boundedByAge(DOB), locked: ({ yob }) => !isEmpty(yob) },
  yob: { locked: ({ dob }) => !isEmpty(dob) },
  ...parentRules('has_father_expired', FATHER_DIED),
  ...parentRules('has_mother_expired', MOTHER_DIED),
};

/** A correction is queued like a new record, and so gets a new unique id too. */
export function orphanPayload(values: FormValues, session: UserSession, now: number): FormValues {
  const { father_decease_date, mother_decease_date, ...others } = values;
  return {
    ...others,
    ...(!isEmpty(father_decease_date) && { father_decease_date }),
    ...(!isEmpty(mother_decease_date) && { mother_decease_date }),
    awc_id: session.awc_id ?? '',
    aww_id: session.id ?? '',
    aww_name: session.name ?? '',
    aww_mobile: session.mobile_number ?? '',
    b_uniqueid: uniqueIdOf(session, now),
  };
}
