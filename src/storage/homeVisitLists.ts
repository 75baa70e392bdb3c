import dayjs from 'dayjs';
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

/** Today's lists, or null. Those of another day stay until newer ones come: the phone's clock may be wrong for a while. */
export const storedHomeVisits = (type: string): Promise<HomeVisitLists | null> =>
  dbase
    .statement(statements =>
      statements.all<{ theData: string }>('SELECT theData FROM home_visit_list WHERE type = ? AND timeStamp = ?', [type, dayStamp()]),
    )
    .then(([row]) => (row ? unseal<HomeVisitLists>(row.theData) : null))
    .catch(failingWith('Unable to get data #1441'));

const write = (lists: HomeVisitLists, type: string): Promise<void> =>
  dbase.transaction(async statements => {
    await statements.run('DELETE FROM home_visit_list WHERE type = ?', [type]);
    await statements.run('INSERT INTO home_visit_list (theData, type, timeStamp) VALUES (?, ?, ?)', [seal(lists), type, dayStamp()]);
  });

/** Keeps freshly fetched lists. */
export const storeHomeVisits = (lists: HomeVisitLists, type: string): Promise<void> =>
  write(lists, type).catch(failingWith('Unable to save'));

/** Keeps the lists after a visit was recorded. */
export const homeVisitListUpdate = (lists: HomeVisitLists, type: string): Promise<void> =>
  write(lists, type).catch(failingWith('Unable to refresh list'));
