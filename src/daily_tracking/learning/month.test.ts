import type { EcceActivityList } from '../../learning';
import { learningProgress } from './month';

const [yesterday, day] = ['2026-07-14', '2026-07-15'];
const seen = { act_video_path: 'video.mp4', act_is_completed: 1 };

test.each([
  [day, day, true],
  [day, yesterday, true],
  [yesterday, day, false],
  [yesterday, yesterday, false],
])('with two videos seen in a list of %s and a month read on %s, today is complete: %s', (fetchedOn, date, isComplete) => {
  const list = { activities: [seen, seen], fetchedOn } as EcceActivityList;
  const month = { today: { date, total_activity_completed: 0, is_audio_completed: 0 }, month: [] };
  expect(learningProgress(list, month, day).isComplete).toBe(isComplete);
});
