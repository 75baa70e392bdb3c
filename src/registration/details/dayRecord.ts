import { asText } from '../../core/forms/checks';
import type { FormSection } from '../../core/forms/definition';
import { UNIT_OF_HEIGHT } from '../../core/forms/schema';
import { calcFloat } from '../../core/text/numbers';
import { isEmpty, leavesOf, type FormField, type FormValues } from '../../ui/forms';
import { heightRules, weightRules } from '../onePage/definitions/mothers';
import { inCentimetres } from '../shared/rules';

/** What the back end keeps of one beneficiary and day: a key for each field and box, and `id` once it is stored. */
export type NutritionDayRecord = FormValues & { id?: number | string };

/** Answers that outlast the day. The latest ones start their fields, and go with every section. */
const LASTING = ['child_on_solid_food', 'menstrual_cycle'];

export const lastingOf = (values: FormValues): FormValues =>
  Object.fromEntries(LASTING.filter(name => name in values && values[name] !== '').map(name => [name, values[name]]));

const boxesOf = ({ form_field_options }: FormField): string[] => (form_field_options ?? []).flatMap(({ field_name }) => field_name || []);

/** The places of the sections of which the record holds something. A box that wasn't ticked is 0; "No" is "0". */
export const completedOf = (sections: FormSection[], record: NutritionDayRecord): number[] =>
  sections.flatMap(({ form_fields }, place) => {
    const entered = leavesOf(form_fields).filter(({ type }) => type !== 'hidden');
    return entered.flatMap(field => [field.name ?? '', ...boxesOf(field)]).some(name => record[name]) ? place : [];
  });

function storedValueOf({ name = '', type }: FormField, record: NutritionDayRecord): unknown {
  const stored = record[name];
  if (isEmpty(stored)) return '';
  if (type !== 'float' && type !== 'numeric') return stored && typeof stored === 'number' ? String(stored) : stored;
  if (stored === 0) return '';
  if (name in UNIT_OF_HEIGHT) return String(inCentimetres(stored, record[UNIT_OF_HEIGHT[name]]));
  return name === 'weight' || name === 'hb' ? calcFloat(asText(stored)) : asText(stored);
}

export interface Day {
  beneficiary_id: unknown;
  beneficiary_type: string;
  /** "YYYY-MM-DD" */
  date: string;
}

export function sectionStartOf(fields: FormField[], record: NutritionDayRecord, day: Day, lasting: FormValues): FormValues {
  const stored = leavesOf(fields)
    .filter(({ name = '' }) => !LASTING.includes(name))
    .flatMap(field => [[field.name, storedValueOf(field, record)], ...boxesOf(field).map(box => [box, record[box] || 0])]);
  const dates = { hb_test_date: day.date, height_capture_date: day.date, weight_capture_date: day.date };
  return { ...Object.fromEntries(stored), ...day, ...dates, ...lasting, id: record.id ?? '' };
}

/** What a section's values become once they are saved: a lasting question that nobody answered isn't among them. */
export const savedOf = (values: FormValues, knownId: NutritionDayRecord['id']): NutritionDayRecord => ({
  ...Object.fromEntries(Object.entries(values).filter(([name, value]) => !LASTING.includes(name) || value !== '')),
  ...(knownId && { id: knownId }),
  form: 1,
});

/** A pregnant woman neither shrinks nor loses weight within the day. */
interface Minimums {
  height: number;
  weight: number;
}

export const FIRST_MINIMUMS: Minimums = { height: 76, weight: 30 };

export const minimumsAfter = (held: Minimums, record: NutritionDayRecord): Minimums => ({
  height: inCentimetres(record.height, record.height_unit) || held.height,
  // The field starts with two decimals, and must not be refused as it starts.
  weight: Number(calcFloat(asText(record.weight))) || held.weight,
});

/** A copy: the definition serves the next woman as it is. */
export const withMinimums = (fields: FormField[], least: Minimums): FormField[] =>
  fields.map(field => {
    const children = field.form_field_children;
    if (children) return { ...field, form_field_children: withMinimums(children, least) };
    if (!field.pwValidation) return field;
    return { ...field, validations: field.name === 'height' ? heightRules(least.height) : weightRules(least.weight) };
  });
