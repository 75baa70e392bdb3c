import { mixed, type AnyObjectSchema, type AnySchema, type ValidationError } from 'yup';
import { asText, checkOf, type Check } from './checks';
import type { FormField, FormValues } from './definition';

/** The fields that name a height's unit, by the name of the height. */
export const UNIT_OF_HEIGHT: Record<string, string> = {
  height: 'height_unit',
  infant_birth_height: 'infant_birth_height_unit',
  birth_height: 'birth_height_unit',
};

/**
 * The validators of a form's fields by name, for `yup.object(...)`. A block's children stand in its place; a field
 * without rules has none.
 *
 * `step` picks the one field at that position, counted from 1. `units` holds the units in which heights are measured
 * ("cm" or "inch").
 */
export function createFormSchema(
  fields: FormField[] | null | undefined,
  validators: Record<string, AnySchema> = {},
  t: (key: string) => string = key => key,
  step: number | '' = '',
  units: FormValues = {},
): Record<string, AnySchema> {
  const chosen = Number(step) > 0 ? (fields ?? []).slice(Number(step) - 1, Number(step)) : (fields ?? []);
  for (const { name, validations, form_field_children: children } of chosen) {
    if (children?.length) {
      createFormSchema(children, validators, t, '', units);
    } else if (name && validations?.length) {
      const inCentimetres = units[UNIT_OF_HEIGHT[name]] === 'cm';
      validators[name] = validatorOf(validations.flatMap(rule => checkOf(rule, { t, inCentimetres }) ?? []));
    }
  }
  return validators;
}

/** Tells of the first check that fails, in the order of the field's rules. */
function validatorOf(checks: Check[]): AnySchema {
  return mixed()
    .nullable()
    .test('rules', '', (value, { parent, createError }) => {
      const failed = checks.find(({ passes }) => !passes(asText(value), parent));
      if (!failed) return true;
      const { message } = failed;
      return createError({ message: typeof message === 'function' ? message(parent) : message });
    });
}

/** What is wrong with a form's values, by the name of the field. */
export function faultsOf(schema: AnyObjectSchema, values: FormValues): Partial<Record<string, string>> {
  try {
    // This runs at every key. No rule converts its value, and nobody reads where a fault was thrown.
    schema.validateSync(values, { abortEarly: false, strict: true, disableStackTrace: true });
    return {};
  } catch (error) {
    return Object.fromEntries((error as ValidationError).inner.map(({ path, message }) => [path, message]));
  }
}
