import { field, radio, YES_NO } from '../core/forms/build';
import type { FormField } from '../core/forms/definition';

/** A panel of a form, or a group of questions inside one. */
export const section = (name: string, label: string, form_field_children: FormField[]): FormField =>
  field('block', name, label, { form_field_children });

export const yesNo = (name: string, label: string, more?: Partial<FormField>): FormField => radio(name, label, YES_NO, more);
