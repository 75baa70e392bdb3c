import { asText } from '../../core/forms/checks';
import { digitsOf, removeLeadingZeros } from '../../core/text/filters';
import type { ListRecord } from '../../storage/cache/lists';
import { isEmpty, isNo, isYes, leavesOf, type FormField, type FormRules, type FormValues, type SubmitCheck } from '../../ui/forms';
import type { NutritionDayRecord } from './dayRecord';

// The rules of a section that asks whether a take-home ration was given, and for how many days.

const RATION_OPTION = 'Take Home Ration (THR)';

/** A section without the question hasn't said "No". */
const isNotGiven = (values: FormValues): boolean => 'provided_thr' in values && isNo(values.provided_thr);

export type RationRefusal = 'unverified' | 'notEligible';

function refusalOf({ aadhar_verified, accept_nutrition }: ListRecord): RationRefusal | undefined {
  if (aadhar_verified !== 'verified_success') return 'unverified';
  return isYes(accept_nutrition) ? undefined : 'notEligible';
}

export function rationRules(
  fields: FormField[],
  beneficiary: ListRecord,
  record: NutritionDayRecord,
  onRefused: (refusal: RationRefusal) => void,
): FormRules {
  const alsoSets = (_: string, __: FormValues, name: string) => (name === 'provided_thr' ? { provided_thr_days: '' } : undefined);
  const ofBoxes = ({ form_field_options }: FormField) => ({
    alsoSets,
    mayChange(name: string) {
      const isRation = form_field_options?.some(box => box.field_name === name && box.option === RATION_OPTION);
      const refusal = isRation && refusalOf(beneficiary);
      if (refusal) onRefused(refusal);
      return !refusal;
    },
  });

  return {
    ...Object.fromEntries(leavesOf(fields).flatMap(field => (field.type === 'checkbox' ? [[field.name, ofBoxes(field)]] : []))),
    provided_thr: { alsoSets },
    provided_thr_days: {
      filter: text => removeLeadingZeros(digitsOf(text)),
      locked: values => isNotGiven(values) || asText(beneficiary.accept_nutrition) === '0',
      text: values => (isNotGiven(values) && isNo(values.provided_thr_days) ? asText(record.provided_thr_days) : undefined),
    },
  };
}

export const RATION_CHECK: SubmitCheck = {
  when: ({ provided_thr, provided_thr_days: days }) => isYes(provided_thr) && !isEmpty(days) && Number(days) === 0,
  text: 'Provided THR days cannot be 0',
};

/** Days that were left empty are the ones already stored. */
export function withRationDays(values: FormValues, record: NutritionDayRecord): FormValues {
  if (isNotGiven(values)) return { ...values, provided_thr_days: '' };
  const isLeftEmpty = 'provided_thr_days' in values && isNo(values.provided_thr_days);
  return isLeftEmpty ? { ...values, provided_thr_days: record.provided_thr_days || 0 } : values;
}
