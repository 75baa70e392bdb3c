import type { ParamsOf } from '../../../core/navigation';
import { Api, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { textOf } from '../../../core/text/filters';
import { phoneIdentity } from '../../../platform/phoneIdentity';
import { savePerson } from '../../../storage/cache/savePerson';
import { addBeneficiary } from '../../../storage/registrations/queue';

export const CHECK_THE_NUMBER = 'Please check Mobile number and submit to verify.';

/** Whose number is proved: a registered beneficiary's, or that of a registration under way. */
export type Proof = Pick<ParamsOf<'PhoneVerified'>, 'beneficiary' | 'isMobileVerify' | 'valCopy'>;

/** The back end's name for a password that it sent. */
export type OtpId = number | string | undefined;

export const shownNumber = ({ beneficiary }: Proof): string => textOf(beneficiary?.mobile);

async function ofRegistration(proof: Proof) {
  const { uniqueId } = await phoneIdentity();
  return { mobile: shownNumber(proof) || proof.valCopy?.mobile || '', device_unique_id: uniqueId ?? '' };
}

export async function sendOtp(proof: Proof, id: OtpId) {
  const send = postSealed<{ id?: OtpId }>;
  if (proof.isMobileVerify) return send(Api.MOBILE_VERIFY_SEND_OTP_NEW, { mobile_number: shownNumber(proof), id });
  return send(id ? Api.MOBILE_VERIFY_RESEND_OTP : Api.MOBILE_VERIFY_SEND_OTP, { ...(await ofRegistration(proof)), id });
}

export async function verifyOtp(proof: Proof, id: OtpId, otp: string) {
  if (!proof.isMobileVerify) return postSealed(Api.MOBILE_VERIFY_VERIFY_OTP, { id: id ?? '', ...(await ofRegistration(proof)), otp });
  const { id: beneficiary_id = 0, beneficiary_type = '' } = proof.beneficiary ?? {};
  const body = { mobile_number: shownNumber(proof), otp, beneficiary_id, beneficiary_type, awc_id: sessionIds().awc_id };
  return savePerson({ beneficiary_type, id: beneficiary_id }, Api.MOBILE_VERIFY_VERIFY_OTP_NEW, body, { mobile_verified: 'verified' });
}

/** Queues the registration with its number unproved. Rejects when it couldn't be stored. */
export function skipOtp(proof: Proof): Promise<void> {
  const { awc_id, aww_id } = sessionIds();
  const mobile = shownNumber(proof);
  const request = mobile
    ? { isVerifyNow: true, mobile, id: '', beneficiary_id: '', awc_id }
    : { ...proof.valCopy, skipotp: true, awc_id, aww_id, mobile_verified: 'not_verified' };
  return addBeneficiary(request, proof.valCopy?.beneficiary_type ?? '');
}
