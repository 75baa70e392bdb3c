import { remembered } from '../memory';

const completed = remembered(() => new Map<string, Set<string>>());

/** The keys of the learning activities that a centre completed on a day, "YYYY-MM-DD". What is added to them is kept. */
export function completedOn(awcId: number, date: string): Set<string> {
  const key = `${awcId} ${date}`;
  if (!completed().has(key)) completed().set(key, new Set());
  return completed().get(key)!;
}
