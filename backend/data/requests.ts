/*
 * Makes the requests for registration that a centre finds waiting, along with a few that are
 * already decided. Each sample is worked out from its place in the list alone: the place picks
 * type, family, sex and dates by remainders, so the mix stays the same while the dates move with
 * the clock. Pending samples take the first places and the decided ones carry on after them, which
 * keeps ids and phone numbers distinct.
 */
import { clock } from '../clock';
import { remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';
import { aadhaarNumber, BENEFICIARY_TYPES, type BeneficiaryType } from './beneficiaries';
import { findCentre } from './centres';
import { portraitFiles, portraitOf } from './faces';
import { childName, household, type Name } from './names';

/**
 * Runs from the year down to the second with fixed widths, so stamps sort correctly as plain text.
 */
export const STAMP = 'YYYY-MM-DD HH:mm:ss';

/** Somebody has asked to be registered, through the beneficiaries' own web page. */
export interface RegistrationRequest {
  id: number;
  awc_id: number;
  beneficiary_type: BeneficiaryType;
  /** An accepted request is "IN_PROGRESS" until the beneficiary's record is made. */
  status: 'PENDING' | 'IN_PROGRESS' | 'APPROVED' | 'REJECTED';
  created_at: string;
  /**
   * Among the samples only decided requests have it; a pending one leaves it out.
   */
  status_updated_at?: string;
  reason_of_rejection?: string;
  profile_image_path?: string;
  /** What she entered, which becomes her record. */
  details: Record<string, unknown>;
}

/**
 * Each age lies well inside its type's range, because a sample's place adds up to 26 days more.
 * The youngest group starts at 60 days and reaches 86 at most, still far from six months.
 */
const AGES_IN_MONTHS: Record<BeneficiaryType, number> = {
  pregnant_woman: 280,
  lactating_mother: 310,
  children_0m_6m: 2,
  children_6m_3y: 20,
  children_3y_6y: 50,
  adolescent_girl: 185,
};

/** Newcomers to the village: no beneficiary has one of these family names. */
const FAMILY_NAMES: Name[] = [
  ['Gautam', 'गौतम'],
  ['Rawat', 'रावत'],
  ['Bind', 'बिंद'],
  ['Saini', 'सैनी'],
];

function sampleRequest(place: number): RegistrationRequest {
  // Places 0 to 26 give 6001 to 6027. The id must keep four digits, as it completes the ten digits
  // of the mobile number: 987640 and 6001 make 9876406001.
  const id = 6001 + place;
  const type = BENEFICIARY_TYPES[place % BENEFICIARY_TYPES.length];
  const daysAgo = (days: number) => clock.now().subtract(days, 'day');
  const day = (days: number) => daysAgo(days).format('YYYY-MM-DD');

  const familyName = FAMILY_NAMES[place % FAMILY_NAMES.length];
  // A name is a pair, the same name in two scripts, and the index picks the family name in the
  // matching script. Only the first word is kept, so the household's own family name gives way to
  // the newcomers' one.
  const inFamily = (name: Name) => name.map((text, script) => `${text.split(' ')[0]} ${familyName[script]}`);
  const [mother, father] = [inFamily(household(place).mother), inFamily(household(place).father)];
  const isChild = type.startsWith('children');
  // Only the pregnant and the lactating count here. They carry the mother's name and a husband,
  // while girls and children get a name of their own and both parents.
  const isWoman = !isChild && type !== 'adolescent_girl';
  // Children at places whose remainder by 4 is 0 or 1 are boys; everybody else is female, whatever
  // the place.
  const gender = isChild && place % 4 < 2 ? 'M' : 'F';
  const [name, name_native] = isWoman ? mother : childName(place, gender, familyName);
  // A month counts as 30 days and the place spreads the birthdays: 20 months at place 2 is 602
  // days ago.
  const dob = day(AGES_IN_MONTHS[type] * 30 + place);
  // The centre must exist, or taking its name and code from the result throws.
  const { awc_name, awc_code } = findCentre(SAMPLE_CENTRE)!;

  return {
    id,
    awc_id: SAMPLE_CENTRE,
    beneficiary_type: type,
    status: 'PENDING',
    created_at: daysAgo(place + 1).format(STAMP),
    profile_image_path: !isChild && place % 4 !== 3 ? portraitFiles(portraitOf({ gender, dob })).photo : undefined,
    details: {
      ...{ name, name_native, gender, awc_name, awc_code },
      dob,
      mobile: `987640${id}`,
      mobile_verified: place % 5 === 4 ? 'not_verified' : 'verified',
      aadhar_flag: isChild ? 'M' : 'S',
      secret_pin: aadhaarNumber(id).slice(-4),
      category: ['SC', 'ST', 'Other'][place % 3],
      resident_type: place % 4 === 3 ? 'Temporary' : 'Permanent',
      ...(isWoman
        ? { husband_name: father[0], pregnancy_order: 1 + (place % 3), miscarried_before: 'No' }
        : { mother_name: mother[0], father_name: father[0] }),
      ...(type === 'pregnant_woman' && { lmp: day(70 + place) }),
      ...(type === 'lactating_mother' && { delivery_date: day(30 + place) }),
    },
  };
}

/**
 * Each is laid over a sample that says PENDING. The first lands on place 23, so it was created 24
 * days ago and decided one day ago; the last was created 27 days ago and decided four days ago. No
 * decision comes before its request.
 */
const DECISIONS: Partial<RegistrationRequest>[] = [
  { status: 'APPROVED' },
  { status: 'IN_PROGRESS' },
  { status: 'REJECTED', reason_of_rejection: 'Contact number not reachable' },
  { status: 'REJECTED', reason_of_rejection: 'Beneficiary is not eligible' },
];
/**
 * Also the place at which the decided samples start, so changing it shifts their ids, types and
 * names.
 */
const PENDING_SAMPLES = 23;

/** The newest first. */
export const requests = remembered((): RegistrationRequest[] => [
  ...Array.from({ length: PENDING_SAMPLES }, (_, place) => sampleRequest(place)),
  ...DECISIONS.map((decision, place) => ({
    ...sampleRequest(PENDING_SAMPLES + place),
    ...decision,
    status_updated_at: clock
      .now()
      .subtract(place + 1, 'day')
      .format(STAMP),
  })),
]);
