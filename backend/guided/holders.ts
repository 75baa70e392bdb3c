import type { Dayjs } from 'dayjs';
import { refuse } from '../area';
import type { BeneficiaryType } from '../data/beneficiaries';
import { everybodyOnRecord } from '../data/departures';
import type { Holder } from '../data/transactions';

/** Who is expected at an eKYC. */
export interface Expected {
  /** Anybody may be a guardian. */
  gender?: 'F' | 'M';
  isGirl?: boolean;
}

const PARENTS: Record<string, Expected> = { MOTHER: { gender: 'F' }, FATHER: { gender: 'M' }, GUARDIAN: {} };

export function expectedAt(type: BeneficiaryType, relation: string): Expected {
  if (!type.startsWith('children')) return { gender: 'F', isGirl: type === 'adolescent_girl' };
  if (!Object.hasOwn(PARENTS, relation)) throw refuse(422, "Say whose Aadhaar it is: the mother's, the father's or a guardian's.");
  return PARENTS[relation];
}

// No sample person has one of these names.
const FIRST_NAMES = {
  F: ['Sunita', 'Mamta', 'Babita', 'Reena', 'Pushpa', 'Archana', 'Suman', 'Nirmala', 'Kusum', 'Preeti', 'Vandana'],
  M: ['Rakesh', 'Pramod', 'Sanjay', 'Umesh', 'Arvind', 'Kamlesh', 'Deepak'],
};

/** The same person for the same number. */
function madeUp(number: string, { gender = 'F', isGirl }: Expected, now: Dayjs): Holder {
  const seed = Number(number.slice(4, 11));
  const names = FIRST_NAMES[gender];
  const years = isGirl ? 15 + (seed % 2) : 22 + (seed % 11);
  return {
    name: `${names[seed % names.length]} ${gender === 'F' ? 'Kumari' : 'Kumar'}`,
    dob: now
      .subtract(years, 'year')
      .startOf('year')
      .add(seed % 365, 'day')
      .format('YYYY-MM-DD'),
    gender,
  };
}

/** What the national register says of a number: what the programme knows of its holder, and the rest made up to suit. */
export function holderOf(number: string, expected: Expected, now: Dayjs): Holder {
  const linked = everybodyOnRecord().filter(one => one.aadhar_number === number);
  const own = linked.find(one => one.aadhar_flag === 'S');
  if (own) return { name: own.name, dob: own.dob, gender: own.gender };

  const child = linked.find(one => one.aadhaar_name);
  if (!child) return madeUp(number, expected, now);
  const gender = (child.aadhaar_gender ?? (child.aadhar_flag === 'M' ? 'F' : 'M')) as Holder['gender'];
  return { name: `${child.aadhaar_name}`, dob: `${child.aadhaar_dob || madeUp(number, { gender }, now).dob}`, gender };
}

/** Why this person's eKYC can't serve, in the words of the eKYC service. */
export function objectionTo(holder: Holder, { gender, isGirl }: Expected, now: Dayjs): string | undefined {
  const years = now.diff(holder.dob, 'year');
  if (gender && holder.gender !== gender) return 'GENDER MISMATCH';
  if (isGirl ? years < 14 || years > 18 : years < 18) return 'AGE OUT OF RANGE';
}
