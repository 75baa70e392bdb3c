import { Api, postSave } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { closeTimedMessage, showTimedMessage } from '../../core/timedMessage';
import { showError } from '../../core/toast';
import { isInCategory, listOf, removeRecord, type ListRecord } from '../../storage/cache/lists';
import { sendMove } from '../../storage/cache/sendMove';
import { storeCategory } from '../../storage/categories';

/** Puts the trash mark on her row, or takes it away. */
export type MarkDeleted = (id: ListRecord['id'], isMarked: boolean) => void;

const tellInProgress = () => void showTimedMessage('Beneficiary deletion in progress. Please wait.', { ms: 2000 });

/** The back end deletes in its own time, so her row stays, marked, until a list comes without her. */
export async function requestDeletion(item: ListRecord, markDeleted?: MarkDeleted): Promise<void> {
  const { aww_id, awc_id } = sessionIds();
  const type = item.beneficiary_type ?? '';
  void showTimedMessage('Deleting...', { ms: 2000 });
  markDeleted?.(item.id, true);

  const body = {
    b_id: item.id,
    b_name: item.name,
    b_husband_name: item.husband_name,
    mobile: item.mobile,
    b_beneficiary_type: item.beneficiary_type,
    b_aadhar_verified: item.aadhar_verified,
    b_request_aww_id: aww_id,
    b_awcid: awc_id,
  };
  const { error } = await postSave(Api.DELETE_BENEFICIARY, body, async () => !(await isInCategory(type, item.id)));
  if (error) {
    closeTimedMessage();
    markDeleted?.(item.id, false);
    showError('Deletion request not complete. Please try again after some time.');
    return;
  }
  tellInProgress();
  const others = (listOf(type) ?? []).filter(({ id }) => id !== item.id);
  await storeCategory(others, type).catch(() => showError('Unable to refresh list'));
}

/** Rejects with the back end's message when it refuses; then she stays in her list. */
export async function reportDeath(item: ListRecord): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const { id, beneficiary_type, aadhar_number, aadhar_flag, mobile, mobile_verified } = item;
  const body = { awc_id, aww_id, beneficiary_id: id, beneficiary_type, aadhar_number, aadhar_flag, mobile_no: mobile, mobile_verified };
  await sendMove(beneficiary_type, Api.BENEFICIARY_DECEASED, body, async () => !(await isInCategory(beneficiary_type, id)));
  tellInProgress();
  await removeRecord(beneficiary_type, id);
}
