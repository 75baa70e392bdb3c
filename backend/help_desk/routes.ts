/*
 * Joins the ticket and redressal requests into one area and adds the feedback form, whose entries
 * are kept in a remembered list.
 */
import { area } from '../area';
import { remembered } from '../memory';
import { redressalRoutes } from './redressal';
import { demand, ticketRoutes } from './tickets';

const feedback = remembered((): object[] => []);

export default area({
  ...ticketRoutes,
  ...redressalRoutes,

  CSC_FEEDBACK_FORM_SUBMIT: ({ body, user }) => {
    demand(body, { name: 'name', mobile: 'mobile number' });
    // The body is spread first, so an id or aww_id sent along can't replace these.
    const kept = { ...body, id: feedback().length + 1, aww_id: user.id };
    feedback().push(kept);
    return kept;
  },
});
