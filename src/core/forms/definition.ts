/** How forms are described, by the server and by the definitions built into the app. */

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

export interface FormField {
  id?: number;
  parent_id?: number | null;
  form_id?: number;
  /** The key of the value in the form. */
  name: string;
  label?: string | null;
  help_text?: string | null;
  other_help_text?: string | null;
  type: string;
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
}

export interface FormSection {
  id?: number;
  heading?: string | null;
  sub_heading?: string | null;
  form_fields: FormField[];
}

export type FormDefinition = FormSection[];
