/*
 * Answers the learning and help calls. The activities done are a set of keys for each centre and
 * day: update adds to it and the lists read its size, so a repeated report changes nothing. The
 * voice-over goes into a set of its own, which keeps it out of the count.
 */
import dayjs from 'dayjs';
import { centresInCharge } from '../access';
import { area, refuse, refuseFields, type Call } from '../area';
import { buildConfig } from '../config';
import { completedOn } from '../data/learning';
import { remembered } from '../memory';
import { ACTIVITIES, activityRows, keyOf, VOICE_OVER } from './activities';
import { knowMore, topics } from './helpTexts';

const DAY = 'YYYY-MM-DD';

/** Centre and day of each voice-over that was heard. It counts as no activity. */
const heard = remembered(() => new Set<string>());
/**
 * The key must be built just as in update, for example '1001 2026-07-15'. The answer is 1 or 0,
 * not a boolean.
 */
const wasHeard = ({ user, now }: Call) => Number(heard().has(`${user.awcId} ${now.format(DAY)}`));

function update({ body, user, now }: Call) {
  const { awc_id, activity, date } = body;
  if (!user.awcId || Number(awc_id) !== user.awcId) throw refuse(403, 'This is not your centre.');
  // Formatting the parsed date has to give back the same text, which refuses 2026-02-30, since
  // dayjs rolls it over to 2 March. In this format the order of the strings is the order of the
  // days, so a plain comparison finds a future date.
  if (dayjs(date).format(DAY) !== date || date > now.format(DAY)) throw refuseFields({ date: 'The date is not valid.' });

  if (activity === 'audio') heard().add(`${user.awcId} ${date}`);
  else if (ACTIVITIES.some((_, place) => keyOf(place) === activity)) completedOn(user.awcId, date).add(activity);
  else throw refuseFields({ activity: 'There is no such activity.' });
}

export default area({
  ECCE_MONTHLY_LIST: call => {
    const { user, now } = call;
    const countOn = (day: dayjs.Dayjs) => completedOn(user.awcId, day.format(DAY)).size;
    // The days before today: on the 15th these are 1 to 14, on the 1st there are none. Sundays are
    // dropped further down.
    const earlier = Array.from({ length: now.date() - 1 }, (_, day) => now.date(day + 1));
    return {
      today: { date: now.format(DAY), is_audio_completed: wasHeard(call), total_activity_completed: countOn(now) },
      month: earlier.filter(day => day.day() !== 0).map(day => ({ date: day.format(DAY), total_activity_completed: countOn(day) })),
    };
  },

  ECCE_ZOVORAD_ACTIVITY_LIST_V1: call => {
    const done = completedOn(call.user.awcId, call.now.format(DAY));
    return {
      activities: activityRows(call.body.language, done),
      audio: { voiceover_path: VOICE_OVER, is_audio_completed: wasHeard(call) },
      total_activity_completed: done.size,
    };
  },

  ECCE_ACTIVITY_UPDATE: update,
  ECCE_ACTIVITY_UPDATE_V2: update,

  SS_ECCE_ACTIVITIES_LIST: ({ body, user, now }) => {
    if (centresInCharge(user).length === 0) throw refuse(403, 'No centre is in your charge.');
    // Sunday is 0 in dayjs and becomes 7 here, so the week runs from Monday as 1.
    return { date: now.format(DAY), week_day: now.day() || 7, activities: activityRows(body.language) };
  },

  RESOURCES: ({ origin }) => topics(buildConfig(origin)),
  KNOW_MOR_TEXT: ({ lang }) => knowMore(lang === 'hi' ? 'hi' : 'en'),
});
