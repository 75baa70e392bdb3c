/*
 * Finds, opens and links health accounts for the people of the user's centre. A request proves
 * itself either by a name, birth date and gender that agree with the records, or by an OTP to the
 * mobile number on record. For the OTP, `startOtp` leaves an entry in `transactions` that `proved`
 * must find again by its `txnId`. A care profile takes two calls: the first sets `hasCareContext`,
 * and the second is refused without it.
 */
import { randomUUID } from 'node:crypto';
import { ownBeneficiary } from '../access';
import { area, refuse, refuseFields } from '../area';
import { beneficiariesOf, type Beneficiary } from '../data/beneficiaries';
import { findCentre } from '../data/centres';
import {
  accountsAt,
  isOnParentsAadhaar,
  openAccount,
  personOf,
  withHyphens,
  type HealthAccount,
  type Person,
} from '../data/healthAccounts';
import { sendOtp, takeOtp } from '../data/otps';
import type { User } from '../data/users';
import { remembered } from '../memory';

/**
 * Keyed by a centre's `state_id`. For a state that is not listed, the answer just lacks both
 * fields, as spreading undefined adds nothing.
 */
const STATES: Record<number, { stateName: string; pincode: string }> = {
  23: { stateName: 'Madhya Pradesh', pincode: '451666' },
  17: { stateName: 'Gujarat', pincode: '389151' },
};

/** "DD-MM-YYYY", with or without a time, in the order in which dates are kept. Any other text gives nothing. */
export const yearFirst = (text: unknown): string => {
  // "05-11-2019 10:30:00" becomes "2019-11-05 10:30:00", while "2019-11-05" does not fit the
  // pattern.
  const [, day, month, year, time = ''] = /^(\d\d)-(\d\d)-(\d{4})( \d\d:\d\d:\d\d)?$/.exec(`${text}`) ?? [];
  return day ? `${year}-${month}-${day}${time}` : '';
};

export function accountWithAddress(user: User, address: unknown): HealthAccount {
  const account = accountsAt(user.awcId).find(one => one.address === address);
  if (!account) throw refuse(404, 'This ABHA address was not found.');
  return account;
}

function accountNumbered(user: User, number: unknown): HealthAccount {
  const account = accountsAt(user.awcId).find(one => one.number === number);
  if (!account) throw refuseFields({ health_id: 'This ABHA number was not found.' });
  return account;
}

/**
 * 91-7304-1826-5543 becomes 91730418265543. A missing number becomes the text "undefined", which
 * belongs to no account.
 */
const bare = (number: unknown) => `${number}`.replaceAll('-', '');

type Claim = Partial<Record<'name' | 'dob' | 'gender', unknown>>;
const CLAIMED = { name: 'The name', dob: 'The date of birth', gender: 'The gender' };
/**
 * Case and outer spaces don't count: " Rekha DEVI" equals "rekha devi".
 */
const plain = (value: unknown) => `${value ?? ''}`.trim().toLowerCase();

const misfits = (person: Person, claim: Claim) =>
  Object.entries(CLAIMED).filter(([field]) => plain(person[field as keyof Claim]) !== plain(claim[field as keyof Claim]));

/** The one of them whom the claim describes; else it is refused, with what doesn't fit the first. */
function described(people: Person[], claim: Claim): Person {
  // `people` must not be empty, because the refusal describes the misfits of `people[0]`.
  // `holdersOf` ensures that by refusing a number without records.
  const person = people.find(one => misfits(one, claim).length === 0);
  if (person) return person;
  throw refuseFields(Object.fromEntries(misfits(people[0], claim).map(([field, what]) => [field, `${what} does not match.`])));
}

/**
 * A child registered on a parent's Aadhaar carries the parent's details in its `aadhaar_` fields,
 * and the mobile number is taken from the child's record.
 */
const parentOf = (child: Beneficiary): Person => ({
  name: `${child.aadhaar_name ?? ''}`,
  dob: `${child.aadhaar_dob ?? ''}`,
  gender: `${child.aadhaar_gender ?? ''}`,
  mobile: child.mobile,
});

/** The centre's records stand in for the Aadhaar register: what they say of a number's holder, her own record first. */
function holdersOf(user: User, aadhaar: unknown): Person[] {
  // The test of `aadhaar` itself keeps a missing number from being compared at all.
  const records = beneficiariesOf(user.awcId).filter(record => aadhaar && record.aadhar_number === `${aadhaar}`);
  if (records.length === 0) throw refuseFields({ aadhar_number: 'This Aadhaar number was not found.' });
  // The order matters to callers that take the first holder: a person's own record wins over what
  // a child's record says of a parent.
  return [...records.filter(record => !isOnParentsAadhaar(record)).map(personOf), ...records.filter(isOnParentsAadhaar).map(parentOf)];
}

/**
 * Two names that are easily confused: `health_id` is the number with hyphens, `healthId` is the
 * address.
 */
const found = ({ number, address, name, gender, dob }: HealthAccount) => ({
  health_id: withHyphens(number),
  healthId: address,
  name,
  gender,
  dob,
});

function created(user: User, account: HealthAccount) {
  const { health_id: healthIdNumber, ...rest } = found(account);
  const { state_id, district_name, village_town_city, project_name } = findCentre(user.awcId)!;
  return { healthIdNumber, ...rest, ...STATES[state_id], districtName: district_name, address: `${village_town_city}, ${project_name}` };
}

type Proof = 'account' | 'aadhaar';

/** The newest transaction for each number that is being proved. */
const transactions = remembered(() => new Map<string, { txnId: string; proof: Proof; number: string; awcId: number }>());

function startOtp(user: User, proof: Proof, number: string, mobile: string) {
  const txnId = randomUUID();
  // Starting again for the same number replaces the entry, so the earlier `txnId` is no longer
  // found.
  transactions().set(number, { txnId, proof, number, awcId: user.awcId });
  sendOtp(mobile, { key: `health ${number}` });
  return { txnId };
}

/** The number that the password proves. */
function proved(user: User, proof: Proof, { txnId, otp }: any): string {
  // The kind of proof must agree as well, so a `txnId` from an account search can't open an
  // account on an Aadhaar number. If no entry fits, `takeOtp` is not called.
  const open = [...transactions().values()].find(one => one.txnId === txnId && one.proof === proof && one.awcId === user.awcId);
  if (!open || !takeOtp(`health ${open.number}`, otp)) throw refuseFields({ otp: 'Invalid OTP.' });
  return open.number;
}

export const accountRoutes = area({
  VERIFY_HEALTH_ID: ({ user, body }) => {
    const account = accountNumbered(user, bare(body.health_id));
    // The form sends the day first, so the date is turned round before it is compared.
    described([account], { ...body, dob: yearFirst(body.dob) });
    return found(account);
  },

  SEARCH_HEALTH_ID: ({ user, body }) => {
    // The OTP goes to the mobile number of the account, not to one named in the request.
    const { number, mobile } = accountNumbered(user, bare(body.health_id));
    return startOtp(user, 'account', number, mobile);
  },

  ABHA_MOBILE_OTP: ({ user, body }) => found(accountNumbered(user, proved(user, 'account', body))),

  DEMOGRAPHIC_ABHA_CREATE: ({ user, body }) => {
    const holder = described(holdersOf(user, body.aadhar_number), { ...body, dob: yearFirst(body.dob) });
    return created(user, openAccount(holder, `${body.aadhar_number}`));
  },

  child_ABHA: ({ user, body }) => {
    const child = ownBeneficiary(user, body.child_beneficiary_id);
    if (!isOnParentsAadhaar(child) || child.aadhar_number !== `${body.aadhaar_number}`) {
      throw refuseFields({ aadhaar_number: 'The child is not registered on this Aadhaar number.' });
    }
    // Called only for its refusal: the adult's details must fit a holder of the number before the
    // child's own are compared with its record. Both dates are compared as sent, without
    // `yearFirst`.
    described(holdersOf(user, body.aadhaar_number), { ...body, dob: body.date_of_birth });
    const person = described([personOf(child)], { name: body.child_name, dob: body.child_date_of_birth, gender: body.child_gender });
    return created(user, openAccount(person, child.aadhar_number, child.id));
  },

  GENERATE_ABHA_OTP: ({ user, body }) => startOtp(user, 'aadhaar', `${body.aadhaar}`, holdersOf(user, body.aadhaar)[0].mobile),

  VERIFY_ABHA_OTP: ({ user, body }) => {
    const aadhaar = proved(user, 'aadhaar', body);
    // The transaction keeps just the number, so its holder is looked up again.
    return created(user, openAccount(holdersOf(user, aadhaar)[0], aadhaar));
  },

  /** The whole record comes back, perhaps an old copy of it: only the link is taken. */
  BENEFICIARY_ABHA: ({ user, body }) => {
    const record = ownBeneficiary(user, body.beneficiary_id);
    const { number, address } = accountNumbered(user, body.abha);
    // The address may be left out, but if sent it must be that of the numbered account.
    if (body.abha_address && body.abha_address !== address) throw refuseFields({ abha_address: 'The ABHA address does not match.' });
    Object.assign(record, { health_id: number, abha_address: address, abha_verified: body.abha_verified });
  },

  LINK_CARE_PROFILE: ({ user, body }) => {
    const record = beneficiariesOf(user.awcId).find(one => one.beneficiary_id === Number(body.patientReferenceNumber));
    const account = accountWithAddress(user, body.abhaAddress);
    // An unknown patient has no `health_id` to compare, and so gets this same refusal.
    if (account.number !== record?.health_id) throw refuseFields({ abhaAddress: 'The ABHA address does not match.' });
    described([account], { ...body, dob: body.dateOfBirth });
    account.hasCareContext = true;
  },

  SAVE_LINK_CARE_PROFILE: ({ user, body }) => {
    const record = ownBeneficiary(user, body.beneficiary_id);
    // The account is found through the number on the record, so `BENEFICIARY_ABHA` or another
    // source must have put one there first.
    if (!accountNumbered(user, record.health_id).hasCareContext) throw refuse(422, 'The care profile has not been linked.');
    record.phr_status = Number(body.phr_status);
  },
});
