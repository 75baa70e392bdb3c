import { Api } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { addRecord, isInCategory, removeRecord, type ListRecord } from '../../storage/cache/lists';
import { sendMove } from '../../storage/cache/sendMove';
import { getMigrationOutList, type MigratedBeneficiaryRow } from '../people';

export async function migrateOut(record: ListRecord): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const { id, beneficiary_type, name, name_native, mother_name, husband_name, gender, dob } = record;
  const who = { beneficiary_id: id, beneficiary_type, name, name_native, mother_name, husband_name, gender, dob };
  const hasLeft = async () => (await getMigrationOutList()).some(row => `${row.beneficiary_id}` === `${id}`);
  await sendMove(record, Api.MIGRATION_OUT_STATUS, { awc_id, aww_id, ...who, status: 'migrated_out' }, hasLeft);
  void removeRecord(beneficiary_type, id);
}

export async function migrateBack({ beneficiary_id, beneficiary_type }: MigratedBeneficiaryRow): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const body = { awc_id, aww_id, beneficiary_id, beneficiary_type, status: 'active' };
  const person = { beneficiary_type, id: beneficiary_id };
  await sendMove(person, Api.MIGRATION_IN_STATUS, body, () => isInCategory(beneficiary_type, beneficiary_id));
  void addRecord(beneficiary_type, beneficiary_id);
}
