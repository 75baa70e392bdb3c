/*
 * Registers the shell's screens by route name and adds emptying the push tray to what sign-out
 * wipes.
 */
import type { Feature } from '../core/feature';
import { onSignOut } from '../core/signOut';
import { emptyTray } from '../platform/push';

export default {
  screens: {
    // The `require` sits inside the function, so it doesn't run until the screen is asked for.
    DataSync: () => require('./pendingRecords/PendingRecords').PendingRecords,
    More: () => require('./more/More').More,
    Notification: () => require('./notificationList/Notification').Notification,
    PostAwwHome: () => require('./dashboard/PostAwwHome').PostAwwHome,
    PreHome: () => require('./home/PreHome').PreHome,
  },
  start: () => onSignOut({ wipe: emptyTray }),
} satisfies Feature;
