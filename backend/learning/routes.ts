import { area, type Call } from '../area';
import { remembered } from '../memory';

const ACTIVITIES = [
  { name: 'Sorting leaves by size', domain: 'Cognitive Development', video: true, minutes: 20 },
  { name: 'Clap and count', domain: 'Language Development', video: true, minutes: 15 },
  { name: 'Walk along the line', domain: 'Physical Development', video: true, minutes: 25 },
  { name: 'My family picture', domain: 'Creative Development', video: false, minutes: 30 },
];

/** Keys of the activities that a centre completed, by day. */
const completed = remembered(() => new Map<string, Set<string>>());

const completedOn = ({ user }: Call, date: string) => completed().get(`${user.awcId} ${date}`) ?? new Set<string>();

export default area({
  ECCE_MONTHLY_LIST: call => {
    const first = call.now.startOf('month');
    const earlier = Array.from({ length: call.now.date() - 1 }, (_, day) => first.add(day, 'day'));
    return {
      today: {
        date: call.now.format('YYYY-MM-DD'),
        is_audio_completed: 0,
        total_activity_completed: completedOn(call, call.now.format('YYYY-MM-DD')).size,
      },
      // Every fifth day of the sample centre had too little time.
      month: earlier
        .filter(date => date.day() !== 0)
        .map(date => ({ date: date.format('YYYY-MM-DD'), total_activity_completed: date.date() % 5 === 0 ? 1 : 3 })),
    };
  },
  ECCE_ZOVORAD_ACTIVITY_LIST_V1: call => {
    const done = completedOn(call, call.now.format('YYYY-MM-DD'));
    return {
      activities: ACTIVITIES.map(({ name, domain, video, minutes }, place) => ({
        id: place + 1,
        act_no: place + 1,
        act_name: name,
        act_key: `activity-${place + 1}`,
        act_dev_domain: domain,
        act_morvanta: 'Daily Morvanta Block',
        act_duration: minutes,
        act_video_path: video ? `learning/activity-${place + 1}.mp4` : null,
        act_pdf_path: `learning/activity-${place + 1}.pdf`,
        act_is_completed: done.has(`activity-${place + 1}`) ? 1 : 0,
      })),
      audio: { voiceover_path: 'learning/voiceover.mp3', is_audio_completed: 0 },
      total_activity_completed: done.size,
    };
  },
});
