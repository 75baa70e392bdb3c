import { countOf } from '../../core/text/numbers';

/** The named counts of a record; all 0 without one. */
export const countsOf = <Field extends string>(fields: readonly Field[], record?: Record<string, unknown>) =>
  Object.fromEntries(fields.map(field => [field, countOf(record?.[field])])) as Record<Field, number>;
