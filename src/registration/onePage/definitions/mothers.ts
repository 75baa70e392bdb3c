import {
  atLeast,
  atMost,
  block,
  dayBetween,
  field,
  inEitherUnit,
  radio,
  REQUIRED,
  REQUIRED_NO_STOP,
  YES_NO,
} from '../../../core/forms/build';
import type { FormField, ValidationRule } from '../../../core/forms/definition';
import {
  birthHeight,
  birthWeight,
  CATEGORY,
  GENDERS,
  haemoglobinBlock,
  heightUnit,
  HUSBAND_NAME,
  mandatory,
  MISCARRIED_BEFORE,
  mobile,
  NAME_NATIVE,
  personName,
} from '../../shared/fields';
import {
  ABHA,
  dateOfBirth,
  HEALTH_SERVICE,
  intervention,
  OWN_AADHAAR,
  RESIDENT_TYPE,
  SUPPLEMENTS,
  type CategoryDefinition,
} from './common';

const woman = (nameLabel: string): FormField[] => [
  personName('name', nameLabel),
  NAME_NATIVE,
  HUSBAND_NAME,
  OWN_AADHAAR,
  ...ABHA,
  dateOfBirth('Date of Birth', [100, 'years'], [16, 'years']),
  mobile('mobile', 'Mobile No'),
];

export const heightRules = (leastCm: number): ValidationRule[] => [
  REQUIRED,
  inEitherUnit(atLeast(30, 'inch'), atLeast(leastCm, 'cm')),
  inEitherUnit(atMost(120, 'inch'), atMost(304.8, 'cm')),
];

export const weightRules = (leastKg: number): ValidationRule[] => [REQUIRED, atLeast(leastKg, 'kg'), atMost(300, 'kg')];

function measures(dateRule: ValidationRule, marks?: Partial<FormField>): FormField[] {
  const measuredOn = (name: string) => field('hidden', name, 'Date of Measurement', { validations: [dateRule] });
  const height = field('float', 'height', 'Height (cm)', {
    ...mandatory(...heightRules(76.2)),
    help_text: 'Height should be between 30 to 120 inches',
    other_help_text: 'Height should be between 76.2 to 304.8 cm',
    ...marks,
  });
  const weight = field('float', 'weight', 'Weight (kgs)', {
    ...mandatory(...weightRules(30)),
    help_text: 'Weight should be between 30 to 300 kgs',
    ...marks,
  });
  return [
    block('height_block', heightUnit('height_unit', 'Height unit'), height, measuredOn('height_capture_date')),
    block('weight_block', weight, measuredOn('weight_capture_date')),
    haemoglobinBlock(dateRule),
  ];
}

export const pregnantWomanFormDefinition: CategoryDefinition = {
  heading: 'Pregnant Woman',
  form_fields: [
    ...woman('Name of Pregnant Woman'),
    CATEGORY,
    radio('first_pregnancy', 'Is this your first pregnancy?', YES_NO, mandatory(REQUIRED)),
    MISCARRIED_BEFORE,
    field('date', 'lmp', 'Last Menstrual Period', mandatory(REQUIRED, ...dayBetween([9, 'months'], [0, 'months']))),
    RESIDENT_TYPE,
  ],
  steps: [
    { sub_heading: 'Health Tracking', form_fields: measures(REQUIRED, { pwValidation: true }) },
    SUPPLEMENTS,
    intervention(HEALTH_SERVICE),
  ],
};

export const lactatingMotherFormDefinition: CategoryDefinition = {
  heading: 'Lactating Mother',
  form_fields: [
    ...woman('Name of Lactating Mother'),
    field('date', 'delivery_date', 'Delivery Date', mandatory(REQUIRED, ...dayBetween([175, 'days'], [0, 'months']))),
    CATEGORY,
    radio('infant_gender', 'Infant Gender', GENDERS, mandatory(REQUIRED_NO_STOP)),
    RESIDENT_TYPE,
  ],
  steps: [
    {
      sub_heading: 'Health Tracking',
      form_fields: [
        birthWeight('infant_birth_weight', 'Birth Weight of infant (kgs)', 'Weight should be between 0.5 to 8 kgs'),
        heightUnit('infant_birth_height_unit', 'Birth Height of infant unit'),
        birthHeight('infant_birth_height', 'Birth Height of infant (cm)'),
        radio('delivery_time_breast_fed', 'Was the child breast fed during first hour of delivery?', YES_NO, mandatory(REQUIRED_NO_STOP)),
        radio('exclusively_breast_fed', 'Is the child exclusively breastfed?', YES_NO),
        ...measures(REQUIRED_NO_STOP),
      ],
    },
    SUPPLEMENTS,
    intervention(HEALTH_SERVICE),
  ],
};
