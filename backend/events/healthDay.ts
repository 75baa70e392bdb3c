/*
 * Keeps one health day per centre and month, whether it comes from the short or the full form.
 * Both saves turn the request into checked fields and pass them to `keep`, which changes the
 * record that is there or adds one. The two record functions turn what is held into the replies,
 * under other names than the saves use.
 */
import type { Call } from '../area';
import { eventIn, events, TIMESTAMP, type HealthDay, type Sections } from '../data/events';
import { checkStillOpen, dayOf, wholeNumber } from './checks';

/** A section's name in the reply, by its name in a save. */
const LISTED_AS = {
  field_functionaries_present: 'field_functionaries_present',
  beneficiaries: 'beneficiaries_total',
  vaccination: 'vaccination_total',
  suppliment: 'suppliment_total',
  testing: 'testing_total',
  growth_monitoring: 'growth_monitoring_total',
  councelling: 'councelling_total',
  thr_distribution: 'thr_distribution_total',
};

export const healthDayOf = ({ now, user }: Call) => eventIn(now, user.awcId, 'VHSND');

export const shortRecord = ({ date, number_of_participants, aww_present, created_at }: HealthDay) => ({
  vhsnd_event_date: date,
  number_of_participants,
  aww_present,
  created_at,
});

/**
 * A record without sections still lists every section, each as an empty object, and leaves
 * `actual_date` empty.
 */
export const fullRecord = (held: HealthDay) => ({
  ...shortRecord(held),
  planned_date: null,
  actual_date: held.sections ? held.date : '',
  ...Object.fromEntries(Object.entries(LISTED_AS).map(([saved, listed]) => [listed, held.sections?.[saved] ?? {}])),
});

/**
 * The fields have been checked by the time this is called, so a refused value changes nothing.
 * `created_at` is set only for a new record: changing one doesn't give it another day to stay
 * open.
 */
function keep(call: Call, fields: Omit<HealthDay, 'awc_id' | 'kind' | 'created_at'>): void {
  const held = healthDayOf(call);
  checkStillOpen(call, held);
  // Overwrites only the fields given, which is how the sections survive a short save.
  if (held) Object.assign(held, fields);
  else events().push({ awc_id: call.user.awcId, kind: 'VHSND', created_at: call.now.format(TIMESTAMP), ...fields });
}

/** Sets the day and the count, and leaves the sections alone. */
export function saveShort(call: Call, dateField: string): void {
  keep(call, {
    date: dayOf(call, dateField),
    number_of_participants: wholeNumber(call.body.number_of_participants, 'number_of_participants'),
    aww_present: Number(call.body.aww_present) ? 1 : 0,
  });
}

export function saveFull(call: Call): void {
  // Takes only the sections named in `LISTED_AS`. One that the request lacks becomes an empty
  // object, and its sum is 0.
  const sections: Sections = Object.fromEntries(Object.keys(LISTED_AS).map(name => [name, { ...call.body[name] }]));
  // A box that was cleared comes as "".
  const sumOf = (name: string) => Object.values(sections[name]).reduce<number>((sum, count) => sum + wholeNumber(count || 0, name), 0);
  // Only the sum of the beneficiaries is kept, but adding up every section checks all their
  // counts: a "1.5" in any of them refuses the whole save.
  const sums = Object.fromEntries(Object.keys(sections).map(name => [name, sumOf(name)]));
  keep(call, {
    date: dayOf(call, 'actual_date'),
    number_of_participants: sums.beneficiaries,
    aww_present: Number(sections.field_functionaries_present.aww) ? 1 : 0,
    sections,
  });
}
