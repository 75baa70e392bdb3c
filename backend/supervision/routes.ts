import { area } from '../area';
import { centreRoutes } from './centres';
import { chargeRows, noteRole } from './charge';
import { dashboardRoutes } from './dashboards';
import { meetingRoutes } from './meetings';

export default area({
  SS_SECRETKEY_GENERATION_V3: ({ user, body }) => {
    noteRole(user, body.role);
    return chargeRows(user);
  },
  ...centreRoutes,
  ...meetingRoutes,
  ...dashboardRoutes,
});
