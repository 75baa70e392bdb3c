import { getminDateValidationData } from '../../core/forms/dateBounds';
import type { FormField, FormValues } from '../../core/forms/definition';
import { lettersFilter } from '../../core/forms/inputFilters';
import { digitsOf } from '../../core/text/filters';
import { isYes, type FieldRules, type FormRules } from '../../ui/forms';

const wasNotHeld = ({ vhs_organized }: FormValues) => vhs_organized === '0' || vhs_organized === '';

const COUNT: FieldRules = { filter: digitsOf, locked: wasNotHeld };

/** By type, since the server's form may bring fields that the app has never heard of. */
export const TYPE_RULES: FormRules = { text: { filter: lettersFilter }, numeric: COUNT, float: COUNT };

const BY_NAME: FormRules = {
  awc_code: { locked: true },
  vhs_organized_date: { shown: values => isYes(values.vhs_organized) },
  number_of_participants: { props: { maxLength: 3 } },
  aww_present: { locked: wasNotHeld },
  cbe_organized_date: { shown: values => isYes(values.cbe_organized) },
  cbe_theme: { shown: values => isYes(values.cbe_organized) && Boolean(values.cbe_organized_date) },
};

const FROM_TODAY: FieldRules = { earliest: { type: 'days', limit: 1 } };

/** Where a rule reaches months back, that is for a saved date: the calendar itself begins today. */
export function rulesOfEvent(fields: FormField[]): FormRules {
  const reachingBack = fields.filter(({ validations }) => getminDateValidationData(validations)?.type === 'months');
  return { ...Object.fromEntries(reachingBack.map(({ name }) => [name, FROM_TODAY])), ...BY_NAME };
}
