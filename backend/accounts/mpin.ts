import { randomInt, randomUUID } from 'node:crypto';
import { area, refuse, reply, type Call } from '../area';
import { findUser } from '../data/users';
import { record } from '../dev/log';
import { remembered } from '../memory';

/** A one-time password that was sent, and the token that it was traded for. */
interface Proof {
  otp: string;
  token?: string;
}

type Purpose = 'register' | 'forgot';

const proofs = remembered((): Record<Purpose, Map<string, Proof>> => ({ register: new Map(), forgot: new Map() }));

/** No message leaves this machine: the log at /dev shows it. */
function textMessage(mobileNumber: string, otp: string) {
  const body = { to: mobileNumber, text: `Your OTP is ${otp}.` };
  record({ key: 'sms', path: '', status: 200, user: mobileNumber, headers: {}, body });
}

const send = (purpose: Purpose) => ({ body }: Call) => {
  const mobileNumber = `${body.mobile_number}`;
  if (!findUser(mobileNumber)) throw refuse(422, 'This mobile number is not registered.');
  const otp = `${randomInt(1000, 10_000)}`;
  proofs()[purpose].set(mobileNumber, { otp });
  textMessage(mobileNumber, otp);
  return reply({ message: 'OTP sent successfully.' });
};

const verify = (purpose: Purpose) => ({ body }: Call) => {
  const proof = proofs()[purpose].get(`${body.mobile_number}`);
  if (!proof || proof.otp !== body.otp) throw refuse(422, 'Invalid OTP.');
  proof.token = randomUUID();
  const message = 'OTP verified successfully.';
  return purpose === 'forgot' ? reply({ message, data: { token: proof.token } }) : reply({ message });
};

function checkMpin(mpin: unknown) {
  if (!/^\d{4}$/.test(`${mpin}`)) throw refuse(422, 'MPIN must have 4 digits.');
}

/** A verified number sets one MPIN. */
const setMpin = (purpose: Purpose) => ({ body }: Call) => {
  const mobileNumber = `${body.mobile_number}`;
  const proof = proofs()[purpose].get(mobileNumber);
  if (!proof?.token || (purpose === 'forgot' && proof.token !== body.token)) {
    throw refuse(422, 'Please verify your mobile number again.');
  }
  checkMpin(body.mpin);
  findUser(mobileNumber)!.mpin = body.mpin;
  proofs()[purpose].delete(mobileNumber);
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
    const wrong = (field: string, message: string) => refuse(422, message, { errors: { [field]: { message } } });
    if (body.current_mpin !== user.mpin) throw wrong('current_mpin', 'The current MPIN is wrong.');
    if (body.new_mpin !== body.confirm_new_mpin) throw wrong('confirm_new_mpin', 'MPIN does not match');
    checkMpin(body.new_mpin);
    user.mpin = body.new_mpin;
    return reply({ message: 'MPIN changed successfully.' });
  },
});
