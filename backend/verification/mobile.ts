import { area, refuse, refuseFields, reply, type Call } from '../area';
import { beneficiariesOf } from '../data/beneficiaries';
import { findOnRecord } from '../data/departures';
import { noteProof, sendOtp, takeOtp } from '../data/otps';
import { counter } from '../memory';

const newOtpId = counter(1);

/** Older and newer screens have different names for the number. */
const numberOf = (body: Call['body']) => `${body.mobile_number ?? body.mobile ?? ''}`;

function send({ body }: Call) {
  if (!/^[6-9]\d{9}$/.test(numberOf(body))) throw refuseFields({ mobile: 'Mobile number is not valid.' });
  sendOtp(numberOf(body), { digits: 4 });
  return reply({ message: 'OTP sent successfully.', data: { id: newOtpId() } });
}

/** The code proves the number, so the beneficiary whose number it is may belong to any centre. */
function verify({ body, user }: Call) {
  const beneficiary = findOnRecord(body.beneficiary_id);
  if (body.beneficiary_id && beneficiary?.mobile !== numberOf(body)) {
    throw refuse(422, 'This is not the mobile number of the beneficiary.');
  }
  if (!takeOtp(numberOf(body), body.otp)) throw refuse(422, 'Invalid OTP.');
  noteProof(user, numberOf(body));
  if (beneficiary) beneficiary.mobile_verified = 'verified';
  return reply({ message: 'OTP verified successfully.' });
}

export const mobileRoutes = area({
  UNVERIFIED_MOBILE_LIST: ({ user }) =>
    beneficiariesOf(user.awcId)
      .filter(one => one.mobile_verified !== 'verified')
      // This list has its own word for a finished registration.
      .map(one => ({ ...one, transaction_status: one.transaction_status === 'completed' ? 'success' : one.transaction_status })),
  MOBILE_VERIFY_SEND_OTP_NEW: send,
  MOBILE_VERIFY_SEND_OTP: send,
  MOBILE_VERIFY_RESEND_OTP: send,
  MOBILE_VERIFY_VERIFY_OTP_NEW: verify,
  MOBILE_VERIFY_OTP: verify,
});
