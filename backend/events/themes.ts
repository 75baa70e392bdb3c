/*
 * Keeps a centre's CBE event with its first and optional second theme, and turns it into two
 * answer shapes. Saving checks the theme and the date and looks the event up before it writes, so
 * a refused request changes nothing. The second theme lives inside the event of the first and
 * can't exist without it.
 */
import { refuseFields, type Call } from '../area';
import { eventIn, events, TIMESTAMP, type CommunityEvent } from '../data/events';
import { checkStillOpen, dayOf, isOfToday } from './checks';

const THEMES = [
  'Inviting women during 1st/2nd trimester of pregnancy',
  'Annaprasan Diwas',
  'Suvelora Diwas',
  'Getting ready for pre-school at AWC',
  'Public health messaging',
];

export const communityEventOf = ({ now, user }: Call) => eventIn(now, user.awcId, 'CBE');

export const themeRecord = ({ theme, date, second, created_at, updated_at }: CommunityEvent) => ({
  first_theme: theme,
  first_theme_date: date,
  second_theme: second?.theme ?? '',
  second_theme_date: second?.date ?? '',
  created_at,
  updated_at,
});

/**
 * The id is the event's place in the shared list plus one, so the first event has 1. Removing or
 * reordering events would change the ids.
 */
export const trackedThemes = (event: CommunityEvent) => ({
  id: events().indexOf(event) + 1,
  cbe_event_first_theme: event.theme,
  cbe_event_first_theme_date: event.date,
  theme_one_created_at: event.created_at,
  cbe_event_second_theme: event.second?.theme ?? '',
  cbe_event_second_theme_date: event.second?.date ?? '',
  theme_two_created_at: event.second?.created_at ?? '',
});

/** Adds or changes one theme. The fields name where the body holds it. */
export function saveTheme(call: Call, isFirst: boolean, themeField: string, dateField: string): void {
  const theme = call.body[themeField];
  if (!THEMES.includes(theme)) throw refuseFields({ [themeField]: 'There is no such theme.' });
  const date = dayOf(call, dateField);
  const now = call.now.format(TIMESTAMP);
  const event = communityEventOf(call);

  if (isFirst) {
    checkStillOpen(call, event);
    if (event) Object.assign(event, { theme, date, updated_at: now });
    else events().push({ awc_id: call.user.awcId, kind: 'CBE', theme, date, created_at: now, updated_at: now });
    return;
  }

  if (!event) throw refuseFields({ [themeField]: 'Please record the first theme first.' });
  if (isOfToday(call, event)) throw refuseFields({ [themeField]: 'The second theme can be recorded from tomorrow.' });
  // The same day is refused too, not only an earlier one.
  if (date <= event.date) throw refuseFields({ [dateField]: 'The second theme must be held after the first.' });
  checkStillOpen(call, event.second);
  // A changed second theme keeps its created_at; only a new one gets the current time.
  event.second = { theme, date, created_at: event.second?.created_at ?? now };
  event.updated_at = now;
}
