import type { Dayjs } from 'dayjs';
import { DATE_FORMATS } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import type { FormField, FormValues } from '../../core/forms/definition';
import { calcFloat, CheckNumber } from '../../core/text/numbers';
import type { Position } from '../../platform/location';
import { isEmpty, isNo, type FormRules } from '../../ui/forms';

export const FIELD_RULES: FormRules = {
  awc_code: { locked: true },
  building_ownership: { alsoSets: value => (value === 'owned' ? { rent: '' } : undefined) },
  rent: { locked: values => values.building_ownership === 'owned' },
  no_of_cylinders: { locked: values => isNo(values.gas_connection) },
  cooker_type: { locked: values => isNo(values.pressure_cooker) },
};

export const TYPE_RULES: FormRules = {
  float: { filter: CheckNumber, props: { maxLength: 9 } },
  radio: { props: { render_type: 'vertical' } },
};

/** One required answer of every panel stands for the panel. */
export const isBuildingComplete = (record: FormValues): boolean =>
  !isEmpty(record.building_ownership) &&
  ['site_availability', 'store_room', 'building_already_repaired', 'building_upgraded'].every(name =>
    ['0', '1'].includes(asText(record[name])),
  );

/** The last panel that may be opened: the one after the furthest that was continued, or any once a record is saved. */
export const lastUnlocked = (continued: number, saved: FormValues): number => (isBuildingComplete(saved) ? Infinity : continued);

/** A panel's fields as they stand in the record, fractions cut to two decimals. */
export function startOfBuilding(fields: FormField[], record: FormValues, awc_code?: string): FormValues {
  const shown = (text: string) => (/^\d*\.\d+$/.test(text) ? calcFloat(text) : text);
  return Object.fromEntries(fields.map(({ name = '' }) => [name, name === 'awc_code' ? awc_code : shown(asText(record[name]))]));
}

/** The centre's code comes from the session, and says nothing. */
export const differs = (record: FormValues, saved: FormValues): boolean =>
  Object.keys(record).some(name => name !== 'awc_code' && asText(record[name]) !== asText(saved[name]));

interface ButtonState {
  /** Something in the open panel differs from how it opened. */
  isChanged: boolean;
  isLast: boolean;
  isPosting: boolean;
  record: FormValues;
  saved: FormValues;
}

/** SUBMIT also sends what was changed in the panels before it. */
export const mayPress = ({ isChanged, isLast, isPosting, record, saved }: ButtonState): boolean =>
  isChanged || (isLast && !isPosting && differs(record, saved));

export const bodyOfBuilding = ({ awc_code, ...answers }: FormValues, now: Dayjs, position?: Position) => ({
  awc_code: awc_code || undefined,
  ...answers,
  date: now.format(DATE_FORMATS.YYYY_MM_DD),
  month: now.month() + 1,
  year: now.year(),
  latitude: position?.latitude.toFixed(7) ?? 0,
  long: position?.longitude.toFixed(7) ?? 0,
});

/** Under which names a saved record holds the days of a panel. */
const DATE_PREFIXES: Partial<Record<string, string>> = {
  building_details: 'building_type',
  building_facility_detail: 'facility_details',
  building_repair_details: 'repair_details',
  building_upgradation_details: 'upgrade_details',
};

/** When a panel was entered and last changed, as far as the saved record tells. */
export function datesOf({ name = '' }: FormField, saved: FormValues) {
  const prefix = DATE_PREFIXES[name] ?? 'basic_details';
  return [
    { label: 'Entered On', day: asText(saved[`${prefix}_created_on`]) },
    { label: 'Last Updated On', day: asText(saved[`${prefix}_updated_on`]) },
  ].filter(({ day }) => day);
}
