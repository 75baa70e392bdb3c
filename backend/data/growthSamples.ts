import type { Dayjs } from 'dayjs';
import type { Beneficiary, NutritionStatus } from './beneficiaries';
import { rounded, usual } from './growthRule';

/** A child's height as a share of the usual for its age, and its weight as a share of the usual for that height. */
type Build = [height: number, weight: number];

const BUILD: Record<NutritionStatus, Build> = {
  sam: [1, 0.76],
  mam: [1, 0.825],
  normal: [0.99, 0.98],
  overweight: [0.99, 1.22],
  obese: [0.99, 1.35],
};

/** The children of the first centre who have a story. All of them have been measured this month. */
export const STORIES: { name: string; note: string; build: Build; /** Until last month. */ earlier?: Build }[] = [
  { name: 'Kartik Nishad', note: 'SAM for three months, and severely underweight', build: [0.94, 0.74] },
  { name: 'Jyoti Prajapati', note: 'SAM this month only', build: BUILD.sam, earlier: BUILD.mam },
  { name: 'Kajal Kushwaha', note: 'SAM this month only', build: BUILD.sam, earlier: BUILD.mam },
  { name: 'Pari Nishad', note: 'severely underweight and stunted, but not wasted', build: [0.86, 0.88] },
  { name: 'Roshni Kushwaha', note: 'an infant with SAM', build: BUILD.sam },
  { name: 'Ayush Nishad', note: 'an infant with MAM, moderately underweight', build: [0.97, 0.83] },
];

/** Born this month, and not measured since. */
export const NEWBORN = 'Ananya Yadav';

const MONTHS_BACK = [8, 7, 6, 5, 4, 3, 2, 1];

/** Everybody was measured in each of the past months, and two of three so far in this one. */
export function sampleReadings(person: Beneficiary, place: number, now: Dayjs) {
  if (person.name === NEWBORN) return [];
  const story = STORIES.find(({ name }) => name === person.name);
  const build = story?.build ?? BUILD[person.child_sam_mam_type ?? 'normal'];

  const days = MONTHS_BACK.map(back => now.subtract(back, 'month').date(12));
  if (story || place % 3 !== 2) days.push(now.date(Math.min(now.date(), 5)));
  return days
    .filter(day => day.isAfter(person.dob))
    .map(day => {
      const [ofHeight, ofWeight] = day.isSame(now, 'month') ? build : (story?.earlier ?? build);
      const height = rounded(usual('cm', 'months', day.diff(person.dob, 'month', true)) * ofHeight);
      return { date: day.format('YYYY-MM-DD'), height, weight: rounded(usual('kg', 'cm', height) * ofWeight, 2) };
    });
}
