/*
 * Keeps the issues raised at a centre and lets its worker list and resolve them. Two remembered
 * lists share the work: resolving moves an issue from the open list to the resolved one and notes
 * who did it. Both listings check the id in the request against the user and cut out a page.
 */
import { refuse, type Area } from '../area';
import { clock } from '../clock';
import { samplePeople } from '../data/beneficiaries';
import { remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';

const TOPICS = ['Take-home ration not received', 'Centre was closed', 'Quality of the meal', 'Wrong details in my record'];

/**
 * Up to 23 issues, numbered from 300001. The first was created 23 days ago and each next one a day
 * later.
 */
const open = remembered(() =>
  samplePeople()
    .filter(person => person.awc_id === SAMPLE_CENTRE)
    .slice(0, 23)
    .map(({ awc_id, name }, place) => ({
      awc_id,
      ticket_no: `${300001 + place}`,
      help_topic: TOPICS[place % TOPICS.length],
      name,
      email: `${name.split(' ')[0]}@example.org`,
      mobile: `${9876530001 + place}`,
      created: clock
        .now()
        .subtract(23 - place, 'day')
        .format('YYYY-MM-DD HH:mm:ss'),
    })),
);

type Issue = ReturnType<typeof open>[number];

/** In the order in which they were resolved. */
const resolved = remembered((): (Issue & { aww_id: number })[] => []);

/**
 * A missing or zero limit means 10. With 23 issues, offset 20 gives the last 3.
 */
function pageOf(issues: Issue[], { issue_offset, issue_limit }: Record<string, unknown>) {
  const first = Number(issue_offset) || 0;
  return issues.slice(first, first + (Number(issue_limit) || 10));
}

export const redressalRoutes: Area = {
  PENDINGISSUES: ({ body, user }) => {
    if (Number(body.issue_awc_id) !== user.awcId) throw refuse(403, 'This is not your centre.');
    return pageOf(
      open().filter(issue => issue.awc_id === user.awcId),
      body,
    );
  },

  RESOLVEDISSUES: ({ body, user }) => {
    if (Number(body.issue_aww_id) !== user.id) throw refuse(403, 'These are not your issues.');
    return pageOf(
      resolved().filter(issue => issue.aww_id === user.id),
      body,
    );
  },

  UPDATEISSUE: ({ body, user }) => {
    // Number and centre are matched together, so another centre's issue gets the same 404 as one
    // already resolved.
    const place = open().findIndex(issue => issue.ticket_no === `${body.ticket_no}` && issue.awc_id === user.awcId);
    if (place < 0) throw refuse(404, 'This issue is not open at your centre.');
    // Taking it out of the open list is what makes a second try fail.
    const [issue] = open().splice(place, 1);
    resolved().push({ ...issue, aww_id: user.id });
  },
};
