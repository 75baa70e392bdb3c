import { clock } from '../clock';
import { remembered } from '../memory';
import { beneficiaries, findBeneficiary, type Beneficiary } from './beneficiaries';
import { pastDepartures } from './past';

export type LeavingReason = 'deleted' | 'death' | 'inactive' | 'pregnancy_outcome' | 'migrated_out' | 'transferred';

export interface Departure {
  /** Her record as it was on that day. */
  beneficiary: Beneficiary;
  awc_id: number;
  reason: LeavingReason;
  /** "YYYY-MM-DD" */
  date: string;
  /** What else the worker said: the cause of a death, the kind of an outcome. Of a transfer, `to` is the new centre. */
  details: Record<string, unknown>;
}

/** Who has left a centre, in the order in which that was recorded. */
export const departures = remembered(pastDepartures);

/** Takes her off every list of her centre. */
export function leave(beneficiary: Beneficiary, reason: LeavingReason, date = clock.today(), details = {}): Departure {
  const index = beneficiaries().indexOf(beneficiary);
  if (index < 0) throw new Error(`${beneficiary.name} is at no centre.`);
  beneficiaries().splice(index, 1);
  const departure = { beneficiary: { ...beneficiary }, awc_id: beneficiary.awc_id, reason, date, details };
  departures().push(departure);
  return departure;
}

export const departuresOf = (awcId: number, ...reasons: LeavingReason[]) =>
  departures().filter(one => one.awc_id === awcId && (reasons.length === 0 || reasons.includes(one.reason)));

/** Somebody who is at the centre or has been: an entry may have waited on the phone since before she left. */
export function findEverAt(awcId: number, id: unknown): Beneficiary | undefined {
  const present = findBeneficiary(id);
  if (present?.awc_id === awcId) return present;
  return departuresOf(awcId).findLast(({ beneficiary }) => beneficiary.id === Number(id))?.beneficiary;
}

/** She was migrated out, and no other centre has taken her since. */
export const isRecallable = ({ reason, details }: Departure) => reason === 'migrated_out' && !details.to;

/** Who was migrated out comes to her new centre later than she left the old one. */
export const arrivalDayOf = ({ date, details }: Departure) => `${details.arrivedOn ?? date}`;

/** Those at a centre and those migrated out: their numbers are taken. */
export const everybodyOnRecord = (): Beneficiary[] => [
  ...beneficiaries(),
  ...departures()
    .filter(isRecallable)
    .map(one => one.beneficiary),
];

export const findOnRecord = (id: unknown) => everybodyOnRecord().find(one => one.id === Number(id));
