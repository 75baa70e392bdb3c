import type { Dayjs } from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';
import { beneficiariesOf } from './beneficiaries';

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
}

/** A few women have received this month's first ration already. */
export const rations = remembered((): Ration[] => {
  const date = clock.now().startOf('month').format('YYYY-MM-DD');
  return clock.now().date() === 1
    ? []
    : beneficiariesOf(1001, 'pregnant_woman', 'lactating_mother')
        .slice(0, 4)
        .map(({ id }) => ({ beneficiary_id: id, date, thr: 7, packets: 1, hcm: 0 }));
});

/** One entry for a beneficiary and day: what a phone sends again replaces what it sent before. */
export function saveRation(ration: Ration) {
  const kept = rations().filter(one => one.beneficiary_id !== ration.beneficiary_id || one.date !== ration.date);
  rations().splice(0, Infinity, ...kept, ration);
}

export const rationOn = (date: string, beneficiaryId: number) =>
  rations().find(one => one.beneficiary_id === beneficiaryId && one.date === date);

/** What a beneficiary has received in a month so far. */
export function receivedIn(month: Dayjs, beneficiaryId: number) {
  const own = rations().filter(
    ({ beneficiary_id, date }) => beneficiary_id === beneficiaryId && date.startsWith(month.format('YYYY-MM')),
  );
  const sum = (what: 'thr' | 'hcm' | 'packets') => own.reduce((total, one) => total + one[what], 0);
  const lastDate = own.map(({ date }) => date).sort().at(-1) ?? '';
  return { thr: sum('thr'), hcm: sum('hcm'), packets: sum('packets'), lastDate };
}
