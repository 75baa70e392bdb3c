import { choices, field, radio, select, YES_NO } from '../../../core/forms/build';
import { asText } from '../../../core/forms/checks';
import type { FormField, FormValues } from '../../../core/forms/definition';
import { localNameFilter, nameFilter } from '../../../core/forms/inputFilters';
import type { ListRecord } from '../../../storage/cache/lists';
import type { FormRules } from '../../../ui/forms/setup';

/** How one field of a record is changed. */
export interface Edit {
  fields: FormField[];
  rules: FormRules;
  start?: FormValues;
  /** Whether SUBMIT is enabled. */
  isReady: (values: FormValues) => boolean;
  /** What is sent. */
  changes: (values: FormValues) => FormValues;
}

const typed = (name: string, label: string, filter: (text: string) => string | undefined): Edit => ({
  fields: [field('text', name, label)],
  rules: { [name]: { star: true, filter, props: { maxLength: 150, placeholder: `Enter ${label}` } } },
  isReady: values => asText(values[name]).length >= 2,
  changes: values => ({ [name]: values[name] }),
});

function chosen(input: FormField, record: ListRecord): Edit {
  const name = input.name!;
  const before = asText(record[name]);
  return {
    fields: [input],
    rules: {},
    start: { [name]: before },
    isReady: values => ![before, ''].includes(asText(values[name])),
    changes: values => ({ [name]: values[name] }),
  };
}

const childNameFilter = (text: string): string =>
  text
    .replace(/[^A-Za-z\s.']/g, '')
    .replace(/([.'])\1+/g, '$1')
    .replace(/^[.']+/, '');

const UDID_LENGTH = 18;

function disability(record: ListRecord): Edit {
  const start = { udid_flag: asText(record.udid_flag), udid_type: asText(record.udid_type), udid_number: asText(record.udid_number) };
  const isYes = (values: FormValues) => asText(values.udid_flag) === '1';
  const onlyAddsNumber = isYes(start) && !start.udid_number;
  return {
    fields: [
      radio('udid_flag', 'Is the child declared Divyangjan by the CMO Office/Medical Authority', YES_NO),
      select('udid_type', 'If Yes, specify the type of Divyangta', choices('Movement', 'Mental', 'Seeing', 'Hearing', 'Speaking')),
      field('text', 'udid_number', 'UDID Number'),
    ],
    rules: {
      udid_flag: { star: true, locked: onlyAddsNumber },
      udid_type: { star: true, shown: isYes, locked: onlyAddsNumber && !!start.udid_type },
      udid_number: {
        shown: isYes,
        filter: text => text.replace(/[^A-Za-z0-9]/g, ''),
        props: { maxLength: UDID_LENGTH, tooltip: true, placeholder: 'Enter 18 digits UDID number' },
      },
    },
    start,
    isReady(values) {
      if (!isYes(values)) return asText(values.udid_flag) === '0' && start.udid_flag !== '0';
      return !!values.udid_type && (!start.udid_type || asText(values.udid_number).length === UDID_LENGTH);
    },
    changes: ({ udid_flag, udid_type, udid_number }) => (isYes({ udid_flag }) ? { udid_flag, udid_type, udid_number } : { udid_flag }),
  };
}

export const EDITS = {
  Mobile: (): Edit => ({
    fields: [field('phone', 'mobile_number', 'Mobile number')],
    rules: { mobile_number: { star: true, props: { placeholder: 'Enter mobile number' } } },
    isReady: values => asText(values.mobile_number).length === 10,
    changes: ({ mobile_number }) => ({ mobile_number }),
  }),
  'Husband Name': () => typed('husband_name', 'Husband Name', nameFilter),
  'Name In Local Language': () => typed('name_native', 'Name In Local Language', localNameFilter),
  'Name Of Child': () => typed('name', 'Name Of Child', childNameFilter),
  'Residence Type': record => chosen(select('resident_type', 'Residence Type', choices('Temporary', 'Permanent')), record),
  'Child Going To': record =>
    chosen(radio('going_to_school', 'Child Going To', choices(['Anganwadi Center', '0'], ['School', '1'])), record),
  'Child Declared Divyangjan': disability,
} satisfies Record<string, (record: ListRecord) => Edit>;

export type EditedField = keyof typeof EDITS;
