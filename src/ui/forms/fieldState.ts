import dayjs from 'dayjs';
import { readDay } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import { exactLengthOf, getmaxDateValidationData, getminDateValidationData, type DateBound } from '../../core/forms/dateBounds';
import type { FieldOption, FormField, FormValues } from '../../core/forms/definition';
import { UNIT_OF_HEIGHT } from '../../core/forms/schema';
import { digitsOf } from '../../core/text/filters';
import { checkOnlyTwoDec } from '../../core/text/numbers';
import type { FieldRules, FieldState, FormRules, FormSetup, Rule } from './setup';

/** Heights are always entered in centimetres: their unit fields are never drawn. */
export const UNITS: FormValues = Object.fromEntries(Object.values(UNIT_OF_HEIGHT).map(name => [name, 'cm']));

const BY_TYPE: FormRules = {
  numeric: { filter: digitsOf },
  phone: { filter: digitsOf },
  float: { filter: checkOnlyTwoDec },
};

export const rulesOfField = ({ name = '', type }: FormField, { rules, typeRules }: FormSetup): FieldRules => ({
  ...BY_TYPE[type],
  ...typeRules?.[type],
  ...rules?.[name],
});

const ask = <Answer>(rule: Rule<Answer> | undefined, values: FormValues): Answer | undefined =>
  typeof rule === 'function' ? (rule as (values: FormValues) => Answer | undefined)(values) : rule;

export const isShown = (field: FormField, setup: FormSetup, values: FormValues): boolean =>
  !((field.name ?? '') in UNITS) && (ask(rulesOfField(field, setup).shown, values) ?? field.show_field_conditions?.(values) ?? true);

export const isLocked = (field: FormField, setup: FormSetup, values: FormValues): boolean =>
  ask(rulesOfField(field, setup).locked, values) ?? field.editable === false;

/** A day as the distance from today that the date field takes. An earliest distance means the day after it. */
function distanceOf(bound: DateBound | string | undefined, extraDays = 0): DateBound | undefined {
  if (typeof bound !== 'string') return bound;
  const day = readDay(bound);
  return day ? { type: 'days', limit: dayjs().startOf('day').diff(day, 'day') + extraDays } : undefined;
}

/** The keys of a checkbox field's ticked options, joined: what its rules check. */
export const tickedOf = (options: FieldOption[] | null | undefined, values: FormValues): string =>
  (options ?? []).flatMap(({ field_name }) => (field_name && Number(values[field_name]) ? field_name : [])).join();

/** The children of a group of switches are its choices. */
const switchesOf = (field: FormField, setup: FormSetup, values: FormValues): FieldOption[] | undefined =>
  field.type === 'toggle_group' && field.form_field_children?.length
    ? field.form_field_children
        .filter(child => isShown(child, setup, values))
        .map(child => ({ option: child.label ?? '', value: child.name ?? '', sub_title: child.help_text }))
    : undefined;

/** How a field that is shown looks with these values. */
export function stateOf(field: FormField, setup: FormSetup, values: FormValues): FieldState {
  const rules = rulesOfField(field, setup);
  const options = ask(rules.options, values) ?? switchesOf(field, setup, values) ?? field.form_field_options ?? [];
  const value = field.type === 'checkbox' ? tickedOf(options, values) : asText(values[field.name ?? '']);

  return {
    isLocked: isLocked(field, setup, values),
    star: ask(rules.star, values) ?? field.required ?? false,
    label: ask(rules.label, values) ?? (field.show_field_label?.(values) === false ? '' : (field.label ?? '')),
    help: ask(rules.help, values) ?? (field.other_help_text || field.help_text || ''),
    text: ask(rules.text, values) ?? field.format_value?.(value) ?? value,
    options,
    earliest: distanceOf(ask(rules.earliest, values), 1) ?? getminDateValidationData(field.validations),
    latest: distanceOf(ask(rules.latest, values)) ?? getmaxDateValidationData(field.validations),
    props: {
      maxLength: Number(exactLengthOf(field.validations)) || undefined,
      placeholder: field.placeholder ?? undefined,
      render_type: field.render_type,
      ...ask(rules.props, values),
    },
  };
}
