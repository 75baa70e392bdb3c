import { createHash } from 'node:crypto';
import type { Dayjs } from 'dayjs';
import { clock } from '../clock';
import { counter, remembered } from '../memory';
import { directoryOf, markPeople, samplesOfAreas } from '../samples';
import { findCentre } from './centres';
import { childName, household, type Name } from './names';

export const BENEFICIARY_TYPES = [
  'pregnant_woman',
  'lactating_mother',
  'children_0m_6m',
  'children_6m_3y',
  'children_3y_6y',
  'adolescent_girl',
] as const;
export type BeneficiaryType = (typeof BENEFICIARY_TYPES)[number];

export type NutritionStatus = 'normal' | 'mam' | 'sam' | 'overweight' | 'obese';

/** One beneficiary as the lists carry them; whatever else a registration form sent stays in the record. */
export interface Beneficiary {
  /** What requests, and replies that aren't her record, call her `beneficiary_id`. */
  id: number;
  /** Her second number, which only her record carries. */
  beneficiary_id: number;
  beneficiary_type: BeneficiaryType;
  awc_id: number;
  name: string;
  name_native: string;
  gender: 'F' | 'M';
  /** "YYYY-MM-DD", like all dates here. */
  dob: string;
  mother_name: string;
  father_name: string;
  husband_name: string;
  mobile: string;
  mobile_verified: 'verified' | 'not_verified';
  aadhar_number: string;
  /** Whose number it is: the beneficiary's own, the mother's, the father's or a guardian's. */
  aadhar_flag: 'S' | 'M' | 'F' | 'G';
  aadhar_verified: 'verified_success' | 'verified_error' | 'not_verified' | 'verify_pending';
  accept_nutrition: 0 | 1;
  /** "pending" while the registration, "update_pending" while a change is in process. */
  transaction_status: 'completed' | 'pending' | 'update_pending';
  created_at: string;
  child_sam_mam_type?: NutritionStatus;
  lmp?: string;
  delivery_date?: string;
  birth_weight?: number;
  [field: string]: unknown;
}

/** A household of the village: who lives there and how old they are. Its number decides the parents' names. */
interface House {
  /** For a house beyond the number of names that there are. */
  mother?: Name;
  /** Weeks since the last period of a pregnant mother. */
  pregnantWeeks?: number;
  children?: [gender: 'F' | 'M', ageInMonths: number, status?: NutritionStatus][];
  /** Ages in years. */
  girls?: number[];
}

const EVERYDAY_VILLAGE: House[] = [
  {
    children: [
      ['F', 0.5],
      ['M', 40],
    ],
  },
  {
    children: [
      ['M', 1.5],
      ['F', 26, 'mam'],
    ],
  },
  {
    children: [
      ['F', 2],
      ['F', 50],
      ['M', 68],
    ],
  },
  {
    children: [
      ['M', 3, 'mam'],
      ['M', 31],
    ],
  },
  {
    children: [
      ['M', 3.5],
      ['F', 45, 'mam'],
    ],
  },
  { children: [['F', 4.5, 'sam']] },
  {
    children: [
      ['M', 5.4],
      ['F', 33],
    ],
  },
  { pregnantWeeks: 6, children: [['M', 38]] },
  { pregnantWeeks: 11, children: [['F', 19]] },
  { pregnantWeeks: 15 },
  {
    pregnantWeeks: 20,
    children: [
      ['M', 29, 'sam'],
      ['F', 58],
    ],
  },
  { pregnantWeeks: 24, children: [['F', 43, 'sam']] },
  { pregnantWeeks: 29 },
  {
    pregnantWeeks: 34,
    children: [
      ['M', 24],
      ['M', 52],
    ],
  },
  { pregnantWeeks: 38 },
  {
    children: [
      ['F', 7],
      ['M', 61],
    ],
  },
  {
    children: [
      ['M', 9, 'mam'],
      ['F', 55, 'overweight'],
    ],
  },
  { children: [['F', 11]], girls: [14.5] },
  {
    children: [
      ['M', 13],
      ['F', 48],
    ],
  },
  {
    children: [
      ['F', 15, 'sam'],
      ['M', 65],
    ],
  },
  { children: [['M', 17]], girls: [15] },
  {
    children: [
      ['F', 21],
      ['M', 70, 'mam'],
    ],
  },
  { children: [['M', 35, 'overweight']], girls: [16.2] },
  { children: [['F', 63]], girls: [14.2, 17] },
  { children: [['M', 47]], girls: [15.8] },
  { girls: [16.9] },
  { girls: [14.8, 17.5] },
  { pregnantWeeks: 35, mother: ['Basanti Devi', 'बसंती देवी'] },
];

const SMALL_VILLAGE: House[] = [
  { children: [['M', 2]] },
  { pregnantWeeks: 18, children: [['F', 28]] },
  {
    children: [
      ['F', 12],
      ['M', 44],
    ],
  },
  { children: [['F', 56]], girls: [15.5] },
];

const CHILD_TYPES: [untilMonths: number, type: BeneficiaryType][] = [
  [6, 'children_0m_6m'],
  [36, 'children_6m_3y'],
  [72, 'children_3y_6y'],
];

/** The category of a child on a day; undefined once it is six years old. */
export function childType(dob: string, on: Dayjs): BeneficiaryType | undefined {
  const months = on.diff(dob, 'month', true);
  return CHILD_TYPES.find(([until]) => months < until)?.[1];
}

/** Passes the check digit test of Aadhaar numbers, and begins as no real one does. */
export function aadhaarNumber(id: number): string {
  const body = `1${`${id}`.padStart(10, '0')}`;
  return body + checkDigit(body);
}

export const isAadhaarNumber = (text: string) => /^\d{12}$/.test(text) && text.endsWith(`${checkDigit(text.slice(0, 11))}`);

/** Verhoeff's check digit: steps through the symmetries of a pentagon. */
function checkDigit(digits: string): number {
  const turn = (a: number, b: number) =>
    a < 5 ? (b < 5 ? (a + b) % 5 : 5 + ((a + b) % 5)) : b < 5 ? 5 + ((a - b + 5) % 5) : (a - b + 5) % 5;
  const permute = (digit: number, times: number): number =>
    times === 0 ? digit : permute([1, 5, 7, 6, 2, 8, 3, 0, 9, 4][digit], times - 1);
  const sum = [...digits].reverse().reduce((total, digit, index) => turn(total, permute(Number(digit), (index + 1) % 8)), 0);
  return sum < 5 ? (5 - sum) % 5 : sum;
}

function settle(village: House[], awcId: number, firstId: number): Beneficiary[] {
  const now = clock.now();
  const people: Beneficiary[] = [];

  function add(type: BeneficiaryType, name: Name, gender: 'F' | 'M', dob: Dayjs, more: Partial<Beneficiary>) {
    const index = people.length;
    const id = firstId + index;
    people.push({
      ...recordOf(id, awcId, type),
      name: name[0],
      name_native: name[1],
      gender,
      dob: dob.format('YYYY-MM-DD'),
      mobile: `98765${awcId % 10}${`${index}`.padStart(4, '0')}`,
      mobile_verified: index % 6 === 5 ? 'not_verified' : 'verified',
      aadhar_verified: index % 7 === 6 ? 'not_verified' : 'verified_success',
      transaction_status: index % 29 === 28 ? 'pending' : 'completed',
      ...identityChecks(index),
      ...more,
    });
  }

  village.forEach(({ pregnantWeeks, children = [], girls = [], ...named }, index) => {
    const house = index + awcId;
    const { mother, father, familyName } = { ...household(house), ...named };
    const parents = { mother_name: mother[0], father_name: father[0] };
    const motherAadhaar = { aadhar_number: aadhaarNumber(firstId + 500 + index), aadhaar_name: mother[0] };
    const motherBorn = now.subtract(21 + (house % 12), 'year').subtract(house % 300, 'day');
    const newborn = children.find(([, months]) => months < 6);

    if (pregnantWeeks) {
      const lmp = now.subtract(pregnantWeeks, 'week').format('YYYY-MM-DD');
      add('pregnant_woman', mother, 'F', motherBorn, { ...motherAadhaar, husband_name: father[0], lmp });
    }
    if (newborn) {
      const delivery_date = bornMonthsAgo(newborn[1], now).format('YYYY-MM-DD');
      add('lactating_mother', mother, 'F', motherBorn, {
        ...motherAadhaar,
        husband_name: father[0],
        delivery_date,
        place_of_delivery: 'Institutional',
        infant_gender: newborn[0],
      });
    }
    children.forEach(([gender, months, status = 'normal'], place) => {
      const dob = bornMonthsAgo(months, now);
      const type = childType(dob.format('YYYY-MM-DD'), now)!;
      const birth_weight = status === 'normal' ? 2.9 : 2.2;
      add(type, childName(house + place * 5, gender, familyName), gender, dob, {
        ...parents,
        ...(months < 60 && { ...motherAadhaar, aadhar_flag: 'M', aadhaar_dob: motherBorn.format('YYYY-MM-DD'), aadhaar_gender: 'F' }),
        child_sam_mam_type: status,
        birth_weight,
      });
    });
    girls.forEach((years, place) => {
      const dob = now.subtract(Math.round(years * 365.25), 'day');
      add('adolescent_girl', childName(house + 3 + place * 4, 'F', familyName), 'F', dob, parents);
    });
  });
  return people;
}

/** One in four has proved nothing yet, the next has an eKYC but no face on record, the others have both. */
function identityChecks(index: number) {
  if (index % 4 === 0) return {};
  const ekyc = { ekyc_status: 'Y', ekyc_date: clock.now().subtract(40, 'day').format('YYYY-MM-DD') };
  if (index % 4 === 1) return ekyc;
  return {
    ...ekyc,
    is_profile_self_photo: 'Y',
    face_verified: '1',
    face_verified_at: clock.now().subtract(30, 'day').format('YYYY-MM-DD HH:mm:ss'),
  };
}

const bornMonthsAgo = (months: number, now: Dayjs) =>
  now.subtract(Math.floor(months), 'month').subtract(Math.round((months % 1) * 30), 'day');

/** Far from any `id`, so whoever mistakes the one for the other finds nobody. */
export const secondIdOf = (id: number) => id + 3_000_000;

/** The fields that every beneficiary has from the first day on. */
function recordOf(id: number, awcId: number, type: BeneficiaryType): Beneficiary {
  const { state_id, district_id, project_id, sector_id, awc_code, awc_name } = findCentre(awcId)!;
  return {
    id,
    beneficiary_id: secondIdOf(id),
    beneficiary_type: type,
    awc_id: awcId,
    ...{ state_id, district_id, project_id, sector_id, awc_code, awc_name },
    name: '',
    name_native: '',
    gender: 'F',
    dob: '',
    mother_name: '',
    father_name: '',
    husband_name: '',
    mobile: '',
    mobile_verified: 'not_verified',
    aadhar_number: aadhaarNumber(id),
    aadhar_flag: 'S',
    aadhar_verified: 'not_verified',
    accept_nutrition: 1,
    transaction_status: 'completed',
    category: ['SC', 'ST', 'Other'][id % 3],
    resident_type: 'Permanent',
    registration_mode: 'AADHAAR',
    secret_pin: `${(id * 7919) % 10_000}`.padStart(4, '0'),
    ekyc_status: 'N',
    is_profile_self_photo: 'N',
    face_verified: '0',
    abha_verified: 'not_verified',
    created_at: clock
      .now()
      .subtract(id % 50, 'day')
      .format('YYYY-MM-DD HH:mm:ss'),
  };
}

/** Stands for the Aadhaar number where a request need not carry that. */
export const addUidHash = (one: Beneficiary) =>
  (one.b_uid_hash = one.aadhar_number ? createHash('sha256').update(`${one.aadhar_number}`).digest('hex') : '');

const villages = remembered(() => {
  const people = [...settle(EVERYDAY_VILLAGE, 1001, 70001), ...settle(SMALL_VILLAGE, 1002, 80001)];
  const named = directoryOf(people);
  const collisions = markPeople(people, samplesOfAreas(), clock.now());
  people.forEach(addUidHash);
  return { people, named, collisions };
});

/** The people with whom the centres start, as they were then: other samples are built from them, whenever that is. */
export const samplePeople = () => villages().people;
export const samplePerson = (name: string, centre?: number) => villages().named(name, centre);
export const sampleCollisions = () => villages().collisions;

/** A record for the samples of those who have left. */
export function formerPerson(id: number, awcId: number, type: BeneficiaryType, fields: Partial<Beneficiary>): Beneficiary {
  const person = { ...recordOf(id, awcId, type), ...fields };
  addUidHash(person);
  return person;
}

/** Who is at a centre now. */
export const beneficiaries = remembered(() => samplePeople().map(person => ({ ...person })));

export const newBeneficiaryId = counter(90001);

export const beneficiariesOf = (awcId: number, ...types: BeneficiaryType[]) =>
  beneficiaries().filter(one => one.awc_id === awcId && (types.length === 0 || types.includes(one.beneficiary_type)));

export const findBeneficiary = (id: unknown) => beneficiaries().find(one => one.id === Number(id));

/** Takes in someone new; fields that the registration didn't send have their first value. */
export function addBeneficiary(awcId: number, type: BeneficiaryType, sent: object): Beneficiary {
  const id = newBeneficiaryId();
  const known = recordOf(id, awcId, type);
  const created_at = clock.now().format('YYYY-MM-DD HH:mm:ss');
  const beneficiary = { ...known, created_at, ...sent, id, beneficiary_id: known.beneficiary_id, awc_id: awcId, beneficiary_type: type };
  addUidHash(beneficiary);
  beneficiaries().push(beneficiary);
  return beneficiary;
}
