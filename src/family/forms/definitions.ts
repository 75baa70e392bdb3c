import { choices, exactLength, field, maxLength, minLength, radio, REQUIRED, select, YES_NO } from '../../core/forms/build';
import type { FormField, ValidationRule } from '../../core/forms/definition';
import type { HeadKind } from '../people';

const checkedBy = (...validations: ValidationRule[]) => ({ validation_type: 'string', validations }) as const;
const required = checkedBy(REQUIRED);

const AADHAAR = field('numeric', 'aadhar_number', 'UID/Aadhar Number', checkedBy(exactLength(12, 'digits')));
const GENDER = radio('gender', 'Gender', choices(['Male', '1'], ['Female', '0']), required);
const BIRTHDAY = field('date', 'dob', 'Date of Birth', required);
const MARITAL_STATUS = radio('current_marital_status', 'Current Marital Status', choices(['Married', '1'], ['Others', '0']), required);
const FOOD = radio('supplementary_food', 'Supplementary Food?', YES_NO, required);

const relationship = (options: string[], more?: Partial<FormField>) =>
  select('relationship_with_head_of_family', 'Relationship with Head of Family', choices(...options), more);

export const MATERNITY = choices(['Pregnant', '1'], ['Lactating', '2'], ['Others', '3']);

export const familyHeadFormDefinition: FormField[] = [
  AADHAAR,
  field('text', 'name', 'Name', required),
  GENDER,
  BIRTHDAY,
  field('text', 'location', 'Village/Ward'),
  field('text', 'lgd_code', 'Village/Ward/LGD code'),
  select('category', 'Category', choices('SC', 'ST', 'Other'), required),
  select('religion', 'Religion:', choices('Hindu', 'Muslim', 'Christian', 'Sikh', 'Buddhist', 'Jain', 'Others')),
  radio('minority_in_state', 'Minority in the State?', YES_NO, required),
  radio('resident_of_awc_area', 'Resident of this AWC area?', YES_NO, required),
  relationship(['Self']),
  MARITAL_STATUS,
  select('maternity_status', 'Maternity Status', MATERNITY),
  FOOD,
];

const memberForm = (...relationships: string[]): FormField[] => [
  AADHAAR,
  field('text', 'name', 'Name', checkedBy(REQUIRED, minLength(2), maxLength(50))),
  GENDER,
  BIRTHDAY,
  relationship(relationships, required),
  MARITAL_STATUS,
  FOOD,
];

/** By the kind of the family's head. */
export const familyMemberFormDefinition: Record<HeadKind, FormField[]> = {
  Mother: memberForm('Son', 'Daughter', 'Husband'),
  Father: memberForm('Son', 'Daughter'),
  Guardian: memberForm('Brother', 'Sister', 'Cousin', 'Grand daughter', 'Grand son', 'Niece', 'Nephew'),
};
