/*
 * Lists the home visits of the user's centre that are due, completed or missed, and refuses other
 * kinds.
 */
import { area, refuse } from '../area';
import { homeVisits, type HomeVisit } from '../data/homeVisits';

/**
 * A visit falls into exactly one kind. Without an actual date, one that ends on 2026-07-15 is due
 * through that day and missed from the 16th.
 */
const belongs: Record<string, (visit: HomeVisit, today: string) => boolean> = {
  due: (visit, today) => !visit.actual_visit_date && visit.visit_end_date >= today,
  completed: visit => Boolean(visit.actual_visit_date),
  missed: (visit, today) => !visit.actual_visit_date && visit.visit_end_date < today,
};

export default area({
  /** One address for the three lists; `type` says which. */
  HOMEVISIT_DUE_LIST: ({ user, body, now }) => {
    const chosen = belongs[body.type];
    if (!chosen) throw refuse(422, 'Unknown kind of visit.');
    return homeVisits().filter(visit => visit.awc_id === user.awcId && chosen(visit, now.format('YYYY-MM-DD')));
  },
});
