import type { Entries } from './entries';

/** The first entry holds the check that began a referral, each later one a referral to a centre. Dates are "YYYY-MM-DD". */
export type ReferralHistoryEntry = { center_id?: number | string | null } & Partial<
  Record<
    | 'refer_date'
    | 'center_name'
    | 'admission_status'
    | 'admission_date'
    | 'treatment_status'
    | 'treatment_date'
    | 'no_status'
    | 'no_date'
    | 'medical_condition'
    | 'medical_condition_date'
    | 'appetite_test_desc'
    | 'appetite_date'
    | 'medical_assessment'
    | 'medical_assessment_date'
    | 'medical_assessment_recommendations'
    | 'medical_assessment_recommendations_date'
    | 'health_status',
    string | null
  >
>;

/** How the referral began, as the screen before knows it. */
export interface TimelineChoice {
  medicalValue?: string;
  appetite?: boolean;
  appetiteNoCondition?: boolean;
  sam_3_month?: boolean;
}

export type Input = 'centre' | 'admission' | 'treatment' | 'onward' | 'recommendation';

/** Done when it has a date; else open, with its input if it has one. */
export interface Step {
  label: string;
  value?: string | null;
  date?: string | null;
  input?: Input;
}

const step = (label: string, value: Step['value'], date: Step['date'], input?: Input): Step =>
  date ? { label, value, date } : { label, input };

const when = (holds: unknown, ...steps: Step[]): Step[] => (holds ? steps : []);

const referTo = (entry: ReferralHistoryEntry) => step('Refer To', entry.center_name, entry.refer_date, 'centre');

const ONWARD = 'Referred to any other health care center?';

function chainOf(entry: ReferralHistoryEntry, { treatment, onward }: Entries): Step[] {
  const isAdmitted = entry.refer_date && entry.admission_date;
  const asksOnward = isAdmitted && !entry.treatment_date && treatment === 'Partially Recovered';
  return [
    referTo(entry),
    ...when(entry.refer_date, step('Admission Status', entry.admission_status, entry.admission_date, 'admission')),
    ...when(
      isAdmitted && entry.admission_status !== 'Not Admitted',
      step('Treatment Status', entry.treatment_status, entry.treatment_date, 'treatment'),
    ),
    ...when(asksOnward, { label: ONWARD, input: 'onward' }),
    ...when(asksOnward && onward !== 'No', referTo({})),
    ...when(isAdmitted && entry.treatment_date && entry.no_date, step(ONWARD, entry.no_status, entry.no_date)),
  ];
}

/** The check that began it, and the statuses in which the child then waits for a centre. */
const CHECKS = {
  medical: {
    stepOf: (first: ReferralHistoryEntry) => step('Medical condition', first.medical_condition, first.medical_condition_date),
    refers: ["Medical Condition 'Yes'", 'Medical  Asssessment'],
  },
  appetite: {
    stepOf: (first: ReferralHistoryEntry) => step('Appetite Test', first.appetite_test_desc, first.appetite_date),
    refers: ['Appetite is poor', 'Child refused to eat the test diet', 'Appetite is good but has a medical condition/Oedema'],
  },
};
const AFTER_ASSESSMENT = ['Medical assessment - Refer to Health Center', 'Medical assessment - Continue SNP'];

type Timeline = keyof typeof CHECKS | 'referral only';

function beginningOf(first: ReferralHistoryEntry, timeline: Timeline): Step[] {
  if (timeline === 'referral only') return [];
  const { stepOf, refers } = CHECKS[timeline];
  const { medical_assessment, medical_assessment_recommendations: advice, medical_assessment_recommendations_date: advisedOn } = first;
  const status = first.health_status ?? '';
  return [
    stepOf(first),
    ...when(refers.includes(status), referTo(first)),
    ...when(medical_assessment, step('Referred for', medical_assessment, first.medical_assessment_date)),
    ...when(medical_assessment && advice === '', step('Date of medical assessment', advice, advisedOn, 'recommendation')),
    ...when(advisedOn, step('Medical Assessment recommendations ', advice, advisedOn)),
    ...when(advice === 'Refer to Health Center' && AFTER_ASSESSMENT.includes(status), referTo(first)),
  ];
}

function chosenTimeline(
  { medicalValue, appetite, appetiteNoCondition, sam_3_month }: TimelineChoice,
  isInfant: boolean,
): Timeline | undefined {
  if (isInfant || sam_3_month) return 'referral only';
  if (medicalValue && !appetiteNoCondition) return 'medical';
  return appetite && appetiteNoCondition ? 'appetite' : undefined;
}

const timelineOf = ({ appetite_date, medical_condition }: ReferralHistoryEntry): Timeline =>
  appetite_date ? 'appetite' : medical_condition ? 'medical' : 'referral only';

/** Without a history the referral is a new one. A child's age or flag may have changed since an old one began. */
export function stepsOf(history: ReferralHistoryEntry[] | null, choice: TimelineChoice, isInfant: boolean, entries: Entries): Step[] {
  if (!history) return [referTo({})];
  const [first = {}, ...centres] = history;
  const stepsIn = (timeline?: Timeline) =>
    timeline ? [...beginningOf(first, timeline), ...centres.flatMap(entry => chainOf(entry, entries))] : [];
  const chosen = stepsIn(chosenTimeline(choice, isInfant));
  return chosen.length > 0 ? chosen : stepsIn(timelineOf(first));
}
