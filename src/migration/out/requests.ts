import { Api, dataOf } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import type { ListRecord } from '../../storage/cache/lists';
import { savePerson } from '../../storage/cache/savePerson';
import { getMigrationOutList, type MigratedBeneficiaryRow } from '../people';

export async function migrateOut(record: ListRecord): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const { id, beneficiary_type, name, name_native, mother_name, husband_name, gender, dob } = record;
  const who = { beneficiary_id: id, beneficiary_type, name, name_native, mother_name, husband_name, gender, dob };
  const hasLeft = async () => (await getMigrationOutList()).some(row => `${row.beneficiary_id}` === `${id}`);
  const body = { awc_id, aww_id, ...who, status: 'migrated_out' };
  dataOf(await savePerson(record, Api.MIGRATION_OUT_STATUS, body, hasLeft, { moves: 'off' }));
}

export async function migrateBack({ beneficiary_id, beneficiary_type }: MigratedBeneficiaryRow): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const body = { awc_id, aww_id, beneficiary_id, beneficiary_type, status: 'active' };
  dataOf(await savePerson({ beneficiary_type, id: beneficiary_id }, Api.MIGRATION_IN_STATUS, body, undefined, { moves: 'back' }));
}
