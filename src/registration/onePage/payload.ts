import { isChildType } from '../../core/constants/beneficiaryLists';
import { asText } from '../../core/forms/checks';
import type { UserSession } from '../../core/session';
import { isYes, type FormValues } from '../../ui/forms';
import { centreOf, uniqueIdOf } from '../shared/queueing';
import { casteCategoryOf } from '../shared/rules';
import { type Visit } from './visit';
import { childsNumber, ownerPayload } from './whoseAadhaar';

export type BeneficiaryRegistrationPayload = FormValues;

/** In a child's correction the owner travels only as `aadhar` and its companions. */
const OWNER_FIELDS = [
  ...['aadhaar_dob', 'aadhaar_gender', 'aadhaar_name'],
  ...['mother_aadhaar_number', 'mother_dob', 'father_guardian_aadhaar_number', 'father_guardian_dob'],
];

function numberOf(visit: Visit, values: FormValues): string {
  if (isChildType(visit.type)) return childsNumber(values);
  const ofParent = visit.type === 'adolescent_girl' && (values.mother_aadhaar_number || values.father_guardian_aadhaar_number);
  return asText(values.aadhar_number || ofParent || '');
}

function ofMode({ type, mode, record }: Visit, values: FormValues, uniqueId: string): FormValues {
  const knowsOtp = type !== 'pregnant_woman';
  if (mode !== 'edit' || !record) return { b_uniqueid: uniqueId, ...(knowsOtp && { b_id: null, skipotp: true }) };
  return {
    update_b_uniqueid: uniqueId,
    ...(knowsOtp && { b_id: record.id, skipotp: false, mobile_verified: record.mobile_verified || null }),
    ...(asText(values.mobile) !== asText(record.mobile) && { mobile_verified: 'not_verified' }),
    old_mobile: record.mobile || '',
  };
}

/** `values` are the form's, with their dates rewritten; `now` is in epoch milliseconds. */
export function payloadOfVisit(visit: Visit, values: FormValues, session: UserSession, now: number): BeneficiaryRegistrationPayload {
  const { type, mode, record } = visit;
  const abhaVerified = ['verified_success', 'verified_error'].find(state => state === record?.abha_verified);
  const payload = {
    ...values,
    ...centreOf(session),
    ...ofMode(visit, values, uniqueIdOf(session, now)),
    ...(isChildType(visit.type) ? ownerPayload(values) : { aadhar_flag: 'S', nb_aadhaar_flag: 'NONE' }),
    isAdharWorkflow: 0,
    aadhaar_last_four_digits: numberOf(visit, values).slice(-4),
    category: casteCategoryOf(values.category),
    health_id: asText(values.health_id).replaceAll('-', '') || null,
    abha_verified: abhaVerified ?? 'not_verified',
    ...(type === 'pregnant_woman' && isYes(values.first_pregnancy) && { miscarried_before: null }),
    ...(type === 'children_3y_6y' && { api_version: 'v1' }),
  };
  const leftOut = isChildType(visit.type) ? ['aadhaar_available_of', ...(mode === 'edit' ? OWNER_FIELDS : [])] : [];
  return Object.fromEntries(Object.entries(payload).filter(([name]) => !leftOut.includes(name)));
}
