import { checkbox, choices, dayBetween, exactLength, field, radio, REQUIRED } from '../../../core/forms/build';
import type { FormField, FormSection } from '../../../core/forms/definition';
import { AADHAAR_LENGTH, mandatory, UNLESS_YEAR_KNOWN } from '../../shared/fields';

/** A category's form on one page, and the steps in which its growth and nutritional details are added. */
export interface CategoryDefinition {
  heading: string;
  form_fields: FormField[];
  steps: FormSection[];
}

export const OWN_AADHAAR = field('numeric', 'aadhar_number', 'Aadhaar Number', mandatory(REQUIRED, AADHAAR_LENGTH));

export const ABHA = [
  field('text', 'health_id', 'Abha Number', { validations: [exactLength(17, 'characters')] }),
  field('text', 'abha_address', 'ABHA Address'),
];

export const dateOfBirth = (label: string, ...window: Parameters<typeof dayBetween>): FormField =>
  field('date', 'dob', label, mandatory(...dayBetween(...window), UNLESS_YEAR_KNOWN));

export const RESIDENT_TYPE = radio('resident_type', 'Resident Type', choices('Permanent', 'Temporary'), mandatory(REQUIRED));

export const SUPPLEMENTS: FormSection = {
  sub_heading: 'Nutritional Supplements',
  form_fields: [
    checkbox('nutrition_suplement', 'Are you given any nutritional supplements?', {
      folic_acid: 'Folic acid',
      iron: 'Iron',
      vitamins: 'Vitamins',
      calcium: 'Calcium',
    }),
  ],
};

export const HEALTH_SERVICE = checkbox('health_service_availing', 'Which type of health service are you availing?', {
  health_service_allopath: 'Allopath',
  health_service_homeopath: 'Homeopathy',
  health_service_ayush: 'Ayush',
});

export const intervention = (...form_fields: FormField[]): FormSection => ({
  sub_heading: 'Nutritional Intervention',
  form_fields,
});
