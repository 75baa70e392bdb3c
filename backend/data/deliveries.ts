import dayjs, { type Dayjs } from 'dayjs';
import { refuseFields } from '../area';
import type { Beneficiary } from './beneficiaries';

export const DAYS_OF_PREGNANCY = 280;

/** No delivery is recorded before the seventh month has ended. */
const EARLIEST_DAY = 211;

/** Makes a pregnant woman a lactating mother. She keeps her id, and with it all that is recorded about her. */
export function deliver(mother: Beneficiary, date: string, now: Dayjs): void {
  const day = dayjs(date);
  const isPossible = day.format('YYYY-MM-DD') === date && !day.isAfter(now) && (!mother.lmp || day.diff(mother.lmp, 'day') >= EARLIEST_DAY);
  if (!isPossible) throw refuseFields({ delivery_date: 'The delivery date is not valid.' });
  Object.assign(mother, { beneficiary_type: 'lactating_mother', delivery_date: date, updated_at: now.format('YYYY-MM-DD HH:mm:ss') });
}
