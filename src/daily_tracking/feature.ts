import { onAppEvent } from '../core/events';
import type { Feature } from '../core/feature';
import { beginNewDay } from './dayChange';
import { daySlice, dayWatchers } from './daySlice';

export default {
  screens: {
    DailyTracking: () => require('./DailyTracking').DailyTracking,
    UpdateAWCLocation: () => require('./location/UpdateAWCLocation').UpdateAWCLocation,
  },
  slices: [daySlice],
  watchers: dayWatchers,
  start: () => void onAppEvent('backGroundForeGroundEvent', beginNewDay),
} satisfies Feature;
