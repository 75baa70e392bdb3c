import { checkbox, field, maxLength } from '../../core/forms/build';
import type { FormField } from '../../core/forms/definition';
import { mobileField, nameField } from '../contactFields';

/** The service centre's operator, the "VLE", whom the feedback is about. */
export interface Operator {
  name: string;
  mobile: string;
  vle_id: string;
}

export const FEEDBACK_HEADING = 'Feedback Form';

export const OPERATOR_FIELDS: FormField[] = [
  nameField('VLE Name'),
  mobileField('mobile', 'VLE Mobile Number'),
  field('text', 'vle_id', 'VLE ID', { validations: [maxLength(30)] }),
];

export const WORK_FIELDS: FormField[] = [
  checkbox('checklist_block', '', {
    form_for_pregnant_woman: 'Form for pregnant woman',
    form_for_lactating_mothers: 'Form for lactating mothers',
    form_for_children: 'Form for children',
    form_for_adolescent_girls_boys: 'Form for adolescent girls and boys',
    awc_infra: 'AWC infra',
    awc_checklist: 'AWC checklist',
  }),
  field('rating', 'rating', 'How would you rate him/her?'),
];
