/*
 * Signs in as a worker and checks through the routes what is counted for the day and what is
 * refused.
 */
import { backendForTests } from '../testing';

const backend = backendForTests();

test('an activity counts once, the voice-over not at all, and nothing unknown or foreign is taken', async () => {
  const worker = await backend.as('9000000001');
  const update = async (fields: object) =>
    (await worker('ECCE_ACTIVITY_UPDATE_V2', { awc_id: 1001, date: '2026-07-15', activity: 'activity-1', ...fields })).status_code;

  expect([await update({}), await update({}), await update({ activity: 'audio' })]).toEqual([200, 200, 200]);
  // In turn: an activity that does not exist, another worker's centre, and a day that is still to
  // come.
  const refused = [{ activity: 'activity-9' }, { awc_id: 1002 }, { date: '2026-07-16' }];
  expect(await Promise.all(refused.map(update))).toEqual([422, 403, 422]);
  expect((await worker('ECCE_MONTHLY_LIST')).data.today).toMatchObject({ is_audio_completed: 1, total_activity_completed: 1 });
});
