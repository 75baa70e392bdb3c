import dayjs from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';
import { samplePeople } from './beneficiaries';

export interface AntenatalVisit {
  beneficiary_id: number;
  /** 1 to 4 */
  number: number;
  /** "YYYY-MM-DD" */
  date: string;
  /** cm */
  height: number;
  /** kg */
  weight: number;
  /** g/dl */
  hb?: number;
}

/** Weeks from the last period: the first visit is due till then, the others on that day. */
export const DUE_WEEKS = [12, 14, 28, 36];

/** The weeks in which the sample women went. */
const WEEKS = [10, ...DUE_WEEKS.slice(1)];

/** The least and the most kg that she should gain in a week after her first visit. Rough, and no medical reference. */
export const WEEKLY_GAIN = { least: 0.3, most: 0.5 };

/** Each has been to all that were due, but for those of the last three weeks. */
export const antenatalVisits = remembered((): AntenatalVisit[] =>
  samplePeople()
    .filter(({ beneficiary_type, lmp }) => beneficiary_type === 'pregnant_woman' && lmp)
    .flatMap(({ id, lmp }, place) =>
      WEEKS.filter(week => week + 3 <= clock.now().diff(lmp, 'week')).map((week, index) => ({
        beneficiary_id: id,
        number: index + 1,
        date: dayjs(lmp).add(week, 'week').format('YYYY-MM-DD'),
        height: 149 + (place % 4) * 2,
        weight: Math.round(460 + 20 * place + (week - WEEKS[0]) * (place % 3 === 2 ? 2 : 4)) / 10,
        hb: place % 2 === 0 ? 11.6 : 10.2,
      })),
    ),
);

export const antenatalVisitsOf = (beneficiaryId: number) =>
  antenatalVisits()
    .filter(visit => visit.beneficiary_id === beneficiaryId)
    .sort((one, other) => one.number - other.number);

/** How her weight has gone from the first visit to the latest; nothing before the second. */
export function gainOf(visits: AntenatalVisit[]): 'Low' | 'Optimum' | 'High' | undefined {
  if (visits.length < 2) return undefined;
  const [first, last] = [visits[0], visits.at(-1)!];
  const weekly = (last.weight - first.weight) / dayjs(last.date).diff(first.date, 'week', true);
  return weekly < WEEKLY_GAIN.least ? 'Low' : weekly > WEEKLY_GAIN.most ? 'High' : 'Optimum';
}
