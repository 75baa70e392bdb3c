import type { DateUnit } from './dateBounds';
import type { FieldOption, FieldType, FormField, ValidationRule } from './definition';

// Short ways to write the definitions that are built into the app.

const test = (...params: unknown[]): ValidationRule => ({ type: 'test', params });

/** With and without the full stop are two texts, each with its own translations. */
export const REQUIRED: ValidationRule = { type: 'required', params: ['This field is required.'] };
export const REQUIRED_NO_STOP: ValidationRule = { type: 'required', params: ['This field is required'] };

export const minLength = (count: number): ValidationRule => ({
  type: 'min',
  params: [count, `This field cannot be less than ${count} characters.`],
});

export const maxLength = (count: number): ValidationRule => ({
  type: 'max',
  params: [count, `This field cannot be more than ${count} characters.`],
});

export const exactLength = (count: number, of: 'digits' | 'numbers' | 'characters'): ValidationRule =>
  test('len', `Must be exactly ${count} ${of}`, count);

export const mobileNumber = (firstDigitMessage: string): ValidationRule[] => [
  exactLength(10, 'numbers'),
  test('number_match', firstDigitMessage),
  test('phone', 'Invalid mobile number.'),
];

export const atLeast = (bound: number, unit: string): ValidationRule => test('minVal', `Cannot be less than ${bound} ${unit}`, bound);

export const atMost = (bound: number, unit: string): ValidationRule => test('maxVal', `Cannot be more than ${bound} ${unit}`, bound);

/** A height's bound in inches and in centimetres. */
export const inEitherUnit = (inInches: ValidationRule, inCentimetres: ValidationRule): ValidationRule =>
  test(...inInches.params, ...inCentimetres.params.slice(1));

type Back = [amount: number, unit: DateUnit];

/** A real day after the one `earliest` back from today, and not after the one `latest` back. */
export const dayBetween = (earliest: Back, latest: Back): ValidationRule[] => [
  test('date', 'Invalid date'),
  test('minDate', 'DD/MM/YYYY', 'The date must be greater than from {0}', ...earliest),
  test('maxDate', 'DD/MM/YYYY', 'The date must be less than from {0}', ...latest),
];

/** Each a caption and its value, or one text that is both. */
export const choices = (...entries: (string | [option: string, value: string])[]): FieldOption[] =>
  entries.map(entry => (typeof entry === 'string' ? { option: entry, value: entry } : { option: entry[0], value: entry[1] }));

export const YES_NO = choices(['Yes', '1'], ['No', '0']);
export const MALE_OR_FEMALE = choices(['Male', 'M'], ['Female', 'F']);

export const field = (type: FieldType, name: string, label: string | null, more?: Partial<FormField>): FormField => ({
  type,
  name,
  label,
  ...more,
});

/** Its options stand in a row. */
export const radio = (name: string, label: string, options: FieldOption[], more?: Partial<FormField>): FormField =>
  field('radio', name, label, { render_type: 'horizontal', form_field_options: options, ...more });

export const select = (name: string, label: string, options: FieldOption[], more?: Partial<FormField>): FormField =>
  field('select', name, label, { form_field_options: options, ...more });

/** `boxes` holds each option's caption by the key of its value. */
export const checkbox = (name: string, label: string | null, boxes: Record<string, string>): FormField =>
  field('checkbox', name, label, {
    form_field_options: Object.entries(boxes).map(([field_name, option]) => ({ option, field_name, value: 'true' })),
  });

export const block = (name: string, ...children: FormField[]): FormField => field('block', name, null, { form_field_children: children });
