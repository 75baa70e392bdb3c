/*
 * Follows a centre's health day and its community event through saves on successive days. The
 * steps within a test build on each other: what one save keeps is what the next changes, and
 * moving the clock on closes what was entered before.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();
const OWN = { awc_id: 1002 };
const nextDay = (day: number) => backend.dev('state', { now: `2026-07-${day}T10:00:00+05:30` });

test('the full and the short saves keep one health day, which closes with the day of its entry', async () => {
  let ask = await backend.as('9000000002');
  const short = { ...OWN, vhsnd_event_date: '2026-07-03', number_of_participants: '9', aww_present: 1 };
  const record = async () => (await ask('NEW_GET_VHSND', OWN)).data;
  // Each row spoils one field of an otherwise good save, and the error must name just that field.
  // The two dates lie a day before the month and a day after today.
  for (const wrong of [
    { vhsnd_event_date: '2026-06-30' },
    { vhsnd_event_date: '2026-07-16' },
    { number_of_participants: '1.5' },
    { awc_id: 1001 },
  ]) {
    expect(Object.keys((await ask('EVENT_VHSND_SAVE', { ...short, ...wrong })).errors)).toEqual(Object.keys(wrong));
  }
  expect((await ask('NEW_GET_VHSND', OWN)).status_code).toBe(404);

  await ask('EVENT_VHSND_SAVE', short);
  // An empty `actual_date` tells that only the short form has been saved so far.
  expect(await record()).toMatchObject({ actual_date: '', vhsnd_event_date: '2026-07-03' });
  await ask('NEW_SAVE_VHSND', { ...OWN, actual_date: '2026-07-04', beneficiaries: { pw: '007', lm: '', ag: 3 } });
  // The full save moved the day to the 4th and counted the participants itself: "007" is 7, the
  // cleared box 0, and 3 more make 10.
  expect((await ask('VHSND_TRACKING')).data).toMatchObject([{ vhsnd_event_date: '2026-07-04', number_of_participants: 10 }]);
  await ask('EVENT_VHSND_SAVE', short);
  // The short save takes the day back to the 3rd but leaves the sections of the full one as they
  // were.
  expect(await record()).toMatchObject({ actual_date: '2026-07-03', beneficiaries_total: { pw: '007' } });

  await nextDay(16);
  ask = await backend.as('9000000002');
  expect((await ask('EVENT_VHSND_SAVE', short)).errors).toHaveProperty('created_at');
});

test('a second theme follows the first on a later day, and is dated after it', async () => {
  let ask = await backend.as('9000000002');
  const second = async (day: string, theme = 'Suvelora Diwas') =>
    (await ask('EVENT_CBE_SAVE', { ...OWN, second_theme: theme, second_theme_date: `2026-07-${day}` })).status_code;

  // There is no first theme yet for it to follow.
  expect(await second('12')).toBe(422);
  await ask('CBEVHSND_EVENT_SAVE', { event_type: 'cbe', step: '1', theme: 'Annaprasan Diwas', event_date: '2026-07-10' });
  // The date would do, but the first theme was entered this same day.
  expect(await second('12')).toBe(422);

  await nextDay(16);
  ask = await backend.as('9000000002');
  // The 10th is the first theme's own date and the picnic no known theme. The 12th is then saved,
  // and changed to the 11th while it is still the day of entry.
  expect([await second('10'), await second('12', 'A picnic'), await second('12'), await second('11')]).toEqual([422, 422, 200, 200]);

  await nextDay(17);
  ask = await backend.as('9000000002');
  // The second theme was entered on the 16th, so by the 17th it can't be changed, and the 11th
  // stands.
  expect(await second('13')).toBe(422);
  expect((await ask('CBE_TRACKING')).data).toMatchObject([{ cbe_event_second_theme_date: '2026-07-11' }]);
});
