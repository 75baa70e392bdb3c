import type { FilteredResponse } from '../../../core/envelope';
import { Api, postSealed } from '../../../core/request';
import type { AadhaarHolder, CheckResults, RegistrationDraft } from '../../draft';
import { aadhaarHasRoom, childrenWithMother, mobileHasRoom, type AadhaarCounts, type MobileCounts } from './countRules';
import { isAnswered } from '../requests';
import { centreAndWorker } from '../transaction';

/** Whose numbers are checked. */
export interface Applicant {
  beneficiary_type: string;
  transaction_id?: string;
  mobile_number?: string;
  aadhaar_number?: string;
  /** Then only the mobile number is checked. */
  non_aadhaar?: boolean;
}

export type CheckFault = 'duplicate409' | 'somethingWrong500' | 'other';
export type Check = 'aadhaar' | 'mobile';

/** `results` goes into the draft as it is. */
export type Checked = { type: 'answered'; results: CheckResults } | { type: 'fault'; fault: CheckFault };

function namedFault({ data: { code, status_code } }: FilteredResponse): CheckFault | undefined {
  if (Number(code) === 30011 || Number(status_code) === 409) return 'duplicate409';
  if (Number(code) === 30001 || Number(status_code) === 500) return 'somethingWrong500';
}

/** Asks at once how many are registered on each number. Never rejects; of two faults with a name the later one is told. */
export async function runChecks(applicant: Applicant): Promise<Checked> {
  const { beneficiary_type, transaction_id, mobile_number, aadhaar_number, non_aadhaar } = applicant;
  let fault: CheckFault | undefined;
  async function check<Counts>(url: string, number: object) {
    const reply = await postSealed<Counts>(url, { ...centreAndWorker(), beneficiary_type, ...number, transaction_id }, { lang: 'en' });
    if (!isAnswered(reply)) fault = namedFault(reply) ?? fault ?? 'other';
    return reply.data as { data?: Counts; self_details?: AadhaarHolder };
  }

  const [aadhaar, mobile] = await Promise.all([
    non_aadhaar ? undefined : check<AadhaarCounts>(Api.NEW_REGISTRATION_AADHAAR_CHECK, { aadhaar_number }),
    check<MobileCounts>(Api.NEW_REGISTRATION_MOBILE_CHECK, { mobile_number }),
  ]);
  if (fault) return { type: 'fault', fault };
  const aadhaar_check = aadhaar && { data: aadhaar.data, self_details: aadhaar.self_details };
  return { type: 'answered', results: { mobile_check: mobile.data, aadhaar_check } };
}

/** The checks that stand against a new registration, whose draft holds their results; none when she is eligible. */
export function failedChecks(draft: RegistrationDraft): Check[] {
  const { beneficiary_type = '', mobile_check, aadhaar_check } = draft;
  const withMother = childrenWithMother(draft);
  const failed: Check[] = [];
  if (aadhaar_check && !aadhaarHasRoom(beneficiary_type, aadhaar_check.data, withMother)) failed.push('aadhaar');
  if (!mobileHasRoom(mobile_check, withMother)) failed.push('mobile');
  return failed;
}
