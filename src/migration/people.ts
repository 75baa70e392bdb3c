import type { Dayjs } from 'dayjs';
import { isChild, isMotherType } from '../core/constants/beneficiaryLists';
import { ageIn } from '../core/dates';
import { translate } from '../core/i18n';
import { Api, dataOf, postSealed } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { genderWord, yearsAndMonths } from '../core/text/labels';
import type { ListRecord } from '../storage/cache/lists';

type Id = number | string;

/** A row of the migrated-out list or of the transfers into this centre. Its `id` is the row's own, not hers. */
export interface MigratedBeneficiaryRow extends ListRecord {
  status_updated_at?: string;
  to_awc_name?: string;
  to_awc_code?: string;
  /** "success" once the transfer is complete. */
  status?: string;
  transfer_date?: string;
  b_name?: string;
}

export interface Centre {
  awc_id?: Id;
  state_id?: Id;
  district_id?: Id;
  project_id?: Id;
  sector_id?: Id;
  awc_code?: string | null;
  awc_name?: string | null;
}

/** Somebody whom the search by mobile number has found, with the centre that she belongs to now. */
export interface MigrationCandidate extends ListRecord, Centre {
  aww_id?: Id;
}

async function rowsOf(url: string, centreField: string): Promise<MigratedBeneficiaryRow[]> {
  return dataOf(await postSealed<MigratedBeneficiaryRow[]>(url, { [centreField]: sessionIds().awc_id })) ?? [];
}

export const getMigrationOutList = () => rowsOf(Api.MIGRATION_OUT_LIST, 'awc_id');

export const getMigrationInList = (centreField: 'awc_id' | 'to_awc_id') => rowsOf(Api.LIST_BENEFICIARY, centreField);

/** "5 months", "2 years 6 months"; for anybody but a child "27 Years". */
export function longAge(person: ListRecord, today: Dayjs): string {
  const months = ageIn('month', person, today);
  if (months === undefined) return '';
  return isChild(person) ? yearsAndMonths(months) : `${Math.floor(months / 12)} ${translate('Years')}`;
}

export const centreText = (name?: string | null, code?: string | null): string => `${name ?? ''}${code ? ` (${code})` : ''}`;

/** A label with its value. The label is translated, the value only where it is a word of ours. */
export type Line = [label: string, value: string | null | undefined, isWord?: boolean];

/** What tells apart those who come from another centre. */
export function arrivalLines(person: ListRecord, centre: string, today: Dayjs): Line[] {
  const isWife = isMotherType(person.beneficiary_type);
  return [
    isWife ? ["Husband's Name", person.husband_name] : ["Mother's Name", person.mother_name],
    ['Age', longAge(person, today)],
    ['Gender', genderWord(person.gender), true],
    ['Anganwadi Center', centre],
  ];
}
