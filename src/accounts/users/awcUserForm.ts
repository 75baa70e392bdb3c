import type { FieldOption, FormField } from '../../core/forms/definition';

const field = (id: number, name: string, label: string, more: Partial<FormField>): FormField & { name: string } => ({
  id,
  parent_id: null,
  form_id: 49,
  name,
  label,
  help_text: null,
  other_help_text: null,
  placeholder: null,
  render_type: null,
  field_position: 'left',
  icon: null,
  validation_type: 'string',
  status: 'active',
  form_field_children: [],
  form_field_options: [],
  type: 'select',
  validations: null,
  ...more,
});

const option = (id: number, form_field_id: number, caption: string, value: string): FieldOption => ({
  id,
  form_field_id,
  option: caption,
  value,
  field_name: null,
  sub_title: null,
});

/** The form of a person who works at or around a centre. */
export const awcUserForm = [
  {
    id: 49,
    heading: 'AWC User',
    sub_heading: null,
    form_fields: [
      field(359, 'name', 'Name', {
        type: 'text',
        validations: [
          { type: 'required', params: ['This field is required.'] },
          { type: 'min', params: [3, 'This field cannot be less than 3 characters.'] },
          { type: 'max', params: [50, 'This field cannot be more than 50 characters.'] },
        ],
      }),
      field(360, 'mobile_number', 'Mobile No.', {
        type: 'phone',
        validations: [
          { type: 'required', params: ['This field is required'] },
          { type: 'test', params: ['len', 'Must be exactly 10 numbers', 10] },
          { type: 'test', params: ['number_match', 'Mobile number must start with 9 or 8 or 7 or 6'] },
          { type: 'test', params: ['phone', 'Invalid mobile number.'] },
        ],
      }),
      field(361, 'user_type_id', 'User Type', {
        validations: [{ type: 'required', params: ['This field is required'] }],
        form_field_options: [
          option(312, 361, 'AWW', '1'),
          option(313, 361, 'AWH', '2'),
          option(314, 361, 'ANM', '3'),
          option(315, 361, 'ASHA', '4'),
        ],
      }),
      field(362, 'status', 'Status', {
        form_field_options: [option(316, 362, 'Active', 'active'), option(317, 362, 'Inactive', 'inactive')],
      }),
    ],
  },
];
