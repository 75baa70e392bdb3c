import { DATE_FORMATS, readDay } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import { calcFloat, CheckNumber } from '../../core/text/numbers';
import { isEmpty, isNo, type FormRules, type FormValues, type SubmitCheck } from '../../ui/forms';
import { keepsChoice, LATEST_LMP, SHARED_RULES } from '../shared/rules';

const addressFilter = (text: string): string => text.replace(/[^a-z\d\s.,/#-]/gi, '').trimStart();

/** A second point is dropped, and the digits behind it stay. */
const heightOrWeightFilter = (text: string): string => calcFloat(text.replace(/[^\d.]/g, '').replace(/(\..*)\./, '$1'));

export const GUIDED_RULES = {
  ...SHARED_RULES,
  address: { filter: addressFilter },
  pincode: { filter: CheckNumber },
  udid_flag: { alsoSets: answer => (isNo(answer) ? { udid_type: null, udid_number: null } : undefined) },
} satisfies FormRules;

/** By type: "Select" takes no choice back. */
export const CHOICES_STAY: FormRules = { select: { filter: keepsChoice } };

const hasFirstAnc = ({ first_anc_date }: FormValues) => !isEmpty(first_anc_date);

export const PREGNANCY_RULES: FormRules = {
  // The first ANC was given for the pregnancy of the earlier date.
  lmp: { latest: LATEST_LMP, alsoSets: () => ({ first_anc_date: '', height: '', weight: '', hb: '' }) },
  first_anc_date: {
    locked: ({ lmp }) => isEmpty(lmp),
    earliest: ({ lmp }) => asText(lmp),
    latest: ({ lmp }) => readDay(asText(lmp))?.add(12, 'weeks').format(DATE_FORMATS.DD_MM_YYYY),
  },
  height: { star: hasFirstAnc, filter: heightOrWeightFilter },
  weight: { star: hasFirstAnc, filter: heightOrWeightFilter },
  hb: { star: hasFirstAnc, filter: CheckNumber },
};

export const FIRST_ANC_CHECKS: SubmitCheck[] = Object.entries({
  height: 'Height field is required',
  weight: 'Weight field is required',
  hb: 'Hemoglobin field is required',
}).map(([name, text]) => ({ when: values => hasFirstAnc(values) && isEmpty(values[name]), text }));
