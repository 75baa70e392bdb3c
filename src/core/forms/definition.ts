/** How forms are described, by the server and by the definitions built into the app. */

/** The values of the whole form, by field name. */
export type FormValues = Record<string, unknown>;

export interface ValidationRule {
  type: 'required' | 'min' | 'max' | 'email' | 'test' | 'when';
  /** What stands where depends on the type; a number may also come as text. */
  params: any[];
}

export interface FieldOption {
  id?: number;
  form_field_id?: number;
  /** The caption. */
  option: string;
  /** Where a checkbox keeps this choice's own value. */
  field_name?: string | null;
  value: string | number;
  sub_title?: string | null;
  label?: string;
}

export type FieldType =
  | 'text'
  | 'textarea'
  | 'numeric'
  | 'float'
  | 'phone'
  | 'date'
  | 'radio'
  | 'radio_height_unit'
  | 'select'
  | 'checkbox'
  | 'toggle_group'
  | 'counter'
  | 'mpin'
  | 'subform'
  /** Its children stand in its place. */
  | 'block'
  /** One switch of a group. */
  | 'toggle'
  /** Kept with the form, and not drawn. */
  | 'hidden'
  // Drawn by a widget that its form brings.
  | 'email'
  | 'rating'
  | 'child_photo';

export interface FormField {
  id?: number;
  parent_id?: number | null;
  form_id?: number;
  /** The key of the value in the form. A heading has none. */
  name?: string;
  label?: string | null;
  help_text?: string | null;
  other_help_text?: string | null;
  type: FieldType;
  placeholder?: string | null;
  render_type?: string | null;
  field_position?: number | string | null;
  icon?: string | null;
  validation_type?: string | null;
  validations?: ValidationRule[] | null;
  status?: string;
  /** The fields of a block, which stand in its place. */
  form_field_children?: FormField[] | null;
  form_field_options?: FieldOption[] | null;
  /** Only the red star: checks come from `validations` alone. */
  required?: boolean;
  editable?: boolean;
  /** The text that is shown for a value. */
  format_value?: (value: string) => string;
  show_field_conditions?: (values: FormValues) => boolean;
  show_field_label?: (values: FormValues) => boolean;
  /** A pregnant woman's measure, which can't go below the one recorded for the day. */
  pwValidation?: boolean;
  /** Of a switch. */
  tooltip_message?: string;
  /** What a switch asks before it changes. */
  confirmation_message?: string;
  /** The line that a "subform" shows. */
  subformHeading?: string;
  /**
   * A family member's relationship to a father, and to a guardian, in a definition that serves every head of a family. The
   * app's own has a form for each.
   */
  form_options?: FieldOption[];
  guradian_form_options?: FieldOption[];
}

export interface FormSection {
  id?: number;
  heading?: string | null;
  sub_heading?: string | null;
  form_fields: FormField[];
}

export type FormDefinition = FormSection[];
