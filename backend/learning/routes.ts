import { area } from '../area';
import { completedOn } from '../data/learning';
import { ACTIVITIES, guidePath } from './activities';

export default area({
  ECCE_MONTHLY_LIST: call => {
    const first = call.now.startOf('month');
    const earlier = Array.from({ length: call.now.date() - 1 }, (_, day) => first.add(day, 'day'));
    return {
      today: {
        date: call.now.format('YYYY-MM-DD'),
        is_audio_completed: 0,
        total_activity_completed: completedOn(call.user.awcId, call.now.format('YYYY-MM-DD')).size,
      },
      // Every fifth day of the sample centre had too little time.
      month: earlier
        .filter(date => date.day() !== 0)
        .map(date => ({ date: date.format('YYYY-MM-DD'), total_activity_completed: date.date() % 5 === 0 ? 1 : 3 })),
    };
  },
  ECCE_ZOVORAD_ACTIVITY_LIST_V1: call => {
    const done = completedOn(call.user.awcId, call.now.format('YYYY-MM-DD'));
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
        act_pdf_path: guidePath(place),
        act_is_completed: done.has(`activity-${place + 1}`) ? 1 : 0,
      })),
      audio: { voiceover_path: 'learning/voiceover.mp3', is_audio_completed: 0 },
      total_activity_completed: done.size,
    };
  },
});
