/*
 * Lets the owner of a registered mobile number choose an MPIN, at registration or after forgetting
 * the old one, and lets a signed-in user change hers. The first two flows share their steps and
 * run in one order: send a code, verify it, set the MPIN. Verifying trades the code for a token,
 * kept under purpose and number. Setting the MPIN needs that token and uses it up.
 */
import { randomUUID } from 'node:crypto';
import { area, refuse, refuseFields, reply, type Call } from '../area';
import { sendOtp, takeOtp } from '../data/otps';
import { findUser } from '../data/users';
import { remembered } from '../memory';

type Purpose = 'register' | 'forgot';

/** A code that was sent for one purpose proves nothing for another. */
const keyOf = (purpose: Purpose, { body }: Call) => `${purpose} ${body.mobile_number}`;

/** What the verified codes were traded for. */
const tokens = remembered(() => new Map<string, string>());

const send = (purpose: Purpose) => (call: Call) => {
  if (!findUser(call.body.mobile_number)) throw refuse(422, 'This mobile number is not registered.');
  // A new code voids an earlier verification, so the number must be verified again before an MPIN
  // can be set.
  tokens().delete(keyOf(purpose, call));
  sendOtp(call.body.mobile_number, { digits: 4, key: keyOf(purpose, call) });
  return reply({ message: 'OTP sent successfully.' });
};

const verify = (purpose: Purpose) => (call: Call) => {
  if (!takeOtp(keyOf(purpose, call), call.body.otp)) throw refuse(422, 'Invalid OTP.');
  const token = randomUUID();
  tokens().set(keyOf(purpose, call), token);
  const message = 'OTP verified successfully.';
  // After "forgot" the app must send this token back with the new MPIN. In a registration its mere
  // presence in the map counts.
  return purpose === 'forgot' ? reply({ message, data: { token } }) : reply({ message });
};

function checkMpin(mpin: unknown) {
  if (!/^\d{4}$/.test(`${mpin}`)) throw refuse(422, 'MPIN must have 4 digits.');
}

/** A verified number sets one MPIN. */
const setMpin = (purpose: Purpose) => (call: Call) => {
  const { body } = call;
  const token = tokens().get(keyOf(purpose, call));
  if (!token || (purpose === 'forgot' && token !== body.token)) throw refuse(422, 'Please verify your mobile number again.');
  // A malformed MPIN throws before the token is deleted, so the app can try another without a new
  // code.
  checkMpin(body.mpin);
  // A token exists only for a number that `send` found among the users, hence the assertion.
  findUser(body.mobile_number)!.mpin = body.mpin;
  tokens().delete(keyOf(purpose, call));
  return reply({ message: 'MPIN set successfully.' });
};

export const mpinRoutes = area({
  REGISTER: send('register'),
  OTP_RESEND: send('register'),
  OTP_VERIFY: verify('register'),
  SET_MPIN: setMpin('register'),

  FORGOT_MPIN: send('forgot'),
  FORGOT_MPIN_RESEND: send('forgot'),
  FORGOT_MPIN_VERIFY: verify('forgot'),
  FORGOT_MPIN_RESET: setMpin('forgot'),

  APP_MPIN_RESET: ({ user, body }) => {
    if (body.current_mpin !== user.mpin) throw refuseFields({ current_mpin: 'The current MPIN is wrong.' });
    if (body.new_mpin !== body.confirm_new_mpin) throw refuseFields({ confirm_new_mpin: 'MPIN does not match' });
    checkMpin(body.new_mpin);
    user.mpin = body.new_mpin;
    return reply({ message: 'MPIN changed successfully.' });
  },
});
