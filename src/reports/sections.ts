import type { RouteName } from '../core/navigation';
import type { Api } from '../core/request';
import type { ResultField } from './slice';

export type Endpoint = keyof typeof Api;

export interface ReportCall {
  endpoint: Endpoint;
  field: ResultField;
  kind: string;
}

const call = (endpoint: Endpoint, kind: string, field: ResultField): ReportCall => ({ endpoint, kind, field });

/** In the order in which a full run sends them. */
export const CALLS = {
  beneficiaries: call('MPR_DASHBOARD_COUNT', 'forBeneficiary', 'beneficiaries'),
  growth: call('MPR_GROWTHMONITORING_COUNT', 'forGrowthMonitoring', 'growthMonitoring'),
  visits: call('MPR_HOMEVISIT_COUNT', 'forHomeVisit', 'homeVisit'),
  nutrition: call('MPR_SUPPNUTRITION_COUNT', 'forSupplementaryNutrition', 'supplementryNutrition'),
  supplements: call('MPR_NUTRITIONALSUPPLEMENT_COUNT', 'forNutritionalSupplement', 'nutritionalSupplementry'),
  preschool: call('MPR_PRESCHOOL_COUNT', 'forPreschoolEducation', 'preSchooledu'),
  beneficiaryDetails: call('MPR_BENEFICIARY_VIEWDETAILS', 'forBeneficiaryViewDetails', 'beneficiaryViewDetails'),
  visitDetails: call('MPR_HOMEVISIT_VIEWDETAILS', 'forHomeVisitViewDetails', 'homeVisitViewDetails'),
  growthDetails: call('MPR_GROWTHMONITORING_VIEWDETAILS', 'forGrowthMonitoringViewDetails', 'growthMonitoringViewDetails'),
  nutritionDetails: call('MPR_SUPPNUTRITION_VIEWDETAILS', 'forSupplementaryNutritionViewDetails', 'supplementryNutritionViewDetails'),
  supplementDetails: call(
    'MPR_NUTRITIONALSUPPLEMENT_VIEWDETAILS',
    'forNutritionalSupplementaryViewDetails',
    'nutritionalSupplementryViewDetails',
  ),
};

export const [GREEN, RED] = ['#2BCA3C', '#D85C54'];

type Cell = [label: string, field: string, color?: string];
/** A null keeps a place free. */
export type Grid = (Cell | null)[][];

export interface Group {
  /** In the reply. */
  key: string;
  /** The category whose drawing it has. */
  icon: string;
  name: string;
  range?: string;
  grid: Grid;
}

export interface Section {
  title: string;
  /** The action of its sync icon. */
  refresh: string;
  count: ReportCall;
  grid: Grid;
  /** A bar below the first row, filled by the share of one field in another. */
  share?: [part: string, whole: string];
  details?: { call: ReportCall; groups: Group[] };
  dataList: Extract<RouteName, `Mpr${string}Data`>;
}

const WOMEN = { key: 'pregnant_woman', icon: 'pregnant_woman', name: 'Pregnant Women' };
const MOTHERS = { key: 'lactating_mother', icon: 'lactating_mother', name: 'Lactating Mothers' };
const children = (key: string, range: string, icon = key) => ({ key, icon, name: 'Children', range });
const OLDER_CHILDREN = [children('children_6m_3y', '6 months - 3 years'), children('children_3y_6y', '3 years - 6 years')];
const CATEGORIES = [WOMEN, MOTHERS, children('children_0m_6m', '0 months - 6 months'), ...OLDER_CHILDREN];

const alike = (groups: Omit<Group, 'grid'>[], grid: Grid): Group[] => groups.map(group => ({ ...group, grid }));

const ARRIVALS: Cell[] = [
  ['Newly Registered', 'newly_registered'],
  ['AWC Migration', 'awc_migration'],
];
const LOSSES: Cell[] = [
  ['Inactive during the month', 'inactive_during_the_month'],
  ['Dead', 'dead'],
];
const RATIONS: Grid = [
  [
    ['Days of THR provided', 'days_of_thr_provided'],
    ['Beneficiaries provided THR', 'beneficiaries_provided_thr'],
  ],
  [
    ['Days of HCM provided', 'days_of_hcm_provided'],
    ['Beneficiaries provided HCM', 'beneficiaries_provided_hcm'],
  ],
];
const VISITS: Cell[] = [
  ['Visits Completed', 'visits_completed', GREEN],
  ['Visits Missed', 'visits_missed', RED],
];
const MEASURED: Cell[] = [
  ['Beneficiaries', 'beneficiaries'],
  ['Measured', 'measured'],
];
const STUNTED: Cell[] = [
  ['Severely Stunted', 'severely_stunted', RED],
  ['Moderately Stunted', 'moderately_stunted'],
];
const UNDERWEIGHT: Cell[] = [
  ['Severely Underweight', 'severely_underweight', RED],
  ['Moderately Underweight', 'moderately_underweight'],
];
const CLASSES: Grid = [
  [...STUNTED, ['Obese', 'obese', RED], ['Overweight', 'overweight']],
  [...UNDERWEIGHT, ['SAM', 'sam', RED], ['MAM', 'mam']],
];
const supplements = (people: Cell): Grid => [
  [people, ['Iron', 'iron'], ['Folic Acid', 'folic_acid']],
  [['Calcium', 'calcium'], ['Vitamin A', 'vitamin_a'], null],
];

/** The report, card by card. Fields and groups are spelt as the servers spell them. */
export const SECTIONS: Section[] = [
  {
    title: 'Beneficiaries',
    refresh: 'refreshBeneficiaryData',
    count: CALLS.beneficiaries,
    grid: [
      [['Total Active Beneficiaries', 'total_active_beneficiaries'], ...ARRIVALS],
      [...LOSSES, ['Migrated out', 'migrated_Out']],
    ],
    details: {
      call: CALLS.beneficiaryDetails,
      groups: alike(CATEGORIES, [
        [['Active Beneficiaries', 'active_beneficiaries'], ...ARRIVALS],
        [...LOSSES, ['Migrated out', 'migrated_out']],
      ]),
    },
    dataList: 'MprBeneficiariesData',
  },
  {
    title: 'Supplementary Nutrition',
    refresh: 'refreshSuppNutritionData',
    count: CALLS.nutrition,
    grid: [
      [
        ['Total Eligible Beneficiaries', 'total_eligible_beneficiaries'],
        ['Beneficiaries provided THR/HCM for at least 25 days', 'beneficiaries_provided_thr_hcm_for_atleast_21days'],
      ],
      ...RATIONS,
    ],
    details: {
      call: CALLS.nutritionDetails,
      groups: alike(
        [WOMEN, { ...MOTHERS, key: 'lactating_mothers' }, ...OLDER_CHILDREN],
        [
          [
            ['Eligible Registered', 'eligible_registered'],
            ['Beneficiaries received THR/HCM for at least 25 days', 'beneficiaries_received_thr_hcm_for_atleast_21days'],
          ],
          ...RATIONS,
        ],
      ),
    },
    dataList: 'MprSupplementaryNutritionData',
  },
  {
    title: 'Pre School Education',
    refresh: 'refreshPreschoolEdData',
    count: CALLS.preschool,
    grid: [
      [['Children 3 years - 6 years', 'children_3years_6years']],
      [
        ['Children attended AWC For At least 15 Days', 'children_attended_awc_for_atleast_15days'],
        ['Children attended AWC For At least 21 Days', 'children_attended_awc_for_atleast_21days'],
      ],
    ],
    dataList: 'MprPreSchoolEducationData',
  },
  {
    title: 'Home Visits',
    refresh: 'refreshHomeVisitData',
    count: CALLS.visits,
    grid: [[['Total Targeted Visits', 'total_targeted_visits']], VISITS],
    share: ['visits_completed', 'total_targeted_visits'],
    details: {
      call: CALLS.visitDetails,
      groups: alike(
        [WOMEN, MOTHERS, children('children_3years_6years', '0 months - 2 years', 'children_3y_6y')],
        [[['Targeted Visits', 'targeted_visits'], ...VISITS]],
      ),
    },
    dataList: 'MprHomeVisitsData',
  },
  {
    title: 'Growth Monitoring',
    refresh: 'refreshGrowthData',
    count: CALLS.growth,
    grid: [
      [
        ['Children 0 - 6 years', 'children_0_6_years'],
        ['Total Measured', 'total_measured'],
      ],
      ...CLASSES,
    ],
    details: {
      call: CALLS.growthDetails,
      groups: [
        { ...children('children_0m_5y', '0 months - 5 years', 'children_0m_6m'), grid: [MEASURED, ...CLASSES] },
        { ...children('children_5y_6y', '5 years - 6 years', 'children_6m_3y'), grid: [MEASURED, [...STUNTED, ...UNDERWEIGHT]] },
      ],
    },
    dataList: 'MprGrowthMonitoringData',
  },
  {
    title: 'Nutritional Supplements',
    refresh: 'refreshNutritionSuppData',
    count: CALLS.supplements,
    grid: supplements(['Total Beneficiaries', 'total_beneficiaries']),
    details: { call: CALLS.supplementDetails, groups: alike(CATEGORIES, supplements(['Beneficiaries', 'beneficiaries'])) },
    dataList: 'MprNutritionalSupplementsData',
  },
];
