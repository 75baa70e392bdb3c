/*
 * Plays one worker's requests against a test back end in a fixed order, then reads the lists back.
 * The steps share state: what one stores decides how the next is answered, so the same body gets
 * 200 at first and 409 or 422 when it is sent again. The dates take 15 July 2026 as today.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

const today = { awc_id: 1001, data_entered_date: '2026-07-15', is_storytelling: '1' };
const meeting = { awc_id: 1001, club_number: 1, activity_date: '2026-07-15', convergence_meetings: ['PRIs'] };

test('a day keeps one record, and a club one meeting a day', async () => {
  const ask = await backend.as('9000000001');
  // The sample club was formed on 3 June and met on 10 and 24 June, so 2 June is too early and 24
  // June is taken.
  const steps = [
    ['INDIGENOUS_PRACTICES_UPDATE', today, 422],
    ['INDIGENOUS_PRACTICES_SAVE', { ...today, awc_id: 1002 }, 403],
    ['INDIGENOUS_PRACTICES_SAVE', { ...today, photo_path: 'never/1001/uploaded.jpg' }, 422],
    ['INDIGENOUS_PRACTICES_SAVE', { ...today, is_storytelling: 0 }, 422],
    ['INDIGENOUS_PRACTICES_SAVE', today, 200],
    ['INDIGENOUS_PRACTICES_SAVE', today, 422],
    ['SAKHI_CLUB_SAVE', { awc_id: 1001, club_number: 1 }, 409],
    ['SAKHI_ACTIVITY_UPDATE', meeting, 404],
    ['SAKHI_ACTIVITY_SAVE', { ...meeting, activity_date: '2026-06-02' }, 422],
    ['SAKHI_ACTIVITY_SAVE', { ...meeting, activity_date: '2026-07-16' }, 422],
    ['SAKHI_ACTIVITY_SAVE', meeting, 200],
    ['SAKHI_ACTIVITY_SAVE', meeting, 409],
    ['SAKHI_ACTIVITY_UPDATE', { ...meeting, activity_date: '2026-06-24' }, 409],
    ['SAKHI_ACTIVITY_UPDATE', { ...meeting, activity_date: '2026-07-14' }, 200],
  ] as const;
  for (const [index, [key, body, status]] of steps.entries()) {
    // The index stands beside the status so that a failure shows its step.
    expect([index, (await ask(key, body)).status_code]).toEqual([index, status]);
  }

  const practices = await ask('INDIGENOUS_PRACTICES_LIST', { awc_id: 1001, year_month_date: '2026-07-15' });
  expect(practices.data).toMatchObject([{ is_storytelling: 1, updated_by_type: 'AWW' }]);
  const [club] = (await ask('GET_CLUB_LISTING', { awc_id: 1001 })).data;
  // Meetings are sorted by date, so the one moved to 14 July comes last.
  expect(club.sakhi_activity.at(-1)).toMatchObject({ activity_date: '2026-07-14', convergence_meetings_PRI: 'Yes' });
});
