import { Api } from '../../core/config';
import type { BAR_COLORS } from '../../ui/charts';

export interface FigureRow {
  type: 'figure';
  label: string;
  /** The reply's fields. */
  count: string;
  percentage: string;
  colour: keyof typeof BAR_COLORS;
  note?: string[];
  small?: true;
  /** Only the bar shows the percentage. */
  countOnly?: true;
  /** A dot in place of the bar, for the legend of a ring. */
  dot?: true;
}

export type Row =
  | FigureRow
  /** With the reply's date beside it. */
  | { type: 'heading'; title: string }
  | { type: 'total'; label: string; count: string; note?: string[]; small?: true }
  | { type: 'line'; text: string }
  | { type: 'band' }
  /** Figures as slices, with their total beside them. */
  | { type: 'ring'; label: string; count: string; slices: FigureRow[] };

/** What one request fills. */
export interface Section {
  url: string;
  rows: Row[];
}

const heading = (title: string): Row => ({ type: 'heading', title });
const band: Row = { type: 'band' };
const total = (label: string, count: string, more?: { note?: string[]; small?: true }): Row => ({ type: 'total', label, count, ...more });

/** Most percentages are named after their count. */
const figure = (label: string, count: string, colour: FigureRow['colour'], more?: Partial<FigureRow>): FigureRow => ({
  type: 'figure',
  label,
  count,
  percentage: `${count}_percentage`,
  colour,
  ...more,
});

export const DAILY_STATUS: Section[] = [
  {
    url: Api.SS_DAILY_STATUS_AWC_DASHBOARD,
    rows: [
      heading('Daily Status'),
      total('Total AWCs', 'total_awc'),
      figure('AWC Open', 'total_opened', 'blue', { percentage: 'awc_open_percentage' }),
      figure('Opened Outside Geo-Fenced Area', 'awc_open_outside_geofencing_area', 'orange', {
        note: ['Percentage and number of AWCs opened outside the geo-fenced area, out of the total AWCs open.'],
      }),
      figure('ECCE Conducted', 'awc_completed_ecce', 'green', {
        note: ['Percentage and number of AWCs where ECCE has been conducted, out of the total AWCs.'],
      }),
    ],
  },
  {
    url: Api.SS_DAILY_STATUS_CHILDERN_DASHBOARD,
    rows: [
      band,
      total('Total Active Children (3-6 years)', 'total_children_3y6y'),
      figure('Children Attended', 'total_children_attended', 'blue'),
      figure('Morning Snacks Given', 'total_morning_snacks_given', 'orange', { countOnly: true }),
      figure('HCM Given', 'total_hcm', 'green', { countOnly: true }),
    ],
  },
];

const growth = (url: string, samLabel: string): Section => ({
  url,
  rows: [
    heading(''),
    total('Total Active Children (0-6 years)', 'Total_active_children'),
    figure('Measured', 'measured_children', 'blue', { percentage: 'Total_measured_beneficiary_percentage' }),
    figure(samLabel, 'Total_sam_beneficiary', 'green', {
      note: ['Percentage and number of SAM children out of total measured (0–5 yrs)'],
    }),
    figure('Severely Underweight', 'Total_severely_underweight_beneficiary', 'orange', {
      note: ['Percentage and number of severely underweight children out of total measured.'],
    }),
    figure('Severely Stunted', 'Total_severely_stunted_beneficiary', 'pink', {
      note: ['Percentage and number of severely stunted children out of total measured.'],
    }),
  ],
});

export const GROWTH_BY_MONTH = {
  'Current Month': growth(Api.SS_GROWTH_MONITORING_CURRENT_DASHBOARD, 'SAM (Children 0–5 years)'),
  'Previous Month': growth(Api.SS_GROWTH_MONITORING_PREVIOUS_DASHBOARD, 'SAM(Children 0–5 years)'),
};

const fedFor = (label: string, days: number, colour: FigureRow['colour']) =>
  figure(label, `atleast_${days}_day_thr_hcm`, colour, { percentage: `atleast_${days}_day_thr_hcm_percent` });

export const NUTRITION: Section[] = [
  {
    url: Api.SS_SNP_DETAILS_DASHBOARD,
    rows: [
      heading('Supplementary Nutrition'),
      total('Total Beneficiaries', 'total_beneficiaries', {
        note: [
          'Total Beneficiaries include the count of Active, Inactive, and Migrated Out beneficiaries for the current month as on date, excluding SNP Opt-Out.',
        ],
      }),
      { type: 'line', text: 'Beneficiaries provided THR/HCM for' },
      fedFor('At least 1 day', 1, 'blue'),
      fedFor('At least 7 days', 7, 'orange'),
      fedFor('At least 15 days', 15, 'green'),
      fedFor('At least 21 days', 21, 'olive'),
      fedFor('At least 25 days', 25, 'pink'),
      fedFor('30 days', 30, 'yellow'),
    ],
  },
  {
    url: Api.SS_SNP_DISTRIBUTION_DASHBOARD,
    rows: [
      band,
      heading('SNP Distribution'),
      total('SNP Projected & Other Beneficiaries', 'snp_projected_beneficiaries', {
        small: true,
        note: [
          'SNP Projected Beneficiaries are counts of active and Aadhaar verified beneficiaries.',
          'Other Beneficiaries contain Aadhaar Verified beneficiary counts who are newly added, AWC migrated (from another AWC), category migrated (0-6m to 6m-3y), migrated-in (within the AWC) during the month.',
        ],
      }),
      figure('Actual SNP Distribution (THR/HCM) Beneficiaries', 'actual_snp_distribution_thr_hcm', 'blue', { small: true }),
      figure('SNP Opt-Out Beneficiaries', 'snp_opt_out_beneficiaries', 'orange', { small: true }),
    ],
  },
];

const APPROVED = figure('Approved by AWW', 'approved_by_aww', 'blue', { dot: true });
const REJECTED = figure('Rejected by AWW', 'rejected_by_aww', 'red', { dot: true });
const PENDING = figure('Pending', 'pending', 'orange', { dot: true });

export const SELF_REGISTRATION: Section[] = [
  {
    url: Api.SS_BENEFICIARY_SELF_REGISTRATION,
    rows: [
      heading('Beneficiary Self Registration'),
      { type: 'ring', label: 'Total Requests', count: 'total_requests', slices: [APPROVED, PENDING, REJECTED] },
      APPROVED,
      REJECTED,
      PENDING,
    ],
  },
];

export const WEIGHT_GAIN: Section[] = [
  {
    url: Api.SS_GESTATIONAL_WEIGHT_GAIN,
    rows: [
      heading('Gestational Weight Gain'),
      total('Total Pregnant Woman', 'total_active_pw'),
      figure('ANC 1 Completed', 'no_of_pw_completed_anc_1', 'blue'),
      band,
      total('ANC Completed', 'no_of_pw_completed_all_anc', {
        note: [
          'ANC Completed refers to the total number of active pregnant women who have completed their most recent ANC (ANC 2 or ANC 3 or ANC 4).',
        ],
      }),
      figure('PW Gained Optimum Weight as per Latest ANC', 'total_no_of_pw_gained_optimum_weight_as_per_latest_anc', 'green', {
        small: true,
      }),
      figure('Haemoglobin Measured as per Latest ANC', 'total_haemoglobin_measured_as_per_latest_anc', 'orange', { small: true }),
      figure('Anaemic as per Latest ANC', 'total_anaemic_as_per_latest_anc', 'red', { small: true }),
    ],
  },
];

export const EVENTS: Section[] = [
  {
    url: Api.SS_VHSND_CBE_DASHBOARD,
    rows: [
      heading('VHSND & CBE'),
      total('Total AWCs', 'total_awc'),
      figure('VHSND Held', 'total_vhsnd', 'blue'),
      figure('CBE Held', 'total_cbe', 'orange'),
    ],
  },
];
