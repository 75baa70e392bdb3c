import type { Feature } from '../core/feature';
import { homeVisitSlice } from './homeVisitSlice';

export default {
  screens: {
    HomeVisitList: () => require('./lists/HomeVisitList').HomeVisitList,
    DueList: () => require('./lists/HomeVisitList').SingleList,
    CompletedList: () => require('./lists/HomeVisitList').SingleList,
    MissedList: () => require('./lists/HomeVisitList').SingleList,
    HomeVisitTasks: () => require('./visit/HomeVisitTasks').HomeVisitTasks,
    HomeVisitQuestionnaire: () => require('./visit/HomeVisitQuestionnaire').HomeVisitQuestionnaire,
    AwwHome: () => require('./AwwHome').AwwHome,
    CategoryHomeVisitList: () => require('./category/CategoryHomeVisitList').CategoryHomeVisitList,
  },
  slices: [homeVisitSlice],
} satisfies Feature;
