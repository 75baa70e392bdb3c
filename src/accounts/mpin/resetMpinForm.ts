import type { FormField } from '../../core/forms/definition';

const mpinField = (id: number, name: string, label: string): FormField & { name: string } => ({
  id,
  parent_id: null,
  form_id: 47,
  name,
  label,
  help_text: null,
  other_help_text: null,
  type: 'mpin',
  placeholder: null,
  render_type: null,
  field_position: 'left',
  icon: null,
  validation_type: 'string',
  validations: [
    { type: 'required', params: ['This field is required.'] },
    { type: 'test', params: ['len', 'Must be exactly 4 numbers', 4] },
  ],
  status: 'active',
  form_field_children: [],
  form_field_options: [],
});

export const resetMpinForm = [
  {
    id: 47,
    heading: 'RESET MPIN',
    sub_heading: null,
    form_fields: [
      mpinField(334, 'current_mpin', 'Current MPIN'),
      mpinField(335, 'new_mpin', 'New MPIN'),
      mpinField(336, 'confirm_new_mpin', 'Confirm New MPIN'),
    ],
  },
];
