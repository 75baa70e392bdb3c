import { Api, postSealed } from '../core/request';
import { createIssueList } from './redressal/issueList';
import { raisedOf, replyToTicket, type DeskReply, type Post } from './tickets/replies';

jest.mock('../core/request/calls', () => ({ ...jest.requireActual('../core/request/calls'), postSealed: jest.fn() }));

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
  [{ status_code: 899 }, error('Network is not reachable.\nIt may have arrived all the same. Sent again, it would be there twice.')],
  [{}, error('Network is not reachable.\nIt may have arrived all the same. Sent again, it would be there twice.')],
])('the reply %j to a new ticket shows %j', (data, raised) => expect(raisedOf(replyOf(data))).toEqual(raised));

// A lost answer: the ticket's thread tells whether the post has arrived.
test.each([
  ['is there', ['Any news?'], '<p>Cups &amp; plates</p>', true],
  ['is there once more', ['Cups &#38; plates'], 'Cups &#38; plates', true],
  ["isn't there", ['Cups &#38; plates'], undefined, false],
])('a reply whose answer is lost %s', async (_, before, arriving, isSaved) => {
  // Only an unknown thread is asked for before the reply goes out.
  const threads: [Post[] | undefined, string][] = [
    [undefined, Api.SEARCH_OS_TICKET],
    [before.map(body => ({ body, poster: '', created: '' })), Api.OS_TICKET_REPLY],
  ];
  for (const [thread, askedFirst] of threads) {
    const bodies = [...before];
    jest.mocked(postSealed).mockImplementation(async url => {
      if (url === Api.SEARCH_OS_TICKET)
        return replyOf({ status_code: 200, data: { status: 'true', data: { thread: bodies.map(body => ({ body })) } } });
      if (arriving) bodies.push(arriving);
      return replyOf({ status_code: 899 });
    });
    jest.mocked(postSealed).mockClear();
    expect((await replyToTicket(`${_} ${askedFirst}`, 'Cups & plates', { since: Date.now(), thread })).error).toBe(!isSaved);
    expect(jest.mocked(postSealed).mock.calls[0][0]).toBe(askedFirst);
  }
});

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

  test('an issue that is resolved leaves every list that still has it', async () => {
    const [list, later] = [createIssueList('open'), createIssueList('open')];
    await Promise.all([list.loadMore(), later.loadMore()]);
    const hasThird = () => later.current().rows.some(issue => issue.ticket_no === 3);
    const leave = later.subscribe(() => undefined);
    expect(hasThird()).toBe(true);
    await list.resolve(3);
    expect(hasThird()).toBe(false);
    leave();
  });

  test('a list that is resolved empty fetches its next page', async () => {
    const list = createIssueList('open');
    await list.loadMore();
    await Promise.all(list.current().rows.map(issue => list.resolve(issue.ticket_no)));
    await new Promise<void>(resolve => list.subscribe(resolve));
    expect(list.current().rows[0].ticket_no).toBe(11);
  });
});
