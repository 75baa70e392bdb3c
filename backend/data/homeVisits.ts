import dayjs from 'dayjs';
import { clock } from '../clock';
import { counter, remembered } from '../memory';
import { beneficiaries, findBeneficiary, samplePeople, samplePerson, type Beneficiary } from './beneficiaries';
import { departures } from './departures';

export interface HomeVisit {
  id: number;
  txn_id: string;
  awc_id: number;
  beneficiary_id: number;
  beneficiary_name: string;
  beneficiary_type: string;
  husband_name: string;
  mother_name: string;
  hv_identifier: string;
  visit_number: number;
  /** "YYYY-MM-DD", like the other two. */
  visit_start_date: string;
  visit_end_date: string;
  actual_visit_date: string | null;
  /** By question, once the questionnaire has been sent. */
  answers?: Record<string, unknown>;
}

/** The stages that bring a visit, in days since the last period, and in days since the birth. */
const PREGNANCY: [stage: string, from: number, until: number][] = [
  ['PW_4_6M', 112, 182],
  ['PW_7_9M', 183, 280],
];
const BIRTH: [stage: string, from: number, until: number][] = [
  ['BIRTH_DAY', 0, 0],
  ['BIRTH_W1', 1, 7],
  ['BIRTH_8_30D', 8, 30],
  ['BIRTH_1_5M', 31, 180],
  ['BIRTH_6_8M', 181, 270],
  ['BIRTH_9_24M', 271, 730],
];

/** Nobody has been to see her since the birth. */
export const NEVER_VISITED = 'Phoolmati Devi';

type Planned = Omit<HomeVisit, 'id' | 'txn_id' | 'actual_visit_date'>;

const isMotherOf = (child: Beneficiary, one: Beneficiary) =>
  one.beneficiary_type === 'lactating_mother' &&
  (one.id === Number(child.parent_id) || (!!one.aadhar_number && one.aadhar_number === child.aadhar_number));

function stagesOf(beneficiary: Beneficiary, register: Beneficiary[]) {
  const { lmp, delivery_date, beneficiary_type, dob } = beneficiary;
  if (beneficiary_type === 'pregnant_woman') return { since: lmp, stages: PREGNANCY, first: 1 };
  if (beneficiary_type === 'lactating_mother') return { since: delivery_date, stages: BIRTH, first: 3 };
  // A newborn is seen at its mother's visits, where she has some.
  const isAlone = beneficiary_type === 'children_0m_6m' && !register.some(one => isMotherOf(beneficiary, one));
  return { since: isAlone || beneficiary_type === 'children_6m_3y' ? dob : undefined, stages: BIRTH, first: 3 };
}

function planOf(beneficiary: Beneficiary, register: Beneficiary[]): Planned[] {
  const { since, stages, first } = stagesOf(beneficiary, register);
  if (!since) return [];
  // Some forms send the day first.
  const start = dayjs(since.replace(/^(\d\d)[/-](\d\d)[/-](\d{4})$/, '$3-$2-$1'));
  if (!start.isValid()) return [];
  const dateOf = (days: number) => start.add(days, 'day').format('YYYY-MM-DD');
  return stages.map(([hv_identifier, from, until], place) => ({
    awc_id: beneficiary.awc_id,
    beneficiary_id: beneficiary.id,
    beneficiary_name: beneficiary.name,
    beneficiary_type: beneficiary.beneficiary_type,
    husband_name: beneficiary.husband_name,
    mother_name: beneficiary.mother_name,
    hv_identifier,
    visit_number: first + place,
    visit_start_date: dateOf(from),
    visit_end_date: dateOf(until),
  }));
}

const plansOf = (register: Beneficiary[]) => register.flatMap(one => planOf(one, register));

const newId = counter(1);
const keyOf = ({ beneficiary_id, hv_identifier }: Planned) => `${beneficiary_id} ${hv_identifier}`;

function newVisit(planned: Planned, actual_visit_date: string | null = null): HomeVisit {
  const id = newId();
  return { id, txn_id: `HV${400000 + id}`, ...planned, actual_visit_date };
}

/** The sample people come with a past, in which every fifth visit was missed. */
const kept = remembered(() => {
  const neverVisited = samplePerson(NEVER_VISITED).id;
  const today = clock.today();
  const visits = plansOf(samplePeople()).map((planned, place) => {
    const wasMade = planned.visit_end_date < today && place % 5 !== 4 && planned.beneficiary_id !== neverVisited;
    return newVisit(planned, wasMade ? planned.visit_end_date : null);
  });
  return new Map(visits.map(visit => [keyOf(visit), visit]));
});

/**
 * All visits, past and coming. Those still to be made follow the register: a newcomer gets hers, and who leaves takes
 * them along. What was made or missed before stays, for the reports.
 */
export function homeVisits(): HomeVisit[] {
  const visits = kept();
  const today = clock.today();
  const plan = new Map(plansOf(beneficiaries()).map(planned => [keyOf(planned), planned]));

  for (const [key, planned] of plan) {
    const visit = visits.get(key);
    // Whether anybody has looked at her visits since she came makes no difference.
    if (!visit && planned.visit_end_date >= findBeneficiary(planned.beneficiary_id)!.created_at.slice(0, 10))
      visits.set(key, newVisit(planned));
    const isOpen = visit && !visit.actual_visit_date && (visit.visit_end_date >= today || planned.visit_end_date >= today);
    if (isOpen) Object.assign(visit, planned);
  }
  for (const [key, visit] of visits) {
    if (plan.has(key) || visit.actual_visit_date) continue;
    const leftOn = departures().findLast(({ beneficiary }) => beneficiary.id === visit.beneficiary_id)?.date ?? today;
    if (visit.visit_end_date >= leftOn) visits.delete(key);
  }
  return [...visits.values()];
}

export type VisitState = 'upcoming' | 'due' | 'completed' | 'missed';

export function stateOf(visit: HomeVisit, today = clock.today()): VisitState {
  if (visit.actual_visit_date) return 'completed';
  if (visit.visit_end_date < today) return 'missed';
  return visit.visit_start_date <= today ? 'due' : 'upcoming';
}
