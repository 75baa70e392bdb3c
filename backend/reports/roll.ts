import type { Dayjs } from 'dayjs';
import { isIn } from '../clock';
import { beneficiariesOf, type Beneficiary, type BeneficiaryType } from '../data/beneficiaries';
import { arrivalDayOf, departures, departuresOf, type Departure, type LeavingReason } from '../data/departures';
import { measurements } from '../data/growth';
import { categoryIn } from '../data/past';
import { rations } from '../data/rations';

const STATUS_AFTER: Record<Exclude<LeavingReason, 'deleted'>, string> = {
  death: 'dead',
  inactive: 'inactive',
  pregnancy_outcome: 'inactive',
  migrated_out: 'migrated out',
  transferred: 'migrated out',
};

/** Somebody who was with the centre on some day of a month. */
export interface Enrolled {
  person: Beneficiary;
  category: BeneficiaryType;
  /** At the month's end: "active", or how she has left. */
  status: string;
  isNew: boolean;
  /** She came from another centre in this month. */
  isTransferred: boolean;
}

/** By beneficiary. What is entered for a day before her registration shows that she was there already. */
function firstEntries(): Map<number, string> {
  const firsts = new Map<number, string>();
  for (const { beneficiary_id: id, date } of [...measurements(), ...rations()]) {
    if (!firsts.has(id) || date < firsts.get(id)!) firsts.set(id, date);
  }
  return firsts;
}

/** A deleted record was a mistake, and stands in no month. */
export function rollOf(awcId: number, month: Dayjs): Enrolled[] {
  const [first, last] = [month.startOf('month').format('YYYY-MM-DD'), month.endOf('month').format('YYYY-MM-DD')];
  const stays: (Partial<Departure> & { beneficiary: Beneficiary })[] = [
    ...departuresOf(awcId).filter(({ date }) => date >= first),
    ...beneficiariesOf(awcId).map(beneficiary => ({ beneficiary })),
  ];

  const entered = firstEntries();
  const firstDayOf = ({ id, created_at }: Beneficiary) => [created_at.slice(0, 10), entered.get(id) ?? []].flat().sort()[0];

  const roll = new Map<number, Enrolled>();
  for (const { beneficiary: person, reason, date } of stays) {
    const transfer = departures().findLast(({ beneficiary, details }) => beneficiary.id === person.id && details.to === awcId);
    const arrival = transfer && arrivalDayOf(transfer);
    const since = arrival ?? firstDayOf(person);
    const category = categoryIn(month, person);
    if (reason === 'deleted' || since > last || !category) continue;
    const status = reason && isIn(month, date) ? STATUS_AFTER[reason] : 'active';
    roll.set(person.id, { person, category, status, isNew: isIn(month, since), isTransferred: isIn(month, arrival) });
  }
  return [...roll.values()].sort((one, other) => one.person.id - other.person.id);
}
