import type { Dayjs } from 'dayjs';
import type { SessionIds } from '../../core/sessionIds';
import { displayAadhaarMask } from '../../core/text/masks';
import type { ListRecord } from '../../storage/cache/lists';
import { genderOf, written } from '../person';

const DAY_FIRST = 'DD-MM-YYYY';
const YEAR_FIRST = 'YYYY-MM-DD';

/** Does this account belong to a person of her name, birth date and gender? */
export const numberCheck = (item: ListRecord, health_id: string, { state_id, district_id }: SessionIds) => ({
  name: item.name,
  health_id,
  dob: written(item.dob, DAY_FIRST),
  gender: genderOf(item),
  state_id,
  district_id,
  aadhar_number: item.aadhar_number,
  mobile_number: item.mobile,
});

/** Creates or retrieves the account of whoever the Aadhaar number belongs to: herself, or the child's parent. */
export const creation = (item: ListRecord, whose: 'own' | 'parent', { state_id, district_id }: SessionIds) => ({
  district_id,
  state_id,
  aadhar_number: item.aadhar_number,
  dob: written(whose === 'own' ? item.dob : item.aadhaar_dob, DAY_FIRST),
  gender: whose === 'own' ? genderOf(item) : item.aadhaar_gender,
  mobile_number: item.mobile,
  name: whose === 'own' ? item.name : item.aadhaar_name,
});

export const childCreation = (child: ListRecord, { state_id, district_id, awc_id }: SessionIds) => ({
  district_id,
  state_id,
  awc_id,
  beneficiary_type: child.beneficiary_type,
  aadhaar_number: child.aadhar_number,
  date_of_birth: written(child.aadhaar_dob, YEAR_FIRST),
  gender: child.aadhaar_gender,
  mobile_number: child.mobile,
  name: child.aadhaar_name,
  child_date_of_birth: written(child.dob, YEAR_FIRST),
  child_gender: child.gender,
  child_name: child.name,
  child_beneficiary_id: child.id,
});

export const careContextLink = (item: ListRecord, ids: SessionIds, today: Dayjs) => ({
  abhaAddress: item.abha_address,
  name: item.name,
  gender: genderOf(item),
  dateOfBirth: written(item.dob, YEAR_FIRST),
  mobile_no: item.mobile,
  patientReferenceNumber: item.beneficiary_id,
  patientDisplay: 'VELORA',
  careContextsReferenceNumber: `VELORA NUTRITION - ${item.beneficiary_data_id}`,
  careContextsDisplay: `${today.format(DAY_FIRST)} - GROWTH DETAIL`,
  state_id: ids.state_id,
  district_id: ids.district_id,
  project_id: ids.project_id,
  awc_id: ids.awc_id,
  sector_id: ids.sector_id,
});

export const careStatus = ({ id, beneficiary_data_id }: ListRecord) => ({ beneficiary_id: id, beneficiary_data_id, phr_status: 1 });

export interface Account {
  /** As the national system wrote it, usually with hyphens. */
  number: string;
  address: string;
}

/** Who posts the link: a way as soon as it has the account, and then the success page once more. */
export type Writer = 'details' | 'otp' | 'page';

/** Her whole record, with the account written over it. */
export const linkRecord = (item: ListRecord, account: Account, writer: Writer, { awc_id, aww_id }: SessionIds, nowMs: number) => ({
  ...item,
  awc_id,
  aww_id,
  update_b_uniqueid: `${nowMs}${awc_id}`,
  old_aadhaar: item.aadhar_number,
  old_aadhaar_flag: item.aadhar_flag,
  isAdharWorkflow: 0,
  abha: account.number.replaceAll('-', ''),
  form: 1,
  decease: 0,
  abha_address: account.address,
  abha_verified: 'verified_success',
  aadhaar_last_four_digits: writer === 'page' ? undefined : displayAadhaarMask(item.aadhar_number).slice(8),
  beneficiary_id: item.id,
  id: item.id?.toString(),
  gender: writer === 'details' ? genderOf(item) : item.gender,
});
