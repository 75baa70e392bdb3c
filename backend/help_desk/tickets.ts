/*
 * Keeps help desk tickets, each with a thread of posts, and answers the requests to raise, read
 * and continue them. Reading and replying go through withOwnTicket, which finds the ticket by
 * number and owner before the answer runs. What users write is turned into HTML by asHtml on its
 * way into a thread, while answerAsStaff adds text that is HTML already. Tickets are changed in
 * place in one remembered list.
 */
import type { Dayjs } from 'dayjs';
import { refuseFields, reply, type Area, type Call } from '../area';
import { clock } from '../clock';
import { counter, remembered } from '../memory';

interface Post {
  poster: string;
  /** HTML. */
  body: string;
  created: string;
  /**
   * 0 for a post by the ticket's owner, 7 for one by the help desk.
   */
  staff_id: number;
}

interface Ticket {
  /**
   * Text; lookups turn the requested id into text too, so 100001 matches as a number or a string.
   */
  number: string;
  /** The id of who raised it. */
  owner: number;
  ticket: { subject: string; status: string; created: string; phone: string };
  thread: Post[];
}

const stamp = (time: Dayjs) => time.format('YYYY-MM-DD HH:mm:ss');

const LONG_ANSWER = `<p>Dear Sunita Devi,</p><br>
<p>Thank you for telling us. Attendance that is marked without a network <b>waits on your phone</b> and shows once it has been sent. Please try this:</p>
<ol><li>Go to a place with a network.</li><li>Open the app and wait a minute.</li><li>Press the cloud on the tracker, and see that nothing waits.</li><li>Open the day's attendance again.</li></ol><br>
<p>Do not sign out before that. If it is still missing, answer here with the day.</p><br>
<span>Your help desk</span>`;

const tickets = remembered((): Ticket[] => {
  // Raised three days ago and answered two days ago, counted from the clock when the list is first
  // made.
  const [raised, answered] = [3, 2].map(days => stamp(clock.now().subtract(days, 'day')));
  return [
    {
      number: '100001',
      owner: 5001,
      ticket: { subject: 'Attendance does not show', status: 'Open', created: raised, phone: '9000000001' },
      thread: [
        { poster: 'Sunita Devi', body: 'I marked attendance today, but my supervisor sees none.', created: raised, staff_id: 0 },
        { poster: 'Help Desk', body: LONG_ANSWER, created: answered, staff_id: 7 },
      ],
    },
  ];
});

/**
 * Starts past the sample ticket's 100001, so a new ticket doesn't share its number.
 */
const nextNumber = counter(100002);

/**
 * The signs are replaced before the line breaks; the other way round, the break tags would be
 * escaped as well. A less-than sign turns into the numeric entity for its code, 60.
 */
const asHtml = (text: string) => text.replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`).replaceAll('\n', '<br>');

/** Refuses a body in which one of the fields, given with its name for the user, holds no text. */
export function demand(body: Record<string, unknown>, fields: Record<string, string>): void {
  // A value that isn't a string counts as missing, and so does one of blanks only.
  const missing = Object.entries(fields).filter(([field]) => typeof body[field] !== 'string' || !body[field].trim());
  // Names the missing fields together, under their keys in the body, so a form can show each
  // message at its field.
  if (missing.length > 0) throw refuseFields(Object.fromEntries(missing.map(([field, name]) => [field, `The ${name} is required.`])));
}

const accepted = (data: unknown) => ({ status: 'true', data });

/** Another's ticket gets the same answer as one that doesn't exist. */
const withOwnTicket = (answer: (ticket: Ticket, call: Call) => unknown) => (call: Call) => {
  const ticket = tickets().find(({ number, owner }) => number === `${call.body.ticket_id}` && owner === call.user.id);
  const message = 'No ticket of yours has this number.';
  // The refusal is returned, not thrown, and says 'false' in data.status, the same place where
  // accepted says 'true'.
  return ticket ? accepted(answer(ticket, call)) : reply({ message, data: { status: 'false', data: message } });
};

export const ticketRoutes: Area = {
  SAVE_OS_TICKET: ({ body, user, now }) => {
    // Comes before nextNumber, so a refused form uses up no number.
    demand(body, { name: 'name', email: 'email', mobile_number: 'mobile number', subject: 'subject', message: 'message' });
    const [number, created] = [`${nextNumber()}`, stamp(now)];
    tickets().push({
      number,
      owner: user.id,
      ticket: { subject: body.subject, status: 'Open', created, phone: body.mobile_number },
      thread: [{ poster: body.name, body: asHtml(body.message), created, staff_id: 0 }],
    });
    return accepted({ ticket_id: number });
  },

  SEARCH_OS_TICKET: withOwnTicket(({ ticket, thread }) => ({ ticket, thread })),

  OS_TICKET_REPLY: withOwnTicket(({ number, thread }, { body, now }) => {
    // Runs after the ticket was found, so a stranger with an empty message hears that no ticket is
    // his, not that the message is missing.
    demand(body, { message: 'message' });
    // A reply carries no name; it takes the one from the first post, which is the owner's.
    thread.push({ poster: thread[0].poster, body: asHtml(body.message), created: stamp(now), staff_id: 0 });
    return { ticket_id: number };
  }),
};

/**
 * Looks by number alone, since staff may answer any owner's ticket. An unknown number throws a
 * plain Error instead of a refusal. The text skips asHtml so that its tags keep working.
 */
export function answerAsStaff(number: unknown, html: unknown): void {
  const ticket = tickets().find(one => one.number === `${number}`);
  if (!ticket) throw new Error(`There is no ticket ${number}.`);
  ticket.thread.push({ poster: 'Help Desk', body: `${html}`, created: stamp(clock.now()), staff_id: 7 });
}
