import { onAppEvent } from '../core/events';
import type { Feature } from '../core/feature';
import { resetProvidedMarks } from './home/providedMarks';

export default {
  screens: {
    DataSync: () => require('./pendingRecords/PendingRecords').PendingRecords,
    More: () => require('./more/More').More,
    Notification: () => require('./notificationList/Notification').Notification,
    PostAwwHome: () => require('./dashboard/PostAwwHome').PostAwwHome,
    PreHome: () => require('./home/PreHome').PreHome,
  },
  start: () => void onAppEvent('triggerInitOnloadOndateChangeEvent', resetProvidedMarks),
} satisfies Feature;
