import { atLeast, atMost, block, choices, field, inEitherUnit, radio, REQUIRED, REQUIRED_NO_STOP } from '../../core/forms/build';
import type { FormDefinition, FormField, ValidationRule } from '../../core/forms/definition';

type Bounds = [least: number, most: number];

interface Category {
  formId: number;
  /** Of the height's block, which its value and date and then the weight's three follow; of the unit; of its first option. */
  ids: [block: number, unit: number, option: number];
  inch: Bounds;
  cm: Bounds;
  kg: Bounds;
  /** The help texts name other bounds than the checks. */
  help: { cm: Bounds; kg: Bounds };
  /** The messages say which bound was passed. */
  namesBounds?: boolean;
}

export const OUT_OF_RANGE = { height: 'The entered height is not within the range', weight: 'The entered weight is not within the range' };

const COMMON = {
  field_position: 'left',
  validation_type: 'string',
  status: 'active',
  placeholder: null,
  icon: null,
  help_text: null,
  other_help_text: null,
  render_type: null,
  validations: null,
  form_field_children: [],
  form_field_options: [],
} satisfies Partial<FormField>;

function definitionOf({ formId, ids: [firstId, unitId, optionId], inch, cm, kg, help, namesBounds }: Category): FormDefinition {
  const bounds = ([least, most]: Bounds, unit: string, message: string): ValidationRule[] =>
    [atLeast(least, unit), atMost(most, unit)].map(rule =>
      namesBounds ? rule : { ...rule, params: [rule.params[0], message, rule.params[2]] },
    );
  const [inInches, inCentimetres] = [bounds(inch, 'inch', OUT_OF_RANGE.height), bounds(cm, 'cm', OUT_OF_RANGE.height)];
  const between = (what: string, [least, most]: Bounds, unit: string) => `${what} should be between ${least} to ${most} ${unit}`;

  const date = (name: string, id: number) => field('hidden', name, 'Date of Measurement', { id, validations: [REQUIRED_NO_STOP] });
  const group = (name: string, label: string, id: number, children: FormField[]): FormField => ({
    ...COMMON,
    ...block(name, ...children.map(child => ({ ...COMMON, ...child, form_id: formId, parent_id: id }))),
    ...{ id, label, render_type: 'vertical', form_id: formId, parent_id: null },
  });
  const units = choices(['Inch', 'inch'], ['CM', 'cm']).map((option, place) => ({
    ...option,
    ...{ id: optionId + place, form_field_id: unitId, field_name: null, sub_title: null },
  }));

  const form_fields = [
    group('height_block', 'Height Block', firstId, [
      radio('height_unit', 'Height unit', units, { id: unitId }),
      field('float', 'height', 'Height (cm)', {
        id: firstId + 1,
        help_text: between('Height', inch, 'inches'),
        other_help_text: between('Height', help.cm, 'cm'),
        validations: [REQUIRED, ...inInches.map((rule, place) => inEitherUnit(rule, inCentimetres[place]))],
      }),
      date('height_capture_date', firstId + 2),
    ]),
    group('weight_block', 'Weight Block', firstId + 3, [
      field('float', 'weight', 'Weight (kgs)', {
        id: firstId + 4,
        help_text: between('Weight', help.kg, 'kgs'),
        validations: [REQUIRED, ...bounds(kg, 'kg', OUT_OF_RANGE.weight)],
      }),
      date('weight_capture_date', firstId + 5),
    ]),
  ];
  return [{ id: formId, heading: 'Growth Monitoring', sub_heading: null, form_fields }];
}

const CATEGORIES: Record<string, Category> = {
  children_0m_6m: {
    formId: 38,
    ids: [223, 340, 293],
    inch: [12, 30],
    cm: [38.01, 82.21],
    kg: [0.5, 15.02],
    help: { cm: [30.48, 76.2], kg: [0.5, 8] },
  },
  children_6m_3y: {
    formId: 39,
    ids: [62, 341, 295],
    inch: [18, 48],
    cm: [52.1, 119.26],
    kg: [3.15, 29.95],
    help: { cm: [45.72, 121.92], kg: [0.5, 20] },
  },
  children_3y_6y: {
    formId: 40,
    ids: [91, 342, 297],
    inch: [18, 60],
    cm: [72.18, 146.5],
    kg: [6.03, 50.91],
    help: { cm: [45.72, 152.4], kg: [0.5, 40] },
  },
  adolescent_girl: {
    formId: 42,
    ids: [275, 344, 301],
    inch: [30, 120],
    cm: [76.2, 304.8],
    kg: [15, 300],
    help: { cm: [76.2, 304.8], kg: [15, 300] },
    namesBounds: true,
  },
};

/** By beneficiary type. Who has none is not measured here. */
export const GROWTH_DEFINITIONS: Partial<Record<string, FormDefinition>> = Object.fromEntries(
  Object.entries(CATEGORIES).map(([type, category]) => [type, definitionOf(category)]),
);
