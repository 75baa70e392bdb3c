import { counter, remembered } from '../memory';
import { pastSupplements } from './past';

/** A beneficiary's growth and nutritional details of one day: whatever its sections sent, under their names. */
export interface DayDetails {
  id: number;
  beneficiary_id: number;
  awc_id: number;
  /** "YYYY-MM-DD" */
  date: string;
  [field: string]: unknown;
}

const newId = counter(1);

export const dayDetails = remembered(() => pastSupplements(newId));

export const findDayDetails = (beneficiaryId: number, date: string) =>
  dayDetails().find(one => one.beneficiary_id === beneficiaryId && one.date === date);

/** Merges into the day's one record. An empty field wasn't asked, and erases nothing. */
export function saveDayDetails(awcId: number, beneficiaryId: number, date: string, sent: object): DayDetails {
  let record = findDayDetails(beneficiaryId, date);
  if (!record) dayDetails().push((record = { id: newId(), beneficiary_id: beneficiaryId, awc_id: awcId, date }));
  const answers = Object.entries(sent).filter(([, value]) => value !== '' && value !== null);
  return Object.assign(record, Object.fromEntries(answers), { id: record.id, beneficiary_id: beneficiaryId, awc_id: awcId });
}

/** The value of the latest day that has one. */
export const latestDetail = (beneficiaryId: number, field: string): unknown =>
  dayDetails()
    .filter(one => one.beneficiary_id === beneficiaryId && field in one)
    .sort((one, other) => one.date.localeCompare(other.date))
    .at(-1)?.[field];
