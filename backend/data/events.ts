import type { Dayjs } from 'dayjs';
import { clock } from '../clock';
import { remembered } from '../memory';

/** A village health day or a community event. A centre holds one of each kind in a month. */
export interface CentreEvent {
  awc_id: number;
  kind: 'VHSND' | 'CBE';
  /** "YYYY-MM-DD" */
  date: string;
}

export const events = remembered((): CentreEvent[] => {
  const first = clock.now().startOf('month');
  return [
    { awc_id: 1001, kind: 'VHSND', date: first.subtract(1, 'month').date(9).format('YYYY-MM-DD') },
    { awc_id: 1001, kind: 'CBE', date: first.subtract(1, 'month').date(18).format('YYYY-MM-DD') },
    { awc_id: 1002, kind: 'VHSND', date: first.format('YYYY-MM-DD') },
  ];
});

export const eventIn = (month: Dayjs, awcId: number, kind: CentreEvent['kind']) =>
  events().find(event => event.awc_id === awcId && event.kind === kind && event.date.startsWith(month.format('YYYY-MM')));
