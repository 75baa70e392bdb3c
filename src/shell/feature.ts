import type { Feature } from '../core/feature';

export default {
  screens: {
    DataSync: () => require('./pendingRecords/PendingRecords').PendingRecords,
    More: () => require('./more/More').More,
    Notification: () => require('./notificationList/Notification').Notification,
    PostAwwHome: () => require('./dashboard/PostAwwHome').PostAwwHome,
    PreHome: () => require('./home/PreHome').PreHome,
  },
} satisfies Feature;
