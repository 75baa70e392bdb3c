import {
  atLeast,
  atMost,
  block,
  choices,
  exactLength,
  field,
  inEitherUnit,
  maxLength,
  minLength,
  mobileNumber,
  radio,
  REQUIRED,
  REQUIRED_NO_STOP,
  select,
  YES_NO,
} from '../../core/forms/build';
import type { FormField, ValidationRule } from '../../core/forms/definition';

// The fields that recur in the registration forms.

/** A starred field that has to be filled in. */
export const mandatory = (...validations: ValidationRule[]): Partial<FormField> => ({ required: true, validations });

export const personName = (name: string, label: string): FormField =>
  field('text', name, label, mandatory(REQUIRED, minLength(2), maxLength(50)));

export const NAME_NATIVE = field('text', 'name_native', 'Name in your language', { validations: [maxLength(150)] });
export const HUSBAND_NAME = field('text', 'husband_name', 'Husband Name');
export const FATHER_NAME = personName('father_name', 'Name of the Father/Guardian');
export const MOTHER_NAME = personName('mother_name', 'Name of the Mother');

export const mobile = (name: string, label: string, required = REQUIRED_NO_STOP): FormField =>
  field('phone', name, label, mandatory(required, ...mobileNumber('Number start from 9 or 8 or 7 or 6')));

export const CATEGORY = select('category', 'Category', choices('SC', 'ST', 'Other'), mandatory(REQUIRED));

export const GENDERS = choices('M', 'F');
export const GOING_TO_SCHOOL = radio('going_to_school', 'Child going to', choices(['Anganwadi Center', '0'], ['School', '1']));

export const MISCARRIED_BEFORE = radio('miscarried_before', 'Has there been a miscarriage before?', YES_NO);

export const heightUnit = (name: string, label: string): FormField => radio(name, label, choices(['Inch', 'inch'], ['CM', 'cm']));

export const birthWeight = (name: string, label: string, help: string): FormField =>
  field('float', name, label, { ...mandatory(REQUIRED, atLeast(0.5, 'kg'), atMost(8, 'kg')), help_text: help });

export const birthHeight = (name: string, label: string): FormField =>
  field('float', name, label, {
    ...mandatory(REQUIRED, inEitherUnit(atLeast(12, 'inch'), atLeast(38.01, 'cm')), inEitherUnit(atMost(30, 'inch'), atMost(66.44, 'cm'))),
    help_text: 'Height should be between 12 to 30 inches',
    other_help_text: 'Height should be between 38.01 to 66.44 cm',
  });

export const BIRTH_MEASURES = [
  birthWeight('birth_weight', 'Birth Weight Of the Child (kgs)', 'Weight should be between 0.5 to 8 Kgs'),
  heightUnit('birth_height_unit', 'Birth Height unit'),
  birthHeight('birth_height', 'Birth Height of the child (cm)'),
];

/** Whether the child has a disability, which, and its number. Type and number are checked by `UDID_CHECKS`. */
export const DIVYANGJAN = [
  radio('udid_flag', 'Is the child declared Divyangjan by the CMO Office/Medical Authority', YES_NO, mandatory(REQUIRED)),
  select('udid_type', 'If Yes, specify the type of Divyangta', choices('Movement', 'Mental', 'Seeing', 'Hearing', 'Speaking'), {
    required: true,
  }),
  field('text', 'udid_number', 'UDID Number'),
];

export const HAEMOGLOBIN = field('float', 'hb', 'Hemoglobin (g/dL)', {
  validations: [atLeast(5, '(g/dL)'), atMost(30, '(g/dL)')],
  help_text: 'Hemoglobin should be between 5 to 30 (g/dL)',
});

export const haemoglobinBlock = (...dateRules: ValidationRule[]): FormField =>
  block('haemoglobin_block', HAEMOGLOBIN, field('hidden', 'hb_test_date', 'Date of Test', { validations: dateRules }));

export const AADHAAR_LENGTH = exactLength(12, 'digits');

/** A date of birth can be left out where the year of birth is known. */
export const UNLESS_YEAR_KNOWN: ValidationRule = { type: 'when', params: ['yob', 'required', 'This field is required.'] };
