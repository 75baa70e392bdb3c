import { checkbox, choices, dayBetween, field, radio, REQUIRED_NO_STOP, YES_NO } from '../../../core/forms/build';
import type { FormField } from '../../../core/forms/definition';
import {
  AADHAAR_LENGTH,
  BIRTH_MEASURES,
  CATEGORY,
  DIVYANGJAN,
  FATHER_NAME,
  GENDERS,
  GOING_TO_SCHOOL,
  haemoglobinBlock,
  mandatory,
  mobile,
  MOTHER_NAME,
  NAME_NATIVE,
  personName,
} from '../../shared/fields';
import { ABHA, dateOfBirth, HEALTH_SERVICE, intervention, RESIDENT_TYPE, SUPPLEMENTS, type CategoryDefinition } from './common';

// Which of the three numbers and two birthdays is needed depends on the answers, so the form's checks ask for them.
const aadhaar = (name: string, label: string) => field('numeric', name, label, mandatory(AADHAAR_LENGTH));
const parentBorn = (name: string, label: string) => field('date', name, label, mandatory(...dayBetween([100, 'years'], [16, 'years'])));

const child = (...born: Parameters<typeof dayBetween>): FormField[] => [
  personName('name', 'Name of Child'),
  NAME_NATIVE,
  aadhaar('aadhar_number', 'Aadhaar Number of Child'),
  radio('is_child_aadhaar', 'Child does not have Aadhaar', YES_NO),
  aadhaar('mother_aadhaar_number', 'Aadhaar Number of Mother'),
  parentBorn('mother_dob', 'Date of Birth(Mother)'),
  radio('is_mother_aadhaar', 'Mother does not have Aadhaar', YES_NO),
  radio('aadhaar_available_of', 'Aadhaar available of', choices('Father', 'Guardian'), { required: true }),
  aadhaar('father_guardian_aadhaar_number', 'Aadhaar Number of Father/Guardian'),
  parentBorn('father_guardian_dob', 'Date of Birth(Father/Guardian)'),
  radio('gender_guardian', 'Gender(Guardian)', GENDERS, { required: true }),
  ...ABHA,
  dateOfBirth('Date of Birth(Child)', ...born),
  radio('gender', 'Gender(Child)', GENDERS, mandatory(REQUIRED_NO_STOP)),
];

const FAMILY = [FATHER_NAME, MOTHER_NAME, mobile('mobile', 'Mobile No(Father/Mother/Guardian)'), CATEGORY];

export const children0m6mFormDefinition: CategoryDefinition = {
  // The blank at the end belongs to the text by which its translations are found.
  heading: 'Children 0 months-06 months ',
  form_fields: [...child([6, 'months'], [0, 'months']), ...FAMILY, ...BIRTH_MEASURES, RESIDENT_TYPE, ...DIVYANGJAN],
  steps: [
    SUPPLEMENTS,
    intervention(
      radio('child_on_solid_food', 'Is the baby on complementary feeding?', YES_NO, mandatory(REQUIRED_NO_STOP)),
      haemoglobinBlock(),
      HEALTH_SERVICE,
    ),
  ],
};

export const children6m3yFormDefinition: CategoryDefinition = {
  heading: 'Children 6 months-03 years',
  form_fields: [...child([3, 'years'], [6, 'months']), ...FAMILY, RESIDENT_TYPE, ...DIVYANGJAN],
  steps: [
    SUPPLEMENTS,
    intervention(
      radio('child_on_solid_food', 'Is the child on complementary feeding?', YES_NO),
      checkbox('are_you_provided_with_afs', null, { additional_food_supplement: 'Additional food supplement' }),
      haemoglobinBlock(REQUIRED_NO_STOP),
      HEALTH_SERVICE,
    ),
  ],
};

export const children3y6yFormDefinition: CategoryDefinition = {
  heading: 'Children 3 years-06 years',
  form_fields: [...child([6, 'years'], [3, 'years']), GOING_TO_SCHOOL, ...FAMILY, RESIDENT_TYPE, ...DIVYANGJAN],
  steps: [
    SUPPLEMENTS,
    intervention(
      haemoglobinBlock(REQUIRED_NO_STOP),
      HEALTH_SERVICE,
      radio('additional_food_supplement', 'Are you provided with Additional Food Supplement?', YES_NO),
    ),
  ],
};
