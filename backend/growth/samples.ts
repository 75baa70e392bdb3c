/*
 * Describes the sample people for growth, antenatal visits and vaccinations, with dates worked out
 * from the current time so that they don't go stale.
 */
import type { Dayjs } from 'dayjs';
import { NEWBORN, STORIES } from '../data/growthSamples';
import { samples } from '../samples';

/** The national vaccination registry knows a child by its health account. */
const IN_REGISTRY = { name: 'Vivek Prajapati', health_id: '91730418265543' };

/** Early in a month the youngest child's birth moves up to its first day. */
const inThisMonth = (date: string, now: Dayjs) => (now.isSame(date, 'month') ? date : now.format('YYYY-MM-01'));

export default samples({
  title: 'Growth, antenatal visits and vaccinations',
  people: [
    ...STORIES.map(({ name, note }) => ({ name, note })),
    {
      name: NEWBORN,
      note: 'was born this month with 2.2 kg',
      // A birth on 28 July stays while it is July; on 2 August it becomes 1 August.
      fields: ({ dob }, { now }) => ({ dob: inThisMonth(dob, now), birth_weight: 2.2 }),
    },
    {
      name: 'Rekha Devi',
      note: `is the mother of ${NEWBORN}`,
      // Moved by the same rule as the child's birth, so two dates that agree go on agreeing.
      fields: (mother, { now }) => ({ delivery_date: inThisMonth(mother.delivery_date!, now) }),
    },
    {
      name: IN_REGISTRY.name,
      note: 'has a health account, and records in the national vaccination registry',
      fields: () => ({ health_id: IN_REGISTRY.health_id, abha_address: 'vivek.prajapati@health', abha_verified: 'verified_success' }),
    },
    {
      name: 'Sarita Devi',
      note: 'is pregnant at 17, and so has a BMI chart; her second antenatal visit is due',
      // On 15 July 2026 this gives 15 December 2008, so she is 17 with five months left before she
      // turns 18.
      fields: (_, { now }) => ({ dob: now.subtract(17, 'year').subtract(7, 'month').format('YYYY-MM-DD') }),
    },
    { name: 'Munni Devi', note: 'has had no antenatal visit' },
    { name: 'Usha Devi', note: 'has had three antenatal visits' },
  ],
});
