import { Api, dataOf, faultText, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { sessionValue, sharedValue } from '../../core/store/sharedValue';

export interface Issue {
  ticket_no: string | number;
  help_topic: string;
  name: string;
  email: string | null;
  mobile: string;
  /** Begins with "YYYY-MM-DD". */
  created: string;
}

export type IssueKind = 'open' | 'resolved';

const PAGE_SIZE = 10;

/** Open issues are the centre's, resolved ones the worker's own. */
async function askForPage(kind: IssueKind, issue_offset: number): Promise<Issue[]> {
  const { awc_id, aww_id } = sessionIds();
  const [url, whose] = kind === 'open' ? [Api.PENDINGISSUES, { issue_awc_id: awc_id }] : [Api.RESOLVEDISSUES, { issue_aww_id: aww_id }];
  return dataOf(await postSealed<Issue[]>(url, { ...whose, issue_limit: PAGE_SIZE, issue_offset }), []);
}

/** Resolved since the worker has signed in: a list that was asked for before still has them. */
const resolvedNow = sessionValue<readonly Issue['ticket_no'][]>([]);

interface Listed {
  rows: Issue[];
  isLoading: boolean;
  hasAll: boolean;
  /** Why the last page didn't come. */
  fault?: string;
}

/**
 * One tab's issues, page by page. The server's open list shrinks with every resolve, so the next page begins at the
 * number of rows still held, and no page is asked for while a resolve is on its way.
 */
export function createIssueList(kind: IssueKind) {
  const listed = sharedValue<Listed>({ rows: [], isLoading: false, hasAll: false });
  const change = (fields: Partial<Listed>) => listed.set({ ...listed.get(), ...fields });

  const isListed = ({ ticket_no }: Issue) => kind === 'resolved' || !resolvedNow.get().includes(ticket_no);
  const dropResolved = () => change({ rows: listed.get().rows.filter(isListed) });

  let last: Promise<unknown> = Promise.resolve();
  function inTurn(work: () => Promise<void>): Promise<void> {
    const done = last.then(work);
    // Its failure is its caller's.
    last = done.catch(() => undefined);
    return done;
  }

  async function loadMore(): Promise<void> {
    if (listed.get().isLoading || listed.get().hasAll) return;
    change({ isLoading: true });
    await inTurn(async () => {
      const { rows } = listed.get();
      const page = await askForPage(kind, rows.length);
      const fresh = page.filter(issue => isListed(issue) && !rows.some(held => held.ticket_no === issue.ticket_no));
      change({ rows: [...rows, ...fresh], hasAll: page.length < PAGE_SIZE, isLoading: false, fault: undefined });
    }).catch(error => change({ isLoading: false, fault: faultText(error) }));
  }

  /** Rejects with the server's reason. A second press finds the issue gone. */
  const resolve = (ticket_no: Issue['ticket_no']) =>
    inTurn(async () => {
      const place = listed.get().rows.findIndex(issue => issue.ticket_no === ticket_no);
      if (place < 0) return;
      // Others may have come or gone before it.
      const around = Math.max(0, place - PAGE_SIZE / 2);
      const isResolved = async () => (await askForPage('open', around)).every(issue => issue.ticket_no !== ticket_no);
      dataOf(await postSave(Api.UPDATEISSUE, { ticket_no, aww_id: sessionIds().aww_id }, isResolved));
      resolvedNow.set([...resolvedNow.get(), ticket_no]);
      dropResolved();
      // An empty list has no end that could be scrolled to.
      if (listed.get().rows.length === 0) void loadMore();
    });

  const subscribe = (redraw: () => void) => {
    const stops = [listed.subscribe(redraw), resolvedNow.subscribe(dropResolved)];
    return () => stops.forEach(stop => stop());
  };
  return { current: listed.get, subscribe, loadMore, resolve };
}
