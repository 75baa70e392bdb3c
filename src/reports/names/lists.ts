import { translate } from '../../core/i18n';
import { COLOR } from '../../ui/tokens';
import { RED, type Endpoint, type Section } from '../sections';

export type DataRow = Partial<Record<string, string | number | null>>;
export type Line = [label: string, value: DataRow[string], color?: string];

export interface DataListKind {
  /** The rows of two stand one after the other. */
  endpoints: [Endpoint, Endpoint?];
  /** The fields of a row that hold her name and her category. */
  fields: { name: string; category: string };
  lines: (row: DataRow) => Line[];
  /** "counts": the values stand side by side above their labels. "table": names and one value, without a search. */
  layout?: 'counts' | 'table';
  isGreyed?: (row: DataRow) => boolean;
}

/** The first that a status contains decides. */
const STATUS_COLORS = [
  ['normal', '#2BCA3C'],
  ['severly', '#E31217'],
  ['sam', '#E31217'],
  ['moderate', '#F58634'],
  ['mam', '#F58634'],
  ['overweight', 'brown'],
  ['obese', 'blue'],
];

export const getMalnutritionalColors = (status: string): string =>
  STATUS_COLORS.find(([part]) => status.includes(part))?.[1] ?? COLOR.BLACK;

const status = (label: string, value: DataRow[string]): Line => [label, value || 'NA', getMalnutritionalColors(`${value ?? ''}`)];

const SHORT = { name: 'name', category: 'category' };
const LONG = { name: 'beneficiary_name', category: 'beneficiary_type' };

export const DATA_LISTS: Record<Section['dataList'], DataListKind> = {
  MprBeneficiariesData: {
    endpoints: ['MPR_BENEFICIARY_DATA'],
    fields: SHORT,
    lines: row => [
      [
        'Newly Registered',
        `${translate(String(row.newly_registered ?? ''))}${row.awc_migrated === 'No' ? '' : translate(' (AWC Migration)')}`,
      ],
      ['Status', row.status],
    ],
    isGreyed: row => row.status !== 'active',
  },
  MprSupplementaryNutritionData: {
    endpoints: ['MPR_SUPPLEMENTARYNUTRITION_DATA'],
    fields: LONG,
    lines: row => [
      ['Days THR', row.no_of_days_thr_provided],
      ['Days HCM', row.no_of_days_hcm_provided],
    ],
    layout: 'counts',
  },
  MprPreSchoolEducationData: {
    endpoints: ['MPR_PRESCHOOL_DATA'],
    fields: LONG,
    lines: row => [['No of Days', row.no_of_days_attendance]],
    layout: 'table',
  },
  MprHomeVisitsData: {
    endpoints: ['MPR_HOMEVISIT_DATA'],
    fields: SHORT,
    lines: row => [['Visits Status', row.completed_missed, row.completed_missed === 'completed' ? '#05AB4D' : RED]],
  },
  MprGrowthMonitoringData: {
    endpoints: ['MPR_GRWOTH_0m5y_DATA', 'MPR_GROWTH_5y6y_DATA'],
    fields: SHORT,
    lines: row => [
      ['Height (in CM)', row.height],
      ['Weight (in KG)', row.weight],
      ['Measurement Date', row.measurement_date],
      status('Stunting', row.stunted),
      status('Underweight', row.underweight),
      status('Wasting', row.wasting),
    ],
  },
  MprNutritionalSupplementsData: {
    endpoints: ['MPR_NUTRITION_DATA'],
    fields: LONG,
    lines: row => [
      ['Iron', row.iron],
      ['Folic Acid', row.folic_acid],
      ['Calcium', row.calcium],
      ['Vitamin A', row.vitamins],
    ],
  },
};
