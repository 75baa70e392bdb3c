import dayjs from 'dayjs';
import { string } from 'yup';
import { readDay } from '../dates';
import { maxDate, minDate, showMessage } from './dateRules';
import type { FormValues, ValidationRule } from './definition';

export interface Check {
  passes: (value: string, values: FormValues) => boolean;
  /** Shown when the check fails. Most are translated only there. */
  message: string | ((values: FormValues) => string);
}

/** What a rule needs to know of its field. */
interface FieldContext {
  t: (key: string) => string;
  /** A height that is measured in centimetres takes a rule's second message and bound. */
  inCentimetres: boolean;
}

/** Every value is checked as text; nothing and an empty list are the empty text. */
export const asText = (value: unknown): string => (value === null || value === undefined ? '' : String(value));

const strong = (text: string): boolean => text.length >= 8 && [/\d/, /[a-z]/, /[A-Z]/, /[!@#$%^&*]/].every(kind => kind.test(text));

/** These refuse the empty text too. */
const STRICT_TESTS: Record<string, (text: string) => boolean> = {
  regex: strong,
  number_match: text => /^[6-9]\d{0,9}$/.test(text),
};

/** These let the empty text pass. `bound` is what stands behind the message. */
const TESTS: Record<string, (text: string, bound: string) => boolean> = {
  yob: text => text !== '0000',
  len: (text, length) => text.replaceAll(',', '').length === Number(length),
  phone: text => /^[1-9]\d{9}$/.test(text),
  minVal: (text, bound) => Number(text) >= Number(bound),
  maxVal: (text, bound) => Number(text) <= Number(bound),
  date: text => readDay(text) !== null,
  checkCurrentMonth: text => !(readDay(text)?.isBefore(dayjs().startOf('month')) ?? true),
  customRegex: (text, pattern) => new RegExp(pattern).test(text),
};

/** The check that a rule stands for; none for a rule that this app doesn't know. */
export function checkOf({ type, params }: ValidationRule, field: FieldContext): Check | undefined {
  switch (type) {
    case 'required':
      return { passes: text => text !== '', message: params[0] ?? '' };
    case 'min':
      return {
        passes: text => text !== '' && text.replaceAll(' ', '').length >= params[0],
        message: params[1] ?? '',
      };
    case 'max':
      return { passes: text => text.length <= params[0], message: params[1] ?? '' };
    case 'email':
      return { passes: text => string().email().isValidSync(text), message: params[0] ?? '' };
    case 'test':
      return testOf(params, field);
    case 'when':
      return dependentCheckOf(params, field);
    default:
      return undefined;
  }
}

/** A lower date bound of this amount counts only from another field's date: without one there is no rule. */
const ONLY_FROM_OTHER = 13;

function testOf([name, ...rest]: any[], { t, inCentimetres }: FieldContext): Check | undefined {
  if (name === 'minDate' || name === 'maxDate') {
    const [format, key, amount, unit] = rest;
    if (name === 'minDate' && Number(amount) === ONLY_FROM_OTHER) return undefined;
    const test = name === 'minDate' ? minDate : maxDate;
    return {
      passes: text => test(text, amount, unit, format),
      message: showMessage(t(key), amount, unit, format, name === 'minDate' ? 'min' : 'max'),
    };
  }
  if (STRICT_TESTS[name]) return { passes: STRICT_TESTS[name], message: rest[0] };
  if (!TESTS[name]) return undefined;

  const [message, bound] = inCentimetres && rest.length > 2 ? rest.slice(2) : rest;
  return { passes: text => text === '' || TESTS[name](text, bound), message };
}

/** A check that looks at another field as well. */
function dependentCheckOf([other, kind, ...rest]: any[], { t }: FieldContext): Check {
  const otherText = (values: FormValues) => asText(values[other]);

  switch (kind) {
    case 'minDate': {
      const [format, key, amount, unit] = rest;
      return {
        passes: (text, values) =>
          (Number(amount) === ONLY_FROM_OTHER && otherText(values) === '') || minDate(text, amount, unit, format, otherText(values)),
        message: values => showMessage(t(key), amount, unit, format, 'min', otherText(values)),
      };
    }
    case 'checkMother':
    case 'checkFather': {
      const expired = kind === 'checkMother' ? 'has_mother_expired' : 'has_father_expired';
      return {
        passes: (_, values) => asText(values[expired]) === '0' || otherText(values) !== '',
        message: t(rest[0]),
      };
    }
    case 'checkMinDate': {
      // The other field holds an age in months.
      const months = (values: FormValues) => Number(otherText(values)) + Number(rest[1]);
      return {
        passes: (text, values) => minDate(text, months(values), 'months'),
        message: values => showMessage(t(rest[0]), months(values), 'months', 'DD/MM/YYYY', 'min'),
      };
    }
    case 'checkMaxDate':
      return {
        passes: text => maxDate(text, rest[1], 'months'),
        message: () => showMessage(t(rest[0]), rest[1], 'months', 'DD/MM/YYYY', 'max'),
      };
    case 'atleastOne':
      return { passes: (text, values) => text !== '0' || otherText(values) !== '0', message: t(rest[0]) };
    case 'dependRequried': {
      const expected = asText(rest[1] ?? 1);
      return { passes: (text, values) => text !== '' || otherText(values) !== expected, message: rest[0] ?? '' };
    }
    default:
      return { passes: (text, values) => text !== '' || otherText(values) !== '', message: rest[0] ?? '' };
  }
}
