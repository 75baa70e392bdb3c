/** Servers send counts as numbers or as texts; whatever isn't one counts as 0. */
export const countOf = (value: unknown): number => parseInt(String(value), 10) || 0;

/** The named counts of a record; all 0 without one. */
export const countsOf = <Field extends string>(fields: readonly Field[], record?: Record<string, unknown>) =>
  Object.fromEntries(fields.map(field => [field, countOf(record?.[field])])) as Record<Field, number>;
