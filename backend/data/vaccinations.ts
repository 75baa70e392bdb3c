import dayjs, { type Dayjs } from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';
import { samplePeople, type Beneficiary, type BeneficiaryType } from './beneficiaries';

type Vaccine = [id: number, name: string, week: number];

/** Short samples, and no medical reference. Weeks count from the birth, a pregnant woman's from her last period. */
const CHILD: Vaccine[] = [
  [1, 'BCG', 0],
  [2, 'Hepatitis B', 0],
  [3, 'OPV 1', 6],
  [4, 'Pentavalent 1', 6],
  [5, 'Pentavalent 2', 10],
  [6, 'Pentavalent 3', 14],
  [7, 'MR 1', 39],
  [8, 'MR 2', 70],
  [9, 'DPT Booster 1', 70],
  [10, 'DPT Booster 2', 261],
];
const SCHEDULE: Record<BeneficiaryType, Vaccine[]> = {
  pregnant_woman: [
    [21, 'Td 1', 10],
    [22, 'Td 2', 14],
  ],
  lactating_mother: [],
  children_0m_6m: CHILD,
  children_6m_3y: CHILD,
  children_3y_6y: CHILD,
  adolescent_girl: [
    [31, 'Td 10 Years', 522],
    [32, 'Td 16 Years', 835],
  ],
};

/** A vaccine is due for this many days, and overdue after them. */
const DAYS_DUE = 28;

export interface Vaccination {
  beneficiary_id: number;
  vaccine_id: number;
  /** "YYYY-MM-DD" */
  date: string;
}

function planOf({ beneficiary_type: type, dob, lmp }: Beneficiary) {
  const start = type === 'pregnant_woman' ? lmp : dob;
  return start ? SCHEDULE[type].map(([id, name, week]) => ({ id, name, due: dayjs(start).add(week, 'week') })) : [];
}

/** All that fell due over four weeks ago was given on its day, but one person in three has missed the last of it. */
export const vaccinations = remembered((): Vaccination[] =>
  samplePeople().flatMap((person, place) => {
    const past = planOf(person).filter(({ due }) => clock.now().diff(due, 'day') > DAYS_DUE);
    const given = place % 3 === 1 ? past.slice(0, -1) : past;
    return given.map(({ id, due }) => ({ beneficiary_id: person.id, vaccine_id: id, date: due.format('YYYY-MM-DD') }));
  }),
);

/** Her vaccines in their order, each as it stands now. */
export const scheduleOf = (beneficiary: Beneficiary, now: Dayjs) =>
  planOf(beneficiary).map(({ id, name, due }) => {
    const given = vaccinations().find(one => one.beneficiary_id === beneficiary.id && one.vaccine_id === id);
    const status = given ? 'Given' : due.isAfter(now) ? 'Upcoming' : now.diff(due, 'day') > DAYS_DUE ? 'Overdue' : 'Due';
    return { id, vaccineName: name, status, dueDate: due.format('YYYY-MM-DD'), givenDate: given?.date ?? null };
  });

const VACCINE_NAMES = new Map(Object.values(SCHEDULE).flatMap(vaccines => vaccines.map(([id, name]) => [id, name])));

/** All that she has had, in whichever category. */
export const vaccinesGivenTo = (beneficiaryId: number) =>
  vaccinations()
    .filter(({ beneficiary_id }) => beneficiary_id === beneficiaryId)
    .map(({ vaccine_id, date }) => ({ vaccine: VACCINE_NAMES.get(vaccine_id), date }));
