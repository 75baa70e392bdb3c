import type { Dayjs } from 'dayjs';
import { clock, isIn } from '../clock';
import { remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';
import { samplePerson, type Beneficiary } from './beneficiaries';
import { pastRations } from './past';
import { stockSettingOf } from './stock';

/** What one beneficiary received on one day. */
export interface Ration {
  beneficiary_id: number;
  /** "YYYY-MM-DD" */
  date: string;
  /** Days covered by the take-home ration. */
  thr: number;
  packets: number;
  /** 1 for a hot cooked meal. */
  hcm: number;
  /** What the meal took from the stock. */
  grams?: number;
  /** The stock that it came from, where that isn't her category's. */
  stockType?: string;
  /** The days were typed into her nutritional details, not handed over on the distribution screen. */
  isFromDetails?: true;
}

/** What some have received this month, day by day from the first: a ration's days, or a meal. */
export const SAMPLE_RATIONS: Record<string, (number | 'meal')[]> = {
  'Rekha Devi': [7],
  'Phoolmati Devi': [7],
  'Anju Devi': [7],
  'Sushila Devi': [7],
  'Arjun Yadav': ['meal', 'meal', 'meal', 'meal', 'meal', 'meal'],
  'Anshika Prajapati': [15, 'meal'],
  'Muskan Verma': [15, 7, 'meal', 'meal'],
  'Komal Prajapati': [25, 'meal', 'meal', 'meal', 'meal', 'meal'],
};

function sampleRation(person: Beneficiary, day: Dayjs, given: number | 'meal'): Ration {
  const nothing = { beneficiary_id: person.id, date: day.format('YYYY-MM-DD'), thr: 0, packets: 0, hcm: 0 };
  if (given !== 'meal') return { ...nothing, thr: given, packets: 1 };
  const setting = stockSettingOf(Number(person.state_id)).find(row => row.beneficiary_category === person.beneficiary_type);
  return { ...nothing, hcm: 1, grams: setting?.hcm_qty_per_day };
}

/** Nobody has been served today yet. */
export const rations = remembered((): Ration[] => {
  const first = clock.now().startOf('month');
  const thisMonth = Object.entries(SAMPLE_RATIONS).flatMap(([name, days]) =>
    days
      .slice(0, clock.now().date() - 1)
      .map((given, day) => sampleRation(samplePerson(name, SAMPLE_CENTRE), first.add(day, 'day'), given)),
  );
  return [...pastRations(), ...thisMonth];
});

/** One entry for a beneficiary, day and screen: what a phone sends again replaces what it sent before. */
export function saveRation(ration: Ration) {
  const isSame = (one: Ration) =>
    one.beneficiary_id === ration.beneficiary_id && one.date === ration.date && one.isFromDetails === ration.isFromDetails;
  rations().splice(0, Infinity, ...rations().filter(one => !isSame(one)), ration);
}

/** What was handed over to her on a day. */
export const rationOn = (date: string, beneficiaryId: number) =>
  rations().find(one => one.beneficiary_id === beneficiaryId && one.date === date && !one.isFromDetails);

/** What a beneficiary has received in a month so far. */
export function receivedIn(month: Dayjs, beneficiaryId: number) {
  const own = rations().filter(({ beneficiary_id, date }) => beneficiary_id === beneficiaryId && isIn(month, date));
  const sum = (what: 'thr' | 'hcm' | 'packets') => own.reduce((total, one) => total + one[what], 0);
  const lastDate =
    own
      .map(({ date }) => date)
      .sort()
      .at(-1) ?? '';
  return { thr: sum('thr'), hcm: sum('hcm'), packets: sum('packets'), lastDate };
}
