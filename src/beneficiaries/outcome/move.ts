import type { Dayjs } from 'dayjs';
import { FormataStringData } from '../../core/dates';
import { asText } from '../../core/forms/checks';
import type { DateBound } from '../../core/forms/dateBounds';
import type { ParamsOf } from '../../core/navigation';
import type { UserSession } from '../../core/session';
import {
  CHECK_FAULTS,
  notEligible,
  type Check,
  type Checked,
  type ChildDetailsRecord,
  type PwToLmMigrationRequest,
  type Refusal,
} from '../../registration';
import type { ListRecord } from '../../storage/cache/lists';
import { earliestDelivery } from '../pregnancy';

export const hasAadhaar = (mother: ListRecord): boolean => mother.registration_mode === 'AADHAAR';

/** For how many of the chosen children her two numbers have room, or the page that says why for none. */
export function allowanceOf(checked: Checked, chosen: number): { places: number } | { refusal: Refusal } {
  if (checked.type === 'fault') return { refusal: CHECK_FAULTS[checked.fault] };
  const { mobile_check, aadhaar_check } = checked.results;
  const room: Record<Check, number> = {
    aadhaar: aadhaar_check ? 3 - Number(aadhaar_check.data?.count?.dependent) : 3,
    mobile: 4 - Number(mobile_check?.count),
  };
  // A count that the reply lacks leaves no room either.
  const full = (['aadhaar', 'mobile'] as const).filter(check => !(room[check] > 0));
  return full.length > 0 ? { refusal: notEligible(full) } : { places: Math.min(chosen, room.aadhaar, room.mobile) };
}

/** The date field begins one day after its bound. */
export function deliveryBound(mother: ListRecord, today: Dayjs): DateBound {
  const first = earliestDelivery(mother);
  return first ? { type: 'days', limit: today.diff(first, 'day') + 1 } : { type: 'months', limit: 6 };
}

export interface Delivery {
  /** "DD/MM/YYYY" */
  formDate: string;
  place_of_delivery: 'Home' | 'Institutional' | '';
  transaction_id: string;
}

/** A child without Aadhaar is known by its mother's name and date of birth. */
export function lackOfMother(mother: ListRecord): string | undefined {
  if (hasAadhaar(mother)) return undefined;
  if (!mother.name) return 'Mother name is required';
  if (!mother.dob) return 'Mother date of birth is required';
}

export const childFormParams = (mother: ListRecord, formDate: string, childId?: string): ParamsOf<'AddChildDetailsMigrateForm'> => ({
  mode: childId ? 'edit' : 'create',
  childId,
  child_dob: formDate.replaceAll('/', '-'),
  registration_mode: hasAadhaar(mother) ? 'aadhaar' : 'NON_AADHAAR',
  ...(!hasAadhaar(mother) && {
    nonAdhaarMotherData: { parent_name: asText(mother.name), parent_dob: asText(mother.dob), parent_gender: 'F' },
  }),
});

const AS_IN_THE_RECORD = [
  ...['aadhar_verified', 'registration_mode', 'ekyc_status', 'ekyc_date', 'ekyc_photo_path', 'dl_id', 'face_verified'],
  ...['face_verified_at', 'profile_self_photo_path', 'profile_self_vector_path', 'is_profile_self_photo'],
];

export function moveBody(
  mother: ListRecord,
  delivery: Delivery,
  children_details: ChildDetailsRecord[],
  { state_id, awc_id, id: aww_id, district_id, project_id, sector_id, awc_code, awc_name }: UserSession,
): PwToLmMigrationRequest {
  const hers = (name: string) => mother[name] ?? '';
  const [name, dob, aadhaar] = [mother.name, mother.dob, mother.aadhar_number].map(asText);
  return {
    ...{ state_id, awc_id, aww_id, district_id, project_id, sector_id, awc_code, awc_name, children_details },
    ...{ delivery_date: FormataStringData(delivery.formDate), ...delivery, gender: '', birth_weight: '', birth_height: '' },
    ...{ mother_name: name, name, ekyc_name: name, aadhar_name: name, name_native: '' },
    ...{ mother_dob: dob, dob, aadhaar_dob: dob, ekyc_dob: dob },
    ...{ mother_aadhaar_number: aadhaar, aadhaar_number: aadhaar, aadhar: aadhaar, aadhar_flag: 'M', aadhar_gender: 'F' },
    ...Object.fromEntries(AS_IN_THE_RECORD.map(field => [field, hers(field)])),
    beneficiary_id: asText(mother.id),
    mobile_number: asText(mother.mobile),
    father_name: hers('husband_name'),
    ekyc_gender: hers('gender'),
    frs_match: hers('face_verified'),
    profile_image_path: hers('profile_self_photo_path'),
    vector_image_path: hers('profile_self_vector_path'),
  };
}
