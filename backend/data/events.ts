/*
 * Keeps village health days and community events in one list, told apart by `kind`, and looks them
 * up by month, centre and kind. The list starts with samples for centre 1001, dated relative to
 * the clock, so the current and the previous month each have one of both kinds.
 */
import type { Dayjs } from 'dayjs';
import { clock, isIn } from '../clock';
import { remembered } from '../memory';

export const TIMESTAMP = 'YYYY-MM-DD HH:mm:ss';

export interface Held {
  /** "YYYY-MM-DD" */
  date: string;
  created_at: string;
}

/** By the names under which a save brings them. */
export type Sections = Record<string, Record<string, unknown>>;

export interface HealthDay extends Held {
  awc_id: number;
  kind: 'VHSND';
  number_of_participants: number;
  aww_present: number;
  /** Only after a full save. */
  sections?: Sections;
}

/** It is held with its first theme. */
export interface CommunityEvent extends Held {
  awc_id: number;
  kind: 'CBE';
  theme: string;
  second?: Held & { theme: string };
  updated_at: string;
}

/** A village health day or a community event. A centre holds one of each kind in a month. */
export type CentreEvent = HealthDay | CommunityEvent;

/**
 * Both sample health days point to this same object, so a change made in place through one shows
 * in the other.
 */
const SAMPLE_SECTIONS: Sections = {
  field_functionaries_present: { aww: 1, awh: 1, anm: 1, asha: 1 },
  beneficiaries: { pw: 6, lm: 5, children: 21, ag: 4, moc: 12, goc: 2 },
  vaccination: { pw: 3, children: 9 },
  suppliment: { iaf: 10, vitamin_a: 8, calcium: 6 },
  testing: { hb: 9, anc: 6 },
  growth_monitoring: { pw: 6, children: 21, ag: 4 },
  councelling: { fi: 1, Deworming: 1, 'Diet of pregnant women': 1 },
  thr_distribution: { pw: 6, lm: 5, children: 11 },
};

export const events = remembered((): CentreEvent[] => {
  // The first of the month is never in the future, whatever today is. With a clock at 2024-03-15,
  // the samples fall on 2024-02-09, 2024-02-18 and twice on 2024-03-01.
  const first = clock.now().startOf('month');
  const lastMonth = first.subtract(1, 'month');
  const held = (day: Dayjs) => ({ awc_id: 1001, date: day.format('YYYY-MM-DD'), created_at: day.format(TIMESTAMP) });
  const healthDay = (day: Dayjs): HealthDay => ({
    ...held(day),
    kind: 'VHSND',
    number_of_participants: 50,
    aww_present: 1,
    sections: SAMPLE_SECTIONS,
  });
  const theme = (day: Dayjs, name: string): CommunityEvent => ({
    ...held(day),
    kind: 'CBE',
    theme: name,
    updated_at: day.format(TIMESTAMP),
  });
  return [
    healthDay(lastMonth.date(9)),
    theme(lastMonth.date(18), 'Public health messaging'),
    healthDay(first),
    theme(first, 'Annaprasan Diwas'),
  ];
});

/**
 * Gives the first match in list order, or undefined, so a second event of the same kind in that
 * month would stay hidden. The type guard narrows the result to the kind asked for.
 */
export const eventIn = <Kind extends CentreEvent['kind']>(month: Dayjs, awcId: number, kind: Kind) =>
  events().find(
    (event): event is Extract<CentreEvent, { kind: Kind }> => event.awc_id === awcId && event.kind === kind && isIn(month, event.date),
  );
