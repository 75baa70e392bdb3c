import { field, maxLength, minLength, mobileNumber, REQUIRED, REQUIRED_NO_STOP } from '../core/forms/build';
import type { FormField } from '../core/forms/definition';

export const nameField = (label: string): FormField =>
  field('text', 'name', label, { validations: [REQUIRED, minLength(3), maxLength(50)] });

export const mobileField = (name: string, label: string): FormField =>
  field('phone', name, label, {
    validations: [REQUIRED_NO_STOP, ...mobileNumber('Mobile number must start with 9 or 8 or 7 or 6')],
  });
