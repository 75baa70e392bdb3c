import { asText } from '../../core/forms/checks';
import type { ListRecord } from '../../storage/cache/lists';
import type { Centre, MigrationCandidate } from '../people';

/** What both of a candidate's states become on the phone once her transfer is accepted. */
export const MIGRATED = 'migrated';

type States = Pick<MigrationCandidate, 'aadhar_verified' | 'mobile_verified'>;

export function isUnverified({ aadhar_verified: aadhaar, mobile_verified: mobile }: States): boolean {
  if (mobile === 'verified') return aadhaar !== 'verified' && aadhaar !== 'verified_success';
  return mobile === 'not_verified' && (aadhaar === 'not_verified' || aadhaar === 'verified_error');
}

const ACTIONS: Partial<Record<string, 'Migrate' | 'Verify & migrate' | 'In progress'>> = {
  'verified_success verified': 'Migrate',
  'verified_success not_verified': 'Verify & migrate',
  [`${MIGRATED} ${MIGRATED}`]: 'In progress',
};

export const actionOf = ({ aadhar_verified, mobile_verified }: States) => ACTIONS[`${aadhar_verified} ${mobile_verified}`];

export const verifiedMarks = ({ aadhar_verified, mobile_verified }: States) => ({
  aadhaar: aadhar_verified === 'verified_success' || aadhar_verified === MIGRATED,
  mobile: mobile_verified === 'verified' || mobile_verified === MIGRATED,
});

export const isSameId = (one: unknown, other: unknown): boolean => Number(one) === Number(other);

/** Transfers are listed without the person's own id. */
export const isSamePerson = (one: ListRecord, other: ListRecord): boolean =>
  (['beneficiary_type', 'name', 'gender', 'dob', 'mother_name', 'husband_name'] as const).every(
    field => (one[field] ?? '') === (other[field] ?? ''),
  );

export const isHerAadhaar = ({ aadhar_number }: MigrationCandidate, typed: string): boolean =>
  typed !== '' && asText(aadhar_number) === typed;

/** The two centres of a transfer have the same fields, behind an "f" for from and a "t" for to. */
function sideOf(prefix: 'f' | 't', { awc_id, state_id, district_id, project_id, sector_id, awc_code, awc_name }: Centre, aww_id: unknown) {
  const side = { awc_id, aww_id, state_id, district_id, project_id, sector_id, awc_code, awc_name };
  return Object.fromEntries(Object.entries(side).map(([field, value]) => [prefix + field, value]));
}

export function transferBody(candidate: MigrationCandidate, centre: Centre, workerId: number | null) {
  const { id, beneficiary_type, name, dob, gender, lmp, delivery_date, husband_name, mother_name } = candidate;
  return {
    ...{ b_id: id, b_type: beneficiary_type, name },
    ...sideOf('f', candidate, candidate.aww_id),
    ...sideOf('t', centre, workerId),
    ...{ dob, gender, lmp, delivery_date, husband_name, mother_name },
  };
}
