import dayjs from 'dayjs';
import { object } from 'yup';
import { getmaxDateAgeValidationData, getmaxDateValidationData, getminDateAgeValidationData, getminDateValidationData } from './dateBounds';
import type { FormField, ValidationRule } from './definition';
import { createFormSchema } from './schema';

const field = (name: string, ...rules: [ValidationRule['type'], ...any[]][]): FormField => ({
  name,
  type: 'text',
  validations: rules.map(([type, ...params]) => ({ type, params })),
});

/** The message under the field, or undefined when its value is accepted. */
function errorOf(fields: FormField[], name: string, values: Record<string, unknown>, units = {}): string | undefined {
  const schema = object(createFormSchema(fields, {}, text => `t(${text})`, '', units));
  try {
    schema.validateSyncAt(name, values);
    return undefined;
  } catch (error) {
    return (error as Error).message;
  }
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe('a date field accepts what its picker offers, and nothing more', () => {
  const age = 8;
  const rulePairs: Record<string, [ValidationRule['type'], ...any[]][]> = {
    'the last 9 months': [
      ['test', 'minDate', 'DD/MM/YYYY', 'after {0}', 9, 'months'],
      ['test', 'maxDate', 'DD/MM/YYYY', 'before {0}', 0, 'months'],
    ],
    'birth of a child of 3 to 6 years': [
      ['test', 'minDate', 'DD/MM/YYYY', 'after {0}', 6, 'years'],
      ['test', 'maxDate', 'DD/MM/YYYY', 'before {0}', 3, 'years'],
    ],
    'this month': [
      ['test', 'checkCurrentMonth', 'not this month'],
      ['test', 'maxDate', 'DD/MM/YYYY', 'before {0}', 0, 'days'],
    ],
    'as far back as the given age': [
      ['when', 'age', 'checkMinDate', 'after {0}', 5],
      ['when', 'age', 'checkMaxDate', 'before {0}', 2],
    ],
  };
  const clocks = ['2024-02-29T12:00:00', '2024-03-31T00:00:00', '2025-03-01T23:59:59.999'];

  test.each(Object.keys(rulePairs).flatMap(name => clocks.map(clock => [name, clock])))('%s, at %s', (name, clock) => {
    jest.setSystemTime(new Date(clock));
    const dated = field('day', ...rulePairs[name]);
    const rules = dated.validations;
    const min = getminDateValidationData(rules) ?? getminDateAgeValidationData(rules, age)!;
    const max = getmaxDateValidationData(rules) ?? getmaxDateAgeValidationData(rules, age)!;
    const earliest = dayjs().subtract(min.limit, min.type).add(1, 'day');
    const latest = dayjs().subtract(max.limit, max.type);

    const refused = (day: dayjs.Dayjs) => errorOf([dated], 'day', { day: day.format('DD/MM/YYYY'), age }) !== undefined;
    expect([earliest.subtract(1, 'day'), earliest, latest, latest.add(1, 'day')].map(refused)).toEqual([true, false, false, true]);
  });
});

test.each([
  ['maxDate 0 names tomorrow', ['maxDate', 'DD/MM/YYYY', 'before {0}', 0, 'months'], '01/01/2030', 't(before 16/06/2024)'],
  ['minDate names its bound', ['minDate', 'DD/MM/YYYY', 'after {0}', 9, 'months'], '15/09/2023', 't(after 15/09/2023)'],
  ['a day that the calendar lacks', ['maxDate', 'DD/MM/YYYY', 'before {0}', 0, 'days'], '31/02/2023', 't(before 16/06/2024)'],
  ['13 without another date is no rule', ['minDate', 'DD/MM/YYYY', 'after {0}', 13, 'years'], '01/01/1900', undefined],
  ['a year up to this one', ['maxDate', 'YYYY', 'before {0}', 0, 'years'], '2024', undefined],
  ['next year', ['maxDate', 'YYYY', 'before {0}', 0, 'years'], '2025', 't(before 2025)'],
  ['an unreadable year', ['maxDate', 'YYYY', 'before {0}', 0, 'years'], 'x', 't(before 2025)'],
])('date message: %s', (_, params, day, expected) => {
  jest.setSystemTime(new Date('2024-06-15T10:00:00'));
  expect(errorOf([field('day', ['test', ...params])], 'day', { day })).toBe(expected);
});

test.each<[string, [ValidationRule['type'], ...any[]], unknown, boolean]>([
  ['no value', ['required', 'm'], null, false],
  ['an empty list', ['required', 'm'], [], false],
  ['the number 0', ['required', 'm'], 0, true],
  ['blanks', ['min', 2, 'm'], 'a   ', false],
  ['no value', ['min', 2, 'm'], undefined, false],
  ['no value', ['max', 3, 'm'], null, true],
  ['commas', ['test', 'len', 'm', 12], '1234,5678,9012', true],
  ['11 digits', ['test', 'len', 'm', 12], '12345678901', false],
  ['a leading 0', ['test', 'phone', 'm'], '0123456789', false],
  ['no value', ['test', 'number_match', 'm'], '', false],
  ['a beginning', ['test', 'number_match', 'm'], '98765', true],
  ['the bound', ['test', 'minVal', 'm', 0.5], '0.5', true],
  ['less', ['test', 'minVal', 'm', 0.5], '0.4', false],
  ['no number', ['test', 'maxVal', 'm', 5], 'x', false],
  ['no special character', ['test', 'regex', 'm'], 'Abcdefg1', false],
  ['a strong password', ['test', 'regex', 'm'], 'Abcdef1@', true],
  ['a day that the calendar lacks', ['test', 'date', 'm'], '31/02/2021', false],
  ['a pincode', ['test', 'customRegex', 'm', /^[1-9]\d{5}$/], '012345', false],
  ['no at sign', ['email', 'm'], 'a.b.in', false],
  ['any value', ['test', 'unheardOf', 'm'], '', true],
])('%s under %j', (_, rule, value, accepted) => {
  expect(errorOf([field('x', rule)], 'x', { x: value }) === undefined).toBe(accepted);
});

test.each<[string, any[], unknown, Record<string, unknown>, boolean]>([
  ['either of two: neither', ['yob', 'required', 'm'], '', { yob: '' }, false],
  ['either of two: the other', ['yob', 'required', 'm'], '', { yob: 1990 }, true],
  ['asked for by a yes', ['asked', 'dependRequried', 'm'], '', { asked: 1 }, false],
  ['not asked for', ['asked', 'dependRequried', 'm'], '', { asked: '0' }, true],
  ['both 0', ['boys', 'atleastOne', 'm'], '0', { boys: 0 }, false],
  ['one not 0', ['boys', 'atleastOne', 'm'], '0', { boys: 2 }, true],
  ['a mother marked 0 needs no number', ['aadhaar', 'checkMother', 'm'], '', { has_mother_expired: 0 }, true],
  ['any other does', ['aadhaar', 'checkMother', 'm'], '', { has_mother_expired: '1' }, false],
  ['12 at the birth', ['mother', 'minDate', 'DD/MM/YYYY', 'm', 13, 'years'], '01/06/2012', { mother: '01/01/2000' }, false],
  ['13 at the birth', ['mother', 'minDate', 'DD/MM/YYYY', 'm', 13, 'years'], '01/06/2013', { mother: '01/01/2000' }, true],
  ['no mother given', ['mother', 'minDate', 'DD/MM/YYYY', 'm', 13, 'years'], '01/06/1913', { mother: '' }, true],
])('beside another field: %s', (_, params, value, others, accepted) => {
  jest.setSystemTime(new Date('2024-06-15T10:00:00'));
  expect(errorOf([field('x', ['when', ...params])], 'x', { x: value, ...others }) === undefined).toBe(accepted);
});

test('a field tells of its first failing rule, and a height takes the bound of its unit', () => {
  const block: FormField = {
    ...field('block', ['required', 'never asked']),
    form_field_children: [field('height', ['required', 'needed'], ['test', 'minVal', '12 inch', 12, '38 cm', 38], ['max', 1, 'too long'])],
  };
  expect(errorOf([block], 'height', { height: '' })).toBe('needed');
  expect(errorOf([block], 'height', { height: 20 })).toBe('too long');
  expect(errorOf([block], 'height', { height: 20 }, { height_unit: 'cm' })).toBe('38 cm');
  expect(Object.keys(createFormSchema([block]))).toEqual(['height']);
});
