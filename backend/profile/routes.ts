/*
 * Serves the profiles of a centre's worker and helper, their eKYC state and their bank details.
 * Workers are found by the user's id and helpers by the centre, and both pass through the same
 * record and update functions, with only the field names differing. Handlers change the kept
 * objects in place, so the next view shows the new values. Bank accounts are kept apart from the
 * profiles, under a key taken from the request.
 */
import { area, refuse, type Call } from '../area';
import { clock } from '../clock';
import { findCentre } from '../data/centres';
import { startEkyc } from '../ekyc/pages';
import { remembered } from '../memory';

/**
 * A person as kept here, worker or helper alike. The mobile number and the day of the eKYC are
 * taken out again in record before the rest is sent.
 */
interface Profile {
  id: number;
  name: string;
  mobile: string;
  email: string | null;
  dob: string;
  gender: string | null;
  aadhar_number: string | null;
  aadhar_verified: string | null;
  years_of_exp: number;
  qualification: string | null;
  /** The day on which the eKYC was done. */
  ekycDate?: string;
}

/**
 * Fills in a whole profile from a few values, and whatever more holds wins over the defaults. The
 * Aadhaar number is made from the id: 5001 gives 10000000 + 35007, so "100010035007", which has
 * the 12 digits that update asks for.
 */
const profile = (id: number, name: string, mobile: string, dob: string, more: Partial<Profile> = {}): Profile => ({
  id,
  name,
  mobile,
  dob,
  email: null,
  gender: 'F',
  aadhar_number: `1000${10_000_000 + id * 7}`,
  aadhar_verified: null,
  years_of_exp: 0,
  qualification: null,
  ...more,
});

/** By the worker's id. Each stands in another state, so that all of them can be tried. */
const workers = remembered(
  () =>
    new Map(
      [
        profile(5001, 'Sunita Devi', '9000000001', '1986-04-12', {
          email: 'sunita.devi@example.in',
          years_of_exp: 11,
          qualification: 'Secondary education',
        }),
        profile(5002, 'Meena Kumari', '9000000002', '1990-11-03', {
          aadhar_verified: 'verified_success',
          ekycDate: '2026-03-02',
        }),
        profile(5003, 'Kavita Yadav', '9000000003', '1979-01-30', { aadhar_verified: 'verified_error' }),
      ].map(worker => [worker.id, worker]),
    ),
);

/** By centre. The second one has none until its worker makes one. */
const helpers = remembered(() => new Map([[1001, profile(5101, 'Ramkali', '9000000101', '1982-08-21')]]));

/** One person's record as it travels; only its mobile number has two names. */
function record({ mobile, ekycDate, ...fields }: Profile, awcId: number, mobileField: string) {
  // The centre must exist, as its name and code are read without a test.
  const { awc_name, awc_code } = findCentre(awcId)!;
  return { ...fields, [mobileField]: mobile, awc_name, awc_code, awc_type: 'Regular' };
}

const workerOf = ({ user }: Call): Profile => {
  const worker = workers().get(user.id);
  if (!worker) throw refuse(404, 'Profile not found.');
  return worker;
};

/**
 * Checks and stores the fields that both kinds of profile share. Name and birth date are passed
 * separately because the two forms call them differently.
 */
function update(person: Profile, body: Record<string, string>, name: string, dob: string) {
  // Each entry is either a message or false, and the filter keeps the messages. All faults are
  // gathered first, so one reply names them all, and the refusal comes before anything is changed.
  const faults = Object.entries({
    aadharno: !/^\d{12}$/.test(body.aadharno) && 'The Aadhaar number must have 12 digits.',
    name: !name && 'The name is missing.',
    dob: !dob && 'The date of birth is missing.',
  }).filter(([, message]) => message);
  if (faults.length > 0) {
    const errors = Object.fromEntries(faults.map(([field, message]) => [field, { message }]));
    throw refuse(422, 'Please check your entries.', { errors });
  }
  // This has to be worked out before the assignment below, which overwrites the old values. A new
  // number, name or birth date clears the Aadhaar verification, as it was made for the earlier
  // details.
  const isSamePerson = person.aadhar_number === body.aadharno && person.name === name && person.dob === dob;
  Object.assign(person, {
    name,
    dob,
    email: body.email || null,
    gender: body.gender,
    aadhar_number: body.aadharno,
    aadhar_verified: isSamePerson ? person.aadhar_verified : null,
    years_of_exp: Number(body.years_of_exp),
    qualification: body.qualification || null,
  });
}

interface BankAccount {
  account_holder_name: string;
  ifsc: string;
  bank_name: string;
  account_number: string;
}

/**
 * Type and id together make the key, as in "1/5002", so the same id under two types leads to two
 * accounts.
 */
const accountKey = ({ body }: Call) => `${body.awc_user_type_id}/${body.awc_user_id}`;

const bankAccounts = remembered(
  () =>
    new Map<string, BankAccount>([
      [
        '1/5002',
        { account_holder_name: 'Meena Kumari', ifsc: 'RGBX0000123', bank_name: 'Rural Growth Bank', account_number: '30214567890' },
      ],
    ]),
);

/** By the first four letters of a branch's code. */
const BANKS: Record<string, string> = { RGBX: 'Rural Growth Bank', PSBX: 'People’s Savings Bank', VCBX: 'Village Cooperative Bank' };

export default area({
  AWW_VIEW_PROFILE: call => record(workerOf(call), call.user.awcId, 'mobile_number'),
  AWW_UPDATE_PROFILE: call => update(workerOf(call), call.body, call.body.name, call.body.aww_dob),

  AWH_VIEW_PROFILE: ({ user }) => {
    const helper = helpers().get(user.awcId);
    if (!helper) throw refuse(404, 'The centre has no helper profile.');
    return record(helper, user.awcId, 'awh_mobile');
  },
  AWH_UPDATE_PROFILE: ({ user, body }) => {
    // A centre without a helper gets a blank one, whose id is derived from the centre: 1002 gives
    // 6102.
    const helper = helpers().get(user.awcId) ?? profile(5100 + user.awcId, '', '', '');
    update(helper, body, body.awhname, body.awh_dob);
    // The number is set here because update leaves it alone, and a worker's own form does not
    // change it.
    helper.mobile = body.awhmobile;
    // Reached only if update has accepted the entries, so a refused form does not leave a blank
    // helper behind.
    helpers().set(user.awcId, helper);
  },

  EKYC_STATUS: ({ user, body, origin }) => {
    // Only the signed-in worker and the helper of her centre are candidates, so an id from
    // elsewhere finds nobody. The helper may be missing, hence the "?.".
    const person = [workers().get(user.id), helpers().get(user.awcId)].find(one => one?.id === Number(body.aww_id));
    if (!person) throw refuse(404, 'Profile not found.');
    const { ekycDate } = person;
    // An eKYC is started on each call, even for a person who has done it, because the reply always
    // carries an address for it.
    return {
      ekyc_status: ekycDate ? 'Y' : 'N',
      ekyc_date: ekycDate ?? null,
      ekyc_url: startEkyc(origin, {
        name: person.name,
        returnPage: `${origin}/api/aww-ekyc-auth-redirectstatus`,
        // This runs later, when the eKYC succeeds, and takes the day from the clock at that
        // moment. It writes to the kept person, so the next status call answers "Y".
        onSuccess: () => (person.ekycDate = clock.now().format('YYYY-MM-DD')),
      }),
    };
  },

  GET_BANK_DETAILS: call => {
    const account = bankAccounts().get(accountKey(call));
    if (!account) throw refuse(404, 'No bank details found.');
    return account;
  },
  SAVE_BANK_DETAILS: call => {
    const { account_holder_name, ifsc, bank_name, account_number } = call.body;
    // Replaces the whole account, so a field that is not sent does not keep its old value.
    bankAccounts().set(accountKey(call), { account_holder_name, ifsc, bank_name, account_number });
  },
  GET_IFSC_DETAILS: ({ rest }) => {
    // The code must be four capitals, a zero and six capitals or digits: "RGBX0000123" passes and
    // "RGBX" finds its bank. A wrong form gives false and unknown letters give undefined, and both
    // end in the 404 below.
    const bank_name = /^[A-Z]{4}0[A-Z0-9]{6}$/.test(rest) && BANKS[rest.slice(0, 4)];
    if (!bank_name) throw refuse(404, 'This IFSC is not known.');
    return { bank_name };
  },
});
