import { refuse, refuseFields, type Call } from '../area';
import { sendOtp, takeOtp } from '../data/otps';

/** The code is good for nothing else that the same number may be waiting for. */
function keyOf({ body, user }: Call): string {
  if (`${body.mobile_number}` !== user.mobileNumber) throw refuse(403, 'This is not your mobile number.');
  return `registration:${user.mobileNumber}`;
}

export const sendWorkerOtp = (call: Call) => sendOtp(call.user.mobileNumber, { digits: 4, key: keyOf(call) });

export function verifyWorkerOtp(call: Call): void {
  if (!takeOtp(keyOf(call), call.body.otp)) throw refuseFields({ otp: 'Invalid OTP.' });
}
