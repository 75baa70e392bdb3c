import { Api, dataOf, isUnanswered, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { tellFault } from '../../core/tellFault';
import { homeVisitListUpdate, storedHomeVisits, storeHomeVisits, type HomeVisitLists } from '../../storage/homeVisitLists';
import { useLoad } from '../../ui/hooks';
import { loadVisitList } from '../visits';
import { afterVisit, isRecorded, withCount, type Card } from './sections';

async function fetchLists(beneficiary_type: string): Promise<HomeVisitLists> {
  const { awc_id, aww_id } = sessionIds();
  const sent = dataOf(
    await postSealed<Partial<HomeVisitLists>>(Api.GET_HOME_VISIT_BENEFICIARY_LIST_V1, { beneficiary_type, awc_id, aww_id }),
  );
  return { today: withCount(sent.today?.data), upcoming: withCount(sent.upcoming?.data), late: withCount(sent.late?.data) };
}

/** The server is asked once a day for each type; after that the phone's copy counts. */
async function loadLists(beneficiary_type: string): Promise<HomeVisitLists> {
  const stored = await storedHomeVisits(beneficiary_type).catch(tellFault);
  if (stored) return stored;

  const lists = await fetchLists(beneficiary_type);
  await storeHomeVisits(lists, beneficiary_type).catch(tellFault);
  return lists;
}

const isCompleted = async (id: number | undefined, date: string) =>
  (await loadVisitList('completed')).some(visit => visit.id === id && visit.actual_visit_date?.startsWith(date));

async function saveVisit(card: Card, beneficiary_type: string, date: string) {
  const { row, visit_due_date } = card;
  const { id, beneficiary_id } = row;
  const { awc_id, aww_id } = sessionIds();
  const body = { id, beneficiary_id, beneficiary_type, date, visit_due_date: visit_due_date ?? '', awc_id, aww_id };
  const lookUp = async () => isRecorded(await fetchLists(beneficiary_type), card, date);
  try {
    dataOf(await postSave(Api.GET_HOME_VISIT_BENEFICIARY_SAVE, body, lookUp));
  } catch (fault) {
    // The app may have ended before the phone had noted a visit that has arrived.
    const isKnown = !isUnanswered(fault) && (await isCompleted(id, date).catch(() => false));
    if (!isKnown) throw fault;
  }
}

/** The visits of one type of beneficiary, which must not change while the component lives. */
export function useCategoryVisits(type: string) {
  const { data: lists, isBusy, setData } = useLoad(() => loadLists(type));

  const record = async (card: Card, date: string) => {
    await saveVisit(card, type, date);
    const change = (held: HomeVisitLists) => afterVisit(held, card, date);
    setData(held => change(held!));
    // The visit is recorded, also where the phone has no room for the list.
    await homeVisitListUpdate(change, type).catch(tellFault);
  };

  return { lists, isBusy, record };
}
