import type { Feature } from '../core/feature';
import { daySlice, dayWatchers } from './daySlice';

export default { slices: [daySlice], watchers: dayWatchers } satisfies Feature;
