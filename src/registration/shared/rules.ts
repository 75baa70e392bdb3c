import { asText } from '../../core/forms/checks';
import { localNameFilter, measureFilter, nameFilter } from '../../core/forms/inputFilters';
import { checkAlphaNumeric, withoutPunctuation } from '../../core/text/filters';
import { isEmpty, isNo, isYes, type FormRules, type FormValues, type SubmitCheck } from '../../ui/forms';

/** Older records hold categories that the forms no longer tell apart. */
export function casteCategoryOf(stored: unknown): string {
  const category = asText(stored);
  return ['', 'SC', 'ST'].includes(category) ? category : 'Other';
}

/** A stored height in centimetres. Six decimals are kept, which only drops the noise of binary fractions. */
export const inCentimetres = (height: unknown, unit: unknown): number => Number((Number(height) * (unit === 'inch' ? 2.54 : 1)).toFixed(6));

/** For a choice that can be changed, but not taken back by choosing "Select". */
export const keepsChoice = (choice: string): string | undefined => choice || undefined;

const hasDisability = ({ udid_flag }: FormValues) => isYes(udid_flag);

/** How the recurring fields behave in every registration form. A form lays its own rules over them. */
export const SHARED_RULES = {
  name: { filter: nameFilter },
  husband_name: { filter: nameFilter },
  father_name: { filter: nameFilter },
  mother_name: { filter: nameFilter },
  name_native: { filter: localNameFilter, text: ({ name_native }) => localNameFilter(asText(name_native)) },
  category: { text: ({ category }) => casteCategoryOf(category) },
  miscarried_before: { shown: ({ first_pregnancy }) => isNo(first_pregnancy) },
  going_to_school: { props: { tooltip: true } },
  birth_weight: { filter: measureFilter },
  birth_height: { filter: measureFilter },
  udid_type: { shown: hasDisability, filter: keepsChoice },
  udid_number: {
    shown: hasDisability,
    filter: text => withoutPunctuation(checkAlphaNumeric(text)),
    props: { maxLength: 18, tooltip: true },
  },
} satisfies FormRules;

/** The calendar of an infant's birth ends some days before the child is six months old. */
export const EARLIEST_INFANT_BIRTH = { limit: 175, type: 'days' } as const;

/** A pregnancy is known a month after the last period at the earliest. */
export const LATEST_LMP = { limit: 1, type: 'months' } as const;

export const UDID_CHECKS: SubmitCheck[] = [
  {
    when: values => hasDisability(values) && isEmpty(values.udid_type),
    text: 'Specify the type of Divyangta field is required',
  },
  {
    when: ({ udid_flag, udid_number }) => !isNo(udid_flag) && !isEmpty(udid_number) && asText(udid_number).length < 18,
    text: 'UDID must be exactly 18 digits/characters',
  },
];
