import {
  atLeast,
  atMost,
  choices,
  dayBetween,
  field,
  MALE_OR_FEMALE,
  radio,
  REQUIRED,
  REQUIRED_NO_STOP,
  select,
  YES_NO,
} from '../../core/forms/build';
import type { FormField } from '../../core/forms/definition';
import { dateOfBirth } from '../onePage/definitions/common';
import {
  BIRTH_MEASURES,
  birthHeight,
  birthWeight,
  CATEGORY,
  DIVYANGJAN,
  GENDERS,
  GOING_TO_SCHOOL,
  HAEMOGLOBIN,
  heightUnit,
  HUSBAND_NAME,
  mandatory,
  MISCARRIED_BEFORE,
  mobile,
  MOTHER_NAME,
  NAME_NATIVE,
  personName,
} from '../shared/fields';
import { getAddressAndPincodeConfig, getNonAadhaarBeneficiaryConfig, identityProofConfig } from '../shared/withoutAadhaar';

const locked = (shown: FormField): FormField => ({ ...shown, editable: false });

const RESIDENCE = select('resident_type', 'Residence Type', choices('Temporary', 'Permanent'), mandatory(REQUIRED));

// Mothers and girls

const OWN_MOBILE = locked(mobile('mobile_number', 'Mobile Number'));

export const pregnantWomanNewFormDefinition: FormField[] = [
  ...getNonAadhaarBeneficiaryConfig(),
  { ...OWN_MOBILE, required: false },
  NAME_NATIVE,
  HUSBAND_NAME,
  CATEGORY,
  RESIDENCE,
  ...getAddressAndPincodeConfig(),
  field('date', 'lmp', 'Last Menstrual Period', mandatory(REQUIRED, ...dayBetween([9, 'months'], [0, 'months']))),
  radio('first_pregnancy', 'Is this first pregnancy?', YES_NO, mandatory(REQUIRED)),
  {
    ...MISCARRIED_BEFORE,
    ...mandatory({ type: 'when', params: ['first_pregnancy', 'dependRequried', 'This field is required.', '0'] }),
  },
  { type: 'subform', subformHeading: 'Details  of First ANC as per MCP Card (optional)' },
  field('date', 'first_anc_date', 'Date of First ANC', { validations: [{ type: 'test', params: ['date', 'Invalid date'] }] }),
  field('float', 'height', 'Height (cm)', {
    validations: [atLeast(76.2, 'cm'), atMost(304.8, 'cm')],
    help_text: 'Height should be between 76.2 to 304.8 cm',
  }),
  field('float', 'weight', 'Weight (kg)', {
    validations: [atLeast(30, 'kg'), atMost(300, 'kg')],
    help_text: 'Weight should be between 30 to 300 kgs',
  }),
  HAEMOGLOBIN,
];

export const lactatingMotherNewFormDefinition: FormField[] = [
  ...getNonAadhaarBeneficiaryConfig({ dobMinAge: 16 }),
  OWN_MOBILE,
  NAME_NATIVE,
  HUSBAND_NAME,
  CATEGORY,
  RESIDENCE,
  ...getAddressAndPincodeConfig(),
  field('date', 'delivery_date', 'Delivery Date', mandatory(REQUIRED, ...dayBetween([175, 'days'], [0, 'months']))),
  select('place_of_delivery', 'Place of Delivery', choices('Institutional', 'Home'), mandatory(REQUIRED)),
];

export const adolescentGirlNewFormDefinition: FormField[] = [
  ...getNonAadhaarBeneficiaryConfig({ dobMinAge: 14, dobMaxAge: 18 }),
  OWN_MOBILE,
  NAME_NATIVE,
  personName('mother_name', "Mother's Name"),
  CATEGORY,
  RESIDENCE,
  ...getAddressAndPincodeConfig(),
];

// Children

const PARENTS_MOBILE = locked(mobile('mobile_number', 'Mobile Number', REQUIRED));
const NAMES = [personName('name', 'Name of Child'), NAME_NATIVE];
const GENDER = radio('gender', 'Gender', GENDERS, mandatory(REQUIRED_NO_STOP));

const OFFICIAL_BIRTH = 'Date of Birth(As per official records)';
const INFANTS_BIRTH = dateOfBirth(OFFICIAL_BIRTH, [6, 'months'], [0, 'months']);

export const children0m6mNewFormDefinition: FormField[] = [
  PARENTS_MOBILE,
  ...NAMES,
  INFANTS_BIRTH,
  GENDER,
  MOTHER_NAME,
  CATEGORY,
  ...BIRTH_MEASURES,
  RESIDENCE,
  ...DIVYANGJAN,
];

export const children6m3yNewFormDefinition: FormField[] = [
  PARENTS_MOBILE,
  ...NAMES,
  dateOfBirth(OFFICIAL_BIRTH, [3, 'years'], [6, 'months']),
  GENDER,
  MOTHER_NAME,
  CATEGORY,
  RESIDENCE,
  ...DIVYANGJAN,
];

export const children3y6yNewFormDefinition: FormField[] = [
  PARENTS_MOBILE,
  // Only its place: the photo is no value of the form.
  { type: 'child_photo' },
  ...NAMES,
  dateOfBirth('Date of Birth', [6, 'years'], [3, 'years']),
  GENDER,
  GOING_TO_SCHOOL,
  MOTHER_NAME,
  CATEGORY,
  RESIDENCE,
  ...DIVYANGJAN,
];

// A newborn who is entered with its mother

const NEWBORN = [
  ...NAMES,
  locked(INFANTS_BIRTH),
  { ...GENDER, form_field_options: MALE_OR_FEMALE },
  birthWeight('birth_weight', 'Birth Weight (kg)', 'Weight should be between 0.5 to 8 Kgs'),
  heightUnit('birth_height_unit', 'Birth Height unit'),
  birthHeight('birth_height', 'Birth Height (cm)'),
];

const [motherName, motherGender, motherBorn] = getNonAadhaarBeneficiaryConfig({ dobMinAge: 16 });

/** She may choose them after the child is entered, so they aren't checked here. */
const mothersChoice = (choice: FormField): FormField => locked({ ...choice, validations: [] });

export const childDetailsFormDefinition: FormField[] = [
  locked({ ...motherName, name: 'parent_name', label: 'Mother Name' }),
  locked({ ...motherGender, name: 'parent_gender' }),
  locked({ ...motherBorn, name: 'parent_dob' }),
  ...identityProofConfig,
  PARENTS_MOBILE,
  ...NEWBORN,
  mothersChoice(CATEGORY),
  mothersChoice(RESIDENCE),
  ...DIVYANGJAN,
];

export const childDetailsMigrateFormDefinition: FormField[] = [
  PARENTS_MOBILE,
  ...identityProofConfig,
  ...NEWBORN,
  CATEGORY,
  RESIDENCE,
  ...DIVYANGJAN,
];
