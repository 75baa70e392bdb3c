import { NetworkErrorCode, type FilteredResponse } from '../../core/envelope';
import { postSealed } from '../../core/request';
import { isSignedIn, readSession, type UserSession } from '../../core/session';
import { mayBeSentBy } from '../centre';
import { dbase } from '../mainDatabase';
import { rowsToSend, tableOf, type KindOfRecord } from '../waitingRows';
import { nextMessage } from './messageLadder';
import { changeRow, type QueuedRow, type RowChange } from './rowChanges';

/** As many as find room at a time while the worker goes on with her work. */
const AT_ONCE = 4;

/** What a reply means for the record that was sent. Failed records are sent again by the next run. */
export interface UploadResult {
  outcome: 'accepted' | 'refused' | 'failed';
  /** The reply's `status_code`, 0 when it has none. */
  status: number;
  message: string | null;
  response: FilteredResponse;
}

/** What the queue of one kind of record does its own way. */
export interface UploadQueue<Row extends QueuedRow = QueuedRow> {
  kind: KindOfRecord;
  /** The column with the centre's id, where the table has one: another centre's rows are never sent. */
  centre?: 'awc_id' | 'awcId';
  /** The columns with the sealed record. A reply marks the row only while they are as they were sent. */
  sealed: string[];
  /** Tells the worker in `issueMsg` how often the record was tried. */
  tellsAttempts?: boolean;
  /** How many records are under way together; 1 sends them one after another. */
  atOnce?: number;
  /** It always ends, as its requests do. A time limit would let the next run send a record that is still under way. */
  send(row: Row, session: UserSession): Promise<UploadResult>;
  /** What a reply leaves of the row; undefined leaves it as it is. */
  after(result: UploadResult, row: Row): RowChange | undefined;
  /** Runs once the reply has been written back. */
  told?(result: UploadResult, row: Row): unknown;
}

export interface UploadRun {
  /** Sends what waits. A run under way is joined, and takes along what was stored or found no network since it began. */
  start(): Promise<void>;
  /**
   * For a screen that posts a record itself. `store` writes the waiting row and gives its sealed text; no run sends
   * that row while `post` is under way, and once the back end has accepted it the row is marked like a sent one. It is
   * sent and told only while the worker who pressed is signed in; `post` must outlive her session, for the mark.
   */
  postDirectly(store: () => Promise<string | undefined>, post: () => Promise<FilteredResponse>): Promise<FilteredResponse>;
}

/** Only the back end's own word refuses a record: a proxy's error page has no status, and leaves it waiting. */
function resultOf(response: FilteredResponse, refusedBy: number[]): UploadResult {
  const { error, data } = response;
  const status = Number(data.status_code) || 0;
  const refused = refusedBy.includes(status);
  return {
    outcome: error ? (refused ? 'refused' : 'failed') : 'accepted',
    status,
    message: data.message || data.data?.message || null,
    response,
  };
}

/** Posts a record sealed; `refusedBy` are the status codes with which the back end turns it down for good. */
export async function post(url: string, record: object, refusedBy: number[], lang = 'en'): Promise<UploadResult> {
  return resultOf(await postSealed(url, record, { lang, outlivesSession: true, inBackground: true }), refusedBy);
}

/** The one run of a queue. Its triggers may come from anywhere and at any time. */
export function uploadRun<Row extends QueuedRow>(queue: UploadQueue<Row>): UploadRun {
  const { kind, centre, sealed, tellsAttempts, atOnce = AT_ONCE } = queue;
  const place = { table: tableOf(kind), sealed };
  let running: Promise<void> | undefined;
  let underWay: Promise<unknown> = Promise.resolve();
  let directPost: Promise<unknown> | undefined;
  /** What the run has sent, and which of it found no network: that may have returned by the time somebody joins. */
  let tried = new Map<number, Row>();
  const unreached = new Set<number>();

  /** What replies leave of rows that couldn't be written, as on a full phone. They aren't sent again while the app runs. */
  const unwritten = new Set<{ row: Row; change: RowChange }>();

  async function settle(row: Row, change: RowChange): Promise<void> {
    const reply = { row, change };
    unwritten.add(reply);
    await changeRow(place, row, change).then(
      () => unwritten.delete(reply),
      () => undefined,
    );
  }

  async function settleUnwritten(): Promise<void> {
    const replies = [...unwritten];
    unwritten.clear();
    await Promise.all(replies.map(({ row, change }) => settle(row, change)));
  }

  async function take(session: UserSession): Promise<Row[]> {
    const rows = await dbase.statement(({ all }) =>
      all<Row>(
        `SELECT rowid AS row_id, * FROM ${place.table} WHERE ${rowsToSend(kind)}${centre ? ` AND ${centre} = ?` : ''} ORDER BY rowid`,
        centre ? [session.awc_id] : [],
      ),
    );
    const fresh = rows.filter(row => sealed.some(name => row[name] !== tried.get(row.row_id)?.[name]));
    fresh.forEach(row => tried.set(row.row_id, row));
    // A phone that is full can't note it, and sends all the same.
    if (tellsAttempts && fresh.length > 0) await noteAttempt(fresh).catch(() => undefined);
    return fresh;
  }

  const noteAttempt = (rows: Row[]) =>
    dbase.transaction(async ({ run }) => {
      for (const shown of new Set(rows.map(row => row.issueMsg))) {
        const ids = rows.filter(row => row.issueMsg === shown).map(row => row.row_id);
        await run(`UPDATE ${place.table} SET issueMsg = ? WHERE rowid IN (SELECT value FROM json_each(?))`, [
          nextMessage(shown),
          JSON.stringify(ids),
        ]);
      }
    });

  async function writeBack(result: UploadResult, row: Row, session: UserSession): Promise<void> {
    const change = queue.after(result, row);
    if (change && result.outcome === 'failed') await changeRow(place, row, change).catch(() => undefined);
    else if (change) await settle(row, change);
    // The next worker needn't hear of it.
    if (isSignedIn(session)) await queue.told?.(result, row);
  }

  async function sendAll(rows: Row[], centreId: UserSession['awc_id']): Promise<void> {
    const left = [...rows];
    const written: Promise<unknown>[] = [];
    const lane = async () => {
      for (let row = left.shift(); row; row = left.shift()) {
        const sent = row;
        const session = await readSession();
        // Somebody else has signed in since the rows were read.
        if (!session || session.awc_id !== centreId) return;
        const answered = (async () => queue.send(sent, session))();
        // A row that couldn't be sent or written stays as it is and waits for the next run.
        written.push(answered.then(result => writeBack(result, sent, session)).catch(() => undefined));
        // The next row goes out while this reply is being written.
        const result = await answered.catch(() => undefined);
        if (result?.status === NetworkErrorCode) unreached.add(sent.row_id);
      }
    };
    await Promise.all(Array.from({ length: atOnce }, lane));
    await Promise.all(written);
  }

  async function run(): Promise<void> {
    await settleUnwritten();
    tried = new Map([...unwritten].map(({ row }) => [row.row_id, row]));
    for (;;) {
      const session = await readSession();
      if (!session || !(await mayBeSentBy(session))) return;
      while (directPost) await directPost;
      const rows = await take(session);
      if (rows.length === 0) return;
      await (underWay = sendAll(rows, session.awc_id));
    }
  }

  return {
    start() {
      unreached.forEach(id => tried.delete(id));
      unreached.clear();
      running ??= run()
        // Without its table a queue holds nothing.
        .catch(() => undefined)
        .finally(() => {
          running = undefined;
          // Photos are among them, and the next run reads anew what waits.
          tried.clear();
        });
      return running;
    },

    postDirectly(store, send) {
      const stored = store();
      const earlierPost = directPost;
      const pressed = readSession();
      const work = (async () => {
        const session = await pressed;
        // Read beforehand, so that only one write lies between the answer and the mark.
        const row = await rowWith(await stored);
        // An older form of the same record may be under way, and must not arrive after this one.
        await earlierPost;
        await underWay;
        if (!session || !isSignedIn(session)) throw new Error('Signed out: the record waits');
        const response = await send();
        const change = row && !response.error && queue.after(resultOf(response, []), row);
        if (change) await settle(row, change);
        if (!isSignedIn(session)) throw new Error('Signed out: nobody is left to hear of it');
        return response;
      })();
      const ended: Promise<unknown> = work
        .catch(() => undefined)
        .finally(() => {
          if (directPost === ended) directPost = undefined;
        });
      directPost = ended;
      return work;
    },
  };

  /** A row that can't be read stays unmarked, and the next run sends it. */
  async function rowWith(text: string | undefined): Promise<Row | undefined> {
    if (!text) return undefined;
    const sql = `SELECT rowid AS row_id, * FROM ${place.table} WHERE ${sealed[0]} = ?`;
    const [row] = await dbase.statement(statements => statements.all<Row>(sql, [text])).catch(() => []);
    return row;
  }
}
