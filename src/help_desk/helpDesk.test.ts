import { Api, postSealed } from '../core/request';
import { createIssueList } from './redressal/issueList';
import { raisedOf, type DeskReply } from './tickets/replies';

jest.mock('../core/request', () => {
  const postSealed = jest.fn();
  return { ...jest.requireActual('../core/request'), postSealed, postSave: (url: string, body: object) => postSealed(url, body) };
});

const replyOf = (data: { status_code?: number; errors?: object; [member: string]: unknown }) =>
  ({ error: data.status_code !== 200, statusText: '', errors: data.errors ?? null, data }) as DeskReply;
const error = (text: string) => ({ type: 'error', text });

test.each([
  [
    { status_code: 200, data: { status: 'true', data: { ticket_id: 7 } } },
    { type: 'ticket', number: '7' },
  ],
  [{ status_code: 200, data: { status: true, data: { error_desc: 'Too many' } } }, error('Too many')],
  [{ status_code: 200, message: 'Closed', data: { status: 'false' } }, error('Closed')],
  [{ status_code: 200, data: null }, error('Something went wrong')],
  [{ status_code: 422, errors: { a: { message: 'One' }, b: { message: 'Two' } } }, error('One\nTwo')],
  [{ status_code: 500, message: 'Down', errors: {} }, error('Down')],
  [{ status_code: 899 }, error('Network is not reachable.')],
  [{}, error('Network is not reachable.')],
])('the reply %j to a new ticket shows %j', (data, raised) => expect(raisedOf(replyOf(data))).toEqual(raised));

describe('open issues', () => {
  /** The server acts at once, and its answer takes a moment. */
  beforeEach(() => {
    let open = Array.from({ length: 23 }, (_, place) => ({ ticket_no: place + 1 }));
    jest.mocked(postSealed).mockImplementation(async (url, body: any) => {
      if (url === Api.UPDATEISSUE) open = open.filter(issue => issue.ticket_no !== body.ticket_no);
      const data = open.slice(body.issue_offset, body.issue_offset + body.issue_limit);
      await new Promise(resolve => setTimeout(resolve, 1));
      return replyOf({ status_code: 200, data });
    });
  });

  test('none is skipped when the end of the list is reached during a resolve', async () => {
    const list = createIssueList('open');
    await list.loadMore();
    await Promise.all([list.resolve(1), list.loadMore(), list.loadMore()]);
    expect(list.current().rows.map(issue => issue.ticket_no)).toEqual(Array.from({ length: 19 }, (_, place) => place + 2));
  });

  test('a list that is resolved empty fetches its next page', async () => {
    const list = createIssueList('open');
    await list.loadMore();
    await Promise.all(list.current().rows.map(issue => list.resolve(issue.ticket_no)));
    await new Promise<void>(resolve => list.subscribe(resolve));
    expect(list.current().rows[0].ticket_no).toBe(11);
  });
});
