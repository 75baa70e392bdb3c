import type { Feature } from '../core/feature';
import { reportWatchers } from './runs';
import { SECTIONS } from './sections';
import { mprSlice } from './slice';

export default {
  screens: {
    MprDashboard: () => require('./figures/MprDashboard').MprDashboard,
    MonthlyRegisters: () => require('./registers/MonthlyRegisters').MonthlyRegisters,
    ...Object.fromEntries(SECTIONS.map(({ dataList }) => [dataList, () => require('./names/DataList').DataList])),
  },
  slices: [mprSlice],
  watchers: reportWatchers,
} satisfies Feature;
