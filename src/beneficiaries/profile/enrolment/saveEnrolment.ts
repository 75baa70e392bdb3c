import { uploadForRegistration, type PickedImage } from '../../../core/photos';
import { Api, dataOf, postSave } from '../../../core/request';
import { listOf, personChanged, type ListRecord } from '../../../storage/cache/lists';
import { isOnRecord } from '../../../storage/cache/onRecord';
import { changeOf } from '../edit/requests';

const infantsOf = ({ id, beneficiary_type }: ListRecord) =>
  beneficiary_type === 'lactating_mother' ? listOf('children_0m_6m')?.filter(child => `${child.parent_id}` === `${id}`) : undefined;

/** A mother's number counts for her infants too. */
export async function saveEnrolment(record: ListRecord, enrollment_number: string, receipt: PickedImage): Promise<void> {
  const { key: enrollment_receipt_path } = await uploadForRegistration(receipt, { txn_id: record.transaction_id });
  const infants = infantsOf(record);
  const body = {
    ...changeOf(record),
    transaction_id: record.transaction_id,
    registration_mode: 'NON_AADHAAR',
    uid_enrollment_number: enrollment_number,
    enrollment_receipt_path,
    lm_children_ids: infants?.map(({ id }) => id),
  };
  const stored = { enrollment_number, enrollment_receipt_path };
  const reply = await postSave(Api.BENEFICIARY_ENROLLMENT_UPDATE, body, isOnRecord(record.id, stored), {
    record: `profile ${record.id}`,
    lang: 'en',
  });
  for (const person of [record, ...(infants ?? [])]) void personChanged(person.beneficiary_type, person.id);
  dataOf(reply);
}
