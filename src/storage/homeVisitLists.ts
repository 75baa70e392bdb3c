import dayjs from 'dayjs';
import type { Statements } from '../platform/database';
import { dbase } from './mainDatabase';
import { seal, unseal } from './sealed';

interface Visits {
  due_total_count: number;
  data: { id?: number }[];
}
/** The home visits of one beneficiary type as the back end gave them today. */
export interface HomeVisitLists {
  today: Visits;
  upcoming: Visits;
  late: Visits;
}

const dayStamp = () => dayjs().format('DDMMYYYY');

/** Rejects with a text to show. */
const failingWith = (text: string) => (): never => {
  throw new Error(text);
};

async function listsOf(type: string, { all }: Statements): Promise<HomeVisitLists | null> {
  const [row] = await all<{ theData: string }>('SELECT theData FROM home_visit_list WHERE type = ? AND timeStamp = ?', [type, dayStamp()]);
  return row ? unseal<HomeVisitLists>(row.theData) : null;
}

async function write(lists: HomeVisitLists, type: string, { run }: Statements): Promise<void> {
  await run('DELETE FROM home_visit_list WHERE type = ?', [type]);
  await run('INSERT INTO home_visit_list (theData, type, timeStamp) VALUES (?, ?, ?)', [seal(lists), type, dayStamp()]);
}

/** Today's lists, or null. Those of another day stay until newer ones come: the phone's clock may be wrong for a while. */
export const storedHomeVisits = (type: string): Promise<HomeVisitLists | null> =>
  dbase.statement(statements => listsOf(type, statements)).catch(failingWith('Unable to get data #1441'));

/** Keeps freshly fetched lists. */
export const storeHomeVisits = (lists: HomeVisitLists, type: string): Promise<void> =>
  dbase.transaction(statements => write(lists, type, statements)).catch(failingWith('Unable to save'));

/**
 * Changes today's lists after a visit was recorded. The change goes by what is stored then, since others may have been
 * recorded while its answer was on the way. Without any, the next opening asks for lists that know of the visit.
 */
export const homeVisitListUpdate = (change: (lists: HomeVisitLists) => HomeVisitLists, type: string): Promise<void> =>
  dbase
    .transaction(async statements => {
      const lists = await listsOf(type, statements);
      if (lists) await write(change(lists), type, statements);
    })
    .catch(failingWith('Unable to refresh list'));
