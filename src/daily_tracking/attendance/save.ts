import { isOnline } from '../../core/network';
import { Api, errorText, postSealed } from '../../core/request';
import { readSession } from '../../core/session';
import { appStore } from '../../core/store/appStore';
import { apiInfo } from '../../core/store/userSlice';
import { inSession } from '../../core/timing';
import { refreshChecklistAfterSave, storeChecklist, submittedChanges } from '../../storage/day/checklist';
import { checklistUploads } from '../../storage/sync/dayUploads';
import { countUnsent } from '../../storage/sync/unsentRecords';
import { marksOf, onLatest, withEarlier, type Marks } from './letters';

/**
 * Stores the day's attendance and sends it when there is a network; otherwise it waits for the next sync. Done as soon
 * as the phone holds it; how the sending ends comes into `apiInfo`. Rejects, and sends nothing, when the phone couldn't
 * store it.
 */
export async function saveAttendance(day: string, marks: Marks): Promise<void> {
  const stored = storeChecklist(day, held => withEarlier(onLatest(marks, marksOf(held)?.list ?? marks.list), submittedChanges(day)));
  const isSentNow = isOnline() && marks.changes.length > 0;
  if (isSentNow) {
    void checklistUploads
      .postDirectly(
        async () => (await stored).theData,
        async () => post(day, (await stored).changes),
      )
      .then(tellOutcome, () => undefined);
  }
  await inSession(stored);
  appStore.dispatch(apiInfo(isSentNow ? { apicall: true } : { apicall: false, isSuccess: 'dataUpdated' }));
  void countUnsent();
}

async function post(day: string, changes: Marks['changes']) {
  const session = await readSession();
  const record = {
    awc_id: session?.awc_id,
    date: day,
    state_id: session?.state_id,
    district_id: session?.district_id,
    project_id: session?.project_id,
    sector_id: session?.sector_id,
    status: session?.status === 'active' ? 1 : 0,
    awc_code: session?.awc_code,
    awc_name: session?.awc_name,
    aww_id: session?.id,
    awc_beneficiary_zovorad: changes,
    offline_mode: false,
  };
  return postSealed(Api.AWC_SET_DETAILS, record, { outlivesSession: true });
}

function tellOutcome(reply: Awaited<ReturnType<typeof post>>): void {
  appStore.dispatch(
    apiInfo(reply.error ? { apicall: false, error: true, errorMsg: errorText(reply) } : { apicall: false, isSuccess: 'dataUpdated' }),
  );
  void refreshChecklistAfterSave();
  void countUnsent();
}
