import { uploadForRegistration, type PickedImage } from '../../../core/photos';
import { Api, dataOf } from '../../../core/request';
import { listOf, type ListRecord } from '../../../storage/cache/lists';
import { savePerson } from '../../../storage/cache/savePerson';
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
  const alsoIn = infants?.length ? ['children_0m_6m'] : [];
  dataOf(await savePerson(record, Api.BENEFICIARY_ENROLLMENT_UPDATE, body, stored, { alsoIn, lang: 'en' }));
}
