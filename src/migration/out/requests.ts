import { Api, dataOf, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { addRecord, removeRecord, type ListRecord } from '../../storage/cache/lists';
import { trackerlistAPI } from '../../storage/day/checklist';
import type { MigratedBeneficiaryRow } from '../people';

export async function migrateOut(record: ListRecord): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const { id, beneficiary_type, name, name_native, mother_name, husband_name, gender, dob } = record;
  const who = { beneficiary_id: id, beneficiary_type, name, name_native, mother_name, husband_name, gender, dob };
  dataOf(await postSealed(Api.MIGRATION_OUT_STATUS, { awc_id, aww_id, ...who, status: 'migrated_out' }));
  void removeRecord(beneficiary_type, id);
  void trackerlistAPI();
}

export async function migrateBack({ beneficiary_id, beneficiary_type }: MigratedBeneficiaryRow): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  dataOf(await postSealed(Api.MIGRATION_IN_STATUS, { awc_id, aww_id, beneficiary_id, beneficiary_type, status: 'active' }));
  void addRecord(beneficiary_type, beneficiary_id);
}
