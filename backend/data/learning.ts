import { clock } from '../clock';
import { remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';

/** The sample centre has learnt on each earlier day of the month, and on every fifth it had too little time. */
const completed = remembered(() => {
  const now = clock.now();
  const earlier = Array.from({ length: now.date() - 1 }, (_, place) => place + 1);
  const keysOn = (day: number) => new Set(['activity-1', 'activity-2', 'activity-3'].slice(0, day % 5 === 0 ? 1 : 3));
  return new Map(earlier.map(day => [`${SAMPLE_CENTRE} ${now.date(day).format('YYYY-MM-DD')}`, keysOn(day)]));
});

/** The keys of the learning activities that a centre completed on a day, "YYYY-MM-DD". What is added to them is kept. */
export function completedOn(awcId: number, date: string): Set<string> {
  const key = `${awcId} ${date}`;
  if (!completed().has(key)) completed().set(key, new Set());
  return completed().get(key)!;
}
