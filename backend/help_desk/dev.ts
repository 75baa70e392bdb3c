/*
 * Offers a development control that posts to a ticket as the help desk, through answerAsStaff.
 */
import { controls } from '../dev/controls';
import { answerAsStaff } from './tickets';

export default controls({
  'ticket-answer': {
    title: 'Answer a ticket',
    text: "Adds a post of the help desk to a ticket's thread. The text is HTML.",
    example: { ticket_id: '100001', body: '<p>It is <b>mended</b>.</p>' },
    run: ({ ticket_id, body }) => answerAsStaff(ticket_id, body),
  },
});
