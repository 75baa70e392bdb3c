import type { Dayjs } from 'dayjs';
import { DATE_FORMATS } from '../../../core/dates';
import { asText } from '../../../core/forms/checks';
import { isVerhoeffValid } from '../../../core/text/validators';
import type { ListRecord } from '../../../storage/cache/lists';
import { calendarDay } from '../profile';

/** Who consents for the child. */
export interface Guardian {
  guardian_relation: string;
  guardian_name: string;
  authentication_id_no: string;
}

export const NO_GUARDIAN: Guardian = { guardian_relation: '', guardian_name: '', authentication_id_no: '' };

export const RELATIONS = ['Mother', 'Father', 'Guardian'];

/** A record keeps a guardian's name in the father's place. */
export const knownName = (relation: string, child: ListRecord): string =>
  relation ? asText(relation === 'Mother' ? child.mother_name : child.father_name) : '';

export const nameFault = (name: string) => (/^[A-Za-z\s.]+$/.test(name) ? undefined : 'Name can only contain letters, spaces, and dots');

export function numberFault(number: string): string | undefined {
  if (number.length !== 12) return 'Must be 12 digits';
  return isVerhoeffValid(number) ? undefined : 'Please Enter valid Authentication ID ';
}

export const isGuardianComplete = ({ guardian_relation, guardian_name, authentication_id_no }: Guardian): boolean =>
  !!guardian_relation && !!guardian_name.trim() && !nameFault(guardian_name) && !numberFault(authentication_id_no);

export const apaarRequest = (child: ListRecord, guardian: Guardian, centre: { awc_id: unknown; awc_name?: unknown }, now: Dayjs) => ({
  beneficiary_id: `${child.id}`,
  awc_id: centre.awc_id,
  beneficiary_type: child.beneficiary_type,
  update_b_uniqueid: `${now.valueOf()}${centre.awc_id}`,
  txn_id: child.beneficiary_id,
  student_name_in_school: child.name,
  aadhaar_name: child.name,
  aadhaar_number: child.aadhar_number,
  dob: calendarDay(child.dob),
  gender: child.gender,
  mobile: asText(child.mobile),
  is_consent_present: 'true',
  consent_artifact: {
    provider: {
      name: guardian.guardian_name,
      authentication_mode: 'UID',
      authentication_id_no: guardian.authentication_id_no,
      guardian_relation: guardian.guardian_relation,
      consent_date: now.format(DATE_FORMATS.DD_MM_YYYY),
      consent_time: '',
      consent_place: asText(centre.awc_name).replace(/[^A-Za-z0-9 ]/g, ''),
    },
  },
});

export const CONSENT = [
  "As the child's parent or guardian, I freely consent that the child's Aadhaar number and demographic information issued by UIDAI are shared with the Ministry of Education, for the sole purpose of creating an APAAR ID and opening a DigiLocker account for the child.",
  "I understand that the APAAR ID may be used and shared for the educational purposes that the Ministry of Education notifies, and that the child's identifying details (name, address, age, date of birth, gender and photograph) may be made available to bodies engaged in education, such as school databases, scholarship schemes, keepers of academic records, educational institutions and recruiters.",
  'I authorise the Ministry of Education to use the Aadhaar number for Aadhaar authentication under the Aadhaar Act, 2016. I understand that UIDAI will then return the e-KYC details, or the answer "Yes", to the Ministry.',
  'I understand that the information I share will be kept confidential and will not be passed on to anybody else, except where the law requires it.',
  'I understand that I can withdraw this consent at any time. The processing of the information then stops; data that has already been processed is not affected.',
  "I, the Anganwadi worker, confirm that I have read these terms out to the child's father, mother or guardian.",
].join('\n\n');
