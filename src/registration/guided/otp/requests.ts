import { Api, errorText, postSealed } from '../../../core/request';
import type { UserSession } from '../../../core/session';

// Both give the text of their failure, and nothing after a success.

export async function sendWorkerOtp(worker: UserSession | null): Promise<string | undefined> {
  const reply = await postSealed(Api.REGISTRATION_SEND_OTP_TO_WORKER, { mobile_number: worker?.mobile_number });
  return reply.error ? errorText(reply) : undefined;
}

export async function verifyWorkerOtp(worker: UserSession | null, otp: string, beneficiary_type: string): Promise<string | undefined> {
  const body = { mobile_number: worker?.mobile_number, otp, beneficiary_type, awc_id: worker?.awc_id ?? '' };
  const reply = await postSealed(Api.REGISTRATION_VERIFY_OTP_TO_WORKER, body);
  if (!reply.error && reply.data.status_code === 200) return undefined;
  return errorText({ ...reply, data: { ...reply.data, message: reply.data.message || 'Incorrect OTP entered' } });
}
