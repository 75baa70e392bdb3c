import { dayBetween, field } from '../../core/forms/build';
import type { FormDefinition } from '../../core/forms/definition';

const outcome = (name: string, label: string, help_text = '') => field('toggle', name, label, { help_text, field_position: 'right' });

/** How a pregnancy ended: with one of the four outcomes, or with a delivery. */
export const migrateProfileForm: FormDefinition = [
  {
    id: 48,
    heading: 'Migrate Profile',
    form_fields: [
      field('toggle_group', 'migrate_profile_block', 'Any of the below relevant?', {
        render_type: 'vertical',
        form_field_children: [
          outcome('abortion_within_20_weeks', 'Had an Abortion?', '(within 20 weeks of Pregnancy)'),
          outcome('abortion_after_20_weeks', 'Had an Abortion?', '(after 20 weeks of Pregnancy due to some medical challenges)'),
          outcome('still_birth', 'Still Birth'),
          outcome('miscarriage', 'Miscarriage'),
        ],
      }),
      field('date', 'delivery_date', 'Delivery Date', { validations: dayBetween([6, 'months'], [0, 'months']) }),
    ],
  },
];
