import { field, radio, REQUIRED_NO_STOP, YES_NO } from '../../../core/forms/build';
import { CATEGORY, FATHER_NAME, haemoglobinBlock, mobile, MOTHER_NAME, NAME_NATIVE, personName } from '../../shared/fields';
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

const IRON_LEVEL = field('float', 'iron_level', 'Iron Level (%)', {
  validations: [
    { type: 'test', params: ['minVal', 'Cannot be less than 10%', 10] },
    { type: 'test', params: ['maxVal', 'Cannot be more than 100(%)', 100] },
  ],
  help_text: 'Iron level should be 10% - 100%',
});

export const adolescentGirlFormDefinition: CategoryDefinition = {
  heading: 'Adolescent Girls',
  form_fields: [
    personName('name', 'Name of Adolescent Girl'),
    NAME_NATIVE,
    OWN_AADHAAR,
    ...ABHA,
    dateOfBirth('Date of Birth', [18, 'years'], [14, 'years']),
    FATHER_NAME,
    MOTHER_NAME,
    mobile('mobile', 'Mobile No(Father/Mother)'),
    CATEGORY,
    RESIDENT_TYPE,
  ],
  steps: [
    SUPPLEMENTS,
    intervention(
      radio('menstrual_cycle', 'Are you already in your menstrual cycle?', YES_NO),
      IRON_LEVEL,
      haemoglobinBlock(REQUIRED_NO_STOP),
      HEALTH_SERVICE,
    ),
  ],
};
