import type { IconName } from '../../ui/Icon';

export type SectionName =
  | 'field_functionaries_present'
  | 'beneficiaries_total'
  | 'vaccination'
  | 'supplement'
  | 'testingCheckup'
  | 'growthMonitoring'
  | 'counsellingServices'
  | 'thrDistribution';

export interface Row {
  /** Travels to the server as it stands, with its blanks and capitals. */
  key: string;
  label: string;
  /** A type of `CategoryIcon`. */
  badge?: string;
}

export interface Section<OfRow extends Row = Row> {
  /** In the slice. The server has one name for it in its reply, and another in a save. */
  name: SectionName;
  loadedAs: string;
  savedAs: string;
  /** Marks are on or off. */
  holds: 'counts' | 'marks';
  /** Its label in the confirmation. */
  summary: string;
  rows: OfRow[];
}

export interface Activity extends Section {
  /** The same in every language. */
  title: string;
  icon: IconName;
}

const byLabel = (...labels: string[]): Row[] => labels.map(label => ({ key: label, label }));

const PREGNANT = { key: 'pw', label: 'Pregnant Women', badge: 'pregnant_woman' };
const LACTATING = { key: 'lm', label: 'Lactating Mother', badge: 'lactating_mother' };
const CHILDREN = { key: 'children', label: 'Children', badge: 'children_6m_3y' };
const GIRLS = { key: 'ag', label: 'Adolescent Girl', badge: 'adolescent_girl' };

/** The saved record lists them in an order and a spelling of its own. */
export const FUNCTIONARIES: Section<Row & { listedAt: number; listedAs: string }> = {
  name: 'field_functionaries_present',
  loadedAs: 'field_functionaries_present',
  savedAs: 'field_functionaries_present',
  holds: 'marks',
  summary: 'Field Functionaries : ',
  rows: [
    { key: 'aww', label: 'AWW', listedAt: 1, listedAs: 'AWW' },
    { key: 'awh', label: 'AWH', listedAt: 2, listedAs: 'AWH' },
    { key: 'anm', label: 'ANM', listedAt: 3, listedAs: 'ANM' },
    { key: 'kbrn_supervisor', label: 'KBRN Supervisor', listedAt: 7, listedAs: 'KBRN SUPERVISOR' },
    { key: 'cdpo', label: 'CDPO', listedAt: 6, listedAs: 'CDPO' },
    { key: 'asha', label: 'ASHA', listedAt: 4, listedAs: 'ASHA' },
    { key: 'mpw', label: 'MPW', listedAt: 5, listedAs: 'MPW' },
    { key: 'dpo', label: 'DPO', listedAt: 8, listedAs: 'DPO' },
    { key: 'others', label: 'Others', listedAt: 9, listedAs: 'OTHERS' },
  ],
};

export const BENEFICIARIES: Section = {
  name: 'beneficiaries_total',
  loadedAs: 'beneficiaries_total',
  savedAs: 'beneficiaries',
  holds: 'counts',
  summary: 'Total Beneficiaries : ',
  rows: [
    PREGNANT,
    LACTATING,
    { ...CHILDREN, badge: 'children_3y_6y' },
    GIRLS,
    { key: 'moc', label: 'Mothers of Children', badge: 'mothers_of_children' },
    { key: 'goc', label: 'Guardian of Children', badge: 'guardian_of_children' },
  ],
};

const TOPICS: Row[] = [
  { key: 'fi', label: 'Full Immunization' },
  { key: 'va', label: 'Vit A supplementation' },
  { key: 'ff', label: 'Food fortification' },
  ...byLabel(
    'Importance of Micronutrients',
    'Deworming',
    'Education for Girls',
    'Diet and right age at Marriage',
    'ANC',
    'Calcium supplementation',
    'Institution delivery',
    'Early initiation of breastfeeding',
    'Diet of pregnant women',
    'Early Childhood care and education',
    'Diarrhoea prevention and management diet',
    'Family planning and NCDs',
    'Anaemia prevention in children, Adolescent Girls',
    'IFA supplementation',
    'Optimal breastfeeding & IYCF practices',
    'Overall - Nutrition including promotion of Nutri / Kitchen gardens',
    'Hygiene, Sanitation & Safe drinking water',
    'Growth monitoring and child development',
    'Acute Respiratory infections (ARIs)',
    'Pneumonia',
    'Appropriate Complementary feeding',
  ),
];

export const ACTIVITIES: Activity[] = [
  {
    name: 'vaccination',
    loadedAs: 'vaccination_total',
    savedAs: 'vaccination',
    holds: 'counts',
    title: 'Vaccination',
    summary: 'Vaccination : ',
    icon: 'needle',
    rows: [PREGNANT, CHILDREN, GIRLS],
  },
  {
    name: 'supplement',
    loadedAs: 'suppliment_total',
    savedAs: 'suppliment',
    holds: 'counts',
    title: 'Supplement',
    summary: 'Supplement : ',
    icon: 'pill',
    rows: [
      { key: 'iaf', label: 'IFA Tablet' },
      { key: 'vitamin_a', label: 'Vitamin A' },
      ...byLabel('Albendazole'),
      { key: 'calcium', label: 'Calcium' },
      ...byLabel('Amoxacilin', 'MultiVitamin', 'Zinc Supplement', 'Iron Syrup'),
    ],
  },
  {
    name: 'testingCheckup',
    loadedAs: 'testing_total',
    savedAs: 'testing',
    holds: 'counts',
    title: 'Testing/Check-Ups',
    summary: 'Testing/Check-ups : ',
    icon: 'stethoscope',
    rows: [
      { key: 'hb', label: 'Hb Testing' },
      { key: 'bst', label: 'Blood Sugar Test' },
      // The no-break space gives the check-up another translation than the topic has.
      { key: 'anc', label: 'ANC\u00a0' },
    ],
  },
  {
    name: 'growthMonitoring',
    loadedAs: 'growth_monitoring_total',
    savedAs: 'growth_monitoring',
    holds: 'counts',
    title: 'Growth Monitoring',
    summary: 'Growth Monitoring : ',
    icon: 'human-male-height',
    rows: [PREGNANT, CHILDREN, GIRLS],
  },
  {
    name: 'counsellingServices',
    loadedAs: 'councelling_total',
    savedAs: 'councelling',
    holds: 'marks',
    title: 'Counselling Services',
    summary: 'Counselling Services : ',
    icon: 'forum-outline',
    rows: TOPICS,
  },
  {
    name: 'thrDistribution',
    loadedAs: 'thr_distribution_total',
    savedAs: 'thr_distribution',
    holds: 'counts',
    title: 'THR Distribution',
    summary: 'THR distribution : ',
    icon: 'sack',
    rows: [PREGNANT, LACTATING, CHILDREN, GIRLS],
  },
];

export const PARTICIPANTS: Section[] = [FUNCTIONARIES, BENEFICIARIES];

export const SECTIONS: Section[] = [...PARTICIPANTS, ...ACTIVITIES];
