import dayjs from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';
import { beneficiaries, type Beneficiary } from './beneficiaries';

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

/** How long a past visit stays in the lists. */
const SHOWN_DAYS = 60;

function stagesOf({ lmp, delivery_date, beneficiary_type, dob }: Beneficiary) {
  if (lmp) return { since: lmp, stages: PREGNANCY, offset: 1 };
  if (delivery_date) return { since: delivery_date, stages: BIRTH, offset: 3 };
  return beneficiary_type === 'children_6m_3y' ? { since: dob, stages: BIRTH, offset: 3 } : null;
}

function visitsOf(beneficiary: Beneficiary): Omit<HomeVisit, 'id' | 'txn_id'>[] {
  const plan = stagesOf(beneficiary);
  if (!plan) return [];
  const day = clock.now().diff(plan.since, 'day');
  const dateOf = (days: number) => dayjs(plan.since).add(days, 'day').format('YYYY-MM-DD');
  return plan.stages
    .map(([hv_identifier, from, until], index) => ({ hv_identifier, from, until, visit_number: index + plan.offset }))
    .filter(({ from, until }) => from <= day && day - until <= SHOWN_DAYS)
    .map(({ hv_identifier, from, until, visit_number }) => ({
      awc_id: beneficiary.awc_id,
      beneficiary_id: beneficiary.id,
      beneficiary_name: beneficiary.name,
      beneficiary_type: beneficiary.beneficiary_type,
      husband_name: beneficiary.husband_name,
      mother_name: beneficiary.mother_name,
      hv_identifier,
      visit_number,
      visit_start_date: dateOf(from),
      visit_end_date: dateOf(until),
      // Of the visits whose time is over, every third was missed.
      actual_visit_date: until < day && beneficiary.id % 3 !== 0 ? dateOf(until) : null,
    }));
}

export const homeVisits = remembered((): HomeVisit[] =>
  beneficiaries()
    .flatMap(visitsOf)
    .map((visit, index) => ({ id: index + 1, txn_id: `HV${400001 + index}`, ...visit })),
);
