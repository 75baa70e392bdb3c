import { object } from 'yup';
import { FormataStringData } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import type { FormField, FormValues } from '../../core/forms/definition';
import { createFormSchema, faultsOf } from '../../core/forms/schema';
import { isLocked, isShown, rulesOfField, tickedOf, UNITS } from './fieldState';
import type { FormSetup, SubmitCheck } from './setup';

/** The types that keep a value under their own name. Other types are drawn by their form, which also starts them. */
const VALUE_TYPES = [
  ...['text', 'textarea', 'numeric', 'float', 'phone', 'mpin', 'date', 'hidden'],
  ...['radio', 'radio_height_unit', 'select', 'toggle_group', 'counter'],
];

/** The fields with each block's children in its place. A block that `keeps` refuses takes its children along. */
export const leavesOf = (fields: FormField[], keeps: (field: FormField) => boolean = () => true): FormField[] =>
  fields.filter(keeps).flatMap(field => (field.type === 'block' ? leavesOf(field.form_field_children ?? [], keeps) : field));

export function startValuesOf({ fields, start }: Pick<FormSetup, 'fields' | 'start'>): FormValues {
  const values = { ...start };
  for (const { name, type } of leavesOf(fields)) {
    if (!name || !VALUE_TYPES.includes(type)) continue;
    if (name in UNITS) values[name] = UNITS[name];
    else if (values[name] === undefined) values[name] = '';
  }
  return values;
}

/** The values that differ from those at the start. 1 and "1" are the same answer, and so are nothing and "". */
export const changedValues = (values: FormValues, start: FormValues): FormValues =>
  Object.fromEntries(Object.entries(values).filter(([name, value]) => asText(value) !== asText(start[name])));

/** What a keystroke or a choice changes: nothing when the field's filter drops it. */
export function changesOf(field: FormField, setup: FormSetup, values: FormValues, name: string, entered: unknown): FormValues {
  const { filter, alsoSets, mayChange } = rulesOfField(field, setup);
  const value = filter && typeof entered === 'string' ? filter(entered, values) : entered;
  if (value === undefined || mayChange?.(name) === false) return {};
  const isSame = asText(value) === asText(values[name]);
  return { [name]: value, ...(isSame ? undefined : alsoSets?.(asText(value), values, name)) };
}

/** The messages of the fields that break a rule. Only what is drawn is checked, and the type "hidden". */
export function faultsOfForm(setup: FormSetup, values: FormValues, t: (key: string) => string, isAsked = (_: FormField) => true) {
  const isDrawn = (field: FormField) =>
    [...VALUE_TYPES, 'checkbox'].includes(field.type) || rulesOfField(field, setup).widget !== undefined;
  const checked = leavesOf(setup.fields, field => (field.type === 'block' || isAsked(field)) && isShown(field, setup, values))
    .filter(field => isDrawn(field) && !(setup.trustsLocked && isLocked(field, setup, values)))
    .map(field => ({ ...field, form_field_children: null }));
  const ticks = checked
    .filter(({ type }) => type === 'checkbox')
    .map(({ name, form_field_options }) => [name, tickedOf(form_field_options, values)]);

  return faultsOf(object(createFormSchema(checked, {}, t, '', UNITS)), { ...values, ...Object.fromEntries(ticks) });
}

/** The text of the first check that holds. */
export const refusalOf = (checks: SubmitCheck[] | undefined, values: FormValues): string | undefined =>
  checks?.find(({ when }) => when(values))?.text;

/** The values with every date field as "YYYY-MM-DD". A text that only looks like a date stays. */
export function withWireDates(fields: FormField[], values: FormValues): FormValues {
  const sent = { ...values };
  for (const { name = '', type } of leavesOf(fields)) {
    const value = values[name];
    if (type === 'date' && typeof value === 'string') sent[name] = FormataStringData(value);
  }
  return sent;
}

/**
 * A correction sends all of its record back, and the one that its form began with may be old by then: so the entries go
 * over the newest. Those are what differs from anything in `seen`, which `onSubmit` is given. Undefined when the newest has
 * them already.
 */
export function overNewest<Values extends FormValues>(fields: FormField[], entered: Values, seen: Values[], newest: Values) {
  const now = withWireDates(fields, startValuesOf({ fields, start: newest }));
  const entries: FormValues = Object.assign({}, ...seen.map(before => changedValues(entered, before)));
  const changes = changedValues(entries, now);
  return Object.keys(changes).length > 0 ? ({ ...now, ...changes } as Values) : undefined;
}

/** A stored record as start values: its numbers as text, and its date fields as they are shown. Empty values stay. */
export function startFromRecord(fields: FormField[], record: FormValues): FormValues {
  const days = leavesOf(fields).flatMap(({ name, type }) => (type === 'date' ? name : []));
  const entryOf = (name: string, value: unknown) => {
    if (typeof value === 'number' && value !== 0) return String(value);
    const isDay = typeof value === 'string' && days.includes(name);
    return isDay ? value.replace(/^(\d{4})-(\d\d)-(\d\d)(?:[ T].*)?$/, '$3/$2/$1') : value;
  };
  return Object.fromEntries(Object.entries(record).map(([name, value]) => [name, entryOf(name, value)]));
}

/** For conditions: the answer 1, as a number or as text. */
export const isYes = (value: unknown): boolean => asText(value) === '1';

/** For conditions: 0, "0" and no answer at all are alike. */
export const isNo = (value: unknown): boolean => ['', '0'].includes(asText(value));

export const isEmpty = (value: unknown): boolean => asText(value) === '';
