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
  /** kg */
  weight: number;
  /** g/dl */
  hb?: number;
}

/** The weeks from the last period in which the sample women went. */
const WEEKS = [10, 14, 28, 36];

/** Each has been to all that were due, but for those of the last three weeks. */
export const antenatalVisits = remembered((): AntenatalVisit[] =>
  samplePeople()
    .filter(({ beneficiary_type, lmp }) => beneficiary_type === 'pregnant_woman' && lmp)
    .flatMap(({ id, lmp }, place) =>
      WEEKS.filter(week => week + 3 <= clock.now().diff(lmp, 'week')).map((week, index) => ({
        beneficiary_id: id,
        number: index + 1,
        date: dayjs(lmp).add(week, 'week').format('YYYY-MM-DD'),
        weight: Math.round(460 + 20 * place + (week - WEEKS[0]) * (place % 3 === 2 ? 2 : 4)) / 10,
        hb: place % 2 === 0 ? 11.6 : 10.2,
      })),
    ),
);

export const antenatalVisitsOf = (beneficiaryId: number) =>
  antenatalVisits()
    .filter(visit => visit.beneficiary_id === beneficiaryId)
    .sort((one, other) => one.number - other.number);
