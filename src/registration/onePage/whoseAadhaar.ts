import { asText } from '../../core/forms/checks';
import { displayAadhaarMask } from '../../core/text/masks';
import type { ListRecord } from '../../storage/cache/lists';
import { isEmpty, isNo, isYes, type FormRules, type FormValues, type SubmitCheck } from '../../ui/forms';
import { UDID_CHECKS } from '../shared/rules';
import { isVerified, type Visit } from './visit';

/*
 * A child is registered on its own Aadhaar ("S"), its mother's ("M"), or its father's or a guardian's ("G"). The two
 * questions "... does not have Aadhaar" alone decide whose it is.
 */

type Owner = 'S' | 'M' | 'G';

function ownerOf({ is_child_aadhaar, is_mother_aadhaar }: FormValues): Owner {
  if (isNo(is_child_aadhaar)) return 'S';
  return isNo(is_mother_aadhaar) ? 'M' : 'G';
}

/** Records of the guided registration mark a father with "F". */
const ownerOfRecord = ({ aadhar_flag }: ListRecord): Owner => (({ M: 'M', F: 'G', G: 'G' }) as const)[aadhar_flag as 'M'] ?? 'S';

const NUMBER_FIELD = { S: 'aadhar_number', M: 'mother_aadhaar_number', G: 'father_guardian_aadhaar_number' } as const;
const NO_NUMBERS = { aadhar_number: '', mother_aadhaar_number: '', father_guardian_aadhaar_number: '' };

/** "Father" or "Guardian" once that is asked and answered, else "". */
const relativeOf = (values: FormValues): string => (ownerOf(values) === 'G' ? asText(values.aadhaar_available_of) : '');

function relativeOfRecord({ aadhar_flag, nb_aadhaar_flag }: ListRecord): string {
  if (aadhar_flag === 'F' || nb_aadhaar_flag === 'FATHER') return 'Father';
  if (nb_aadhaar_flag === 'NONE') return aadhar_flag === 'G' ? 'Guardian' : 'Father';
  return nb_aadhaar_flag === 'GUARDIAN' ? 'Guardian' : '';
}

/** The record with its one number and its owner's birthday in the fields where the form asks for them. */
export function withOwnerFields(record: ListRecord): ListRecord {
  const owner = ownerOfRecord(record);
  const born = record.aadhaar_dob ?? '';
  return {
    ...record,
    is_child_aadhaar: owner === 'S' ? 0 : 1,
    is_mother_aadhaar: owner === 'G' ? 1 : 0,
    aadhaar_available_of: relativeOfRecord(record),
    ...NO_NUMBERS,
    [NUMBER_FIELD[owner]]: record.aadhar_number || record[NUMBER_FIELD[owner]] || '',
    ...(owner === 'M' && { mother_dob: born }),
    ...(owner === 'G' && { father_guardian_dob: born, gender_guardian: record.aadhaar_gender ?? '' }),
  };
}

/** `start` holds what the record brought. */
export function ownerRules(visit: Visit, start: FormValues): FormRules {
  const isMigration = visit.mode === 'migration';
  const verified = isVerified(visit);
  const brought = (name: string) => !isEmpty(start[name]);
  /** A field that the record left empty stays open: the checks would else ask for what nobody can enter. */
  const confirmed = (owner: Owner, name: string) => verified && ownerOf(start) === owner && brought(name);
  const maskedIf = (isMasked: boolean, name: string) => (isMasked ? displayAadhaarMask(asText(start[name])) : undefined);
  const ofRelative = (label: (relative: string) => string) => (values: FormValues) =>
    relativeOf(values) ? label(relativeOf(values)) : undefined;
  /** An owner who is given up takes her number along; a correction asks for the number anew in any case. */
  const empties = (owner: Owner) => (answer: string) =>
    visit.mode === 'edit' ? NO_NUMBERS : isYes(answer) ? { [NUMBER_FIELD[owner]]: '' } : undefined;
  const hasMothersNumber = isMigration && brought('mother_aadhaar_number');

  return {
    name: { locked: confirmed('S', 'name') },
    dob: { locked: visit.mode !== 'add' || confirmed('S', 'dob') },
    gender: { locked: confirmed('S', 'gender') },
    aadhar_number: {
      locked: values => verified || ownerOf(values) !== 'S',
      text: maskedIf(confirmed('S', 'aadhar_number'), 'aadhar_number'),
    },
    is_child_aadhaar: { locked: verified, alsoSets: empties('S') },

    mother_name: { locked: confirmed('M', 'mother_name') || (isMigration && brought('mother_name')) },
    mother_aadhaar_number: {
      shown: values => ownerOf(values) !== 'S',
      locked: values => verified || hasMothersNumber || ownerOf(values) === 'G',
      text: maskedIf(hasMothersNumber || confirmed('M', 'mother_aadhaar_number'), 'mother_aadhaar_number'),
    },
    mother_dob: { shown: values => ownerOf(values) === 'M', locked: confirmed('M', 'mother_dob') },
    is_mother_aadhaar: {
      shown: values => ownerOf(values) !== 'S',
      locked: values => (isMigration ? isNo(values.is_mother_aadhaar) : verified),
      alsoSets: empties('M'),
    },

    aadhaar_available_of: {
      shown: values => ownerOf(values) === 'G',
      locked: values => relativeOf(values) === 'Father' && (verified || visit.type === 'children_3y_6y'),
    },
    father_name: { locked: confirmed('G', 'father_name'), label: ofRelative(who => `Name of the ${who}`) },
    father_guardian_aadhaar_number: {
      shown: values => relativeOf(values) !== '',
      locked: verified,
      label: ofRelative(who => `Aadhaar Number of the ${who}`),
      text: maskedIf(confirmed('G', 'father_guardian_aadhaar_number'), 'father_guardian_aadhaar_number'),
    },
    father_guardian_dob: {
      shown: values => relativeOf(values) !== '',
      locked: confirmed('G', 'father_guardian_dob'),
      label: ofRelative(who => `Date of Birth (${who})`),
    },
    gender_guardian: { shown: values => relativeOf(values) === 'Guardian', locked: confirmed('G', 'gender_guardian') },
  };
}

const lacks = (owner: Owner, name: string, text: string): SubmitCheck => ({
  when: values => ownerOf(values) === owner && isEmpty(values[name]),
  text,
});

const NUMBER_CHECKS = [
  lacks('S', 'aadhar_number', 'Child Aadhaar Number field is required'),
  lacks('M', 'mother_aadhaar_number', 'Mother Aadhaar Number field is required'),
  lacks('G', 'aadhaar_available_of', "'Aadhaar available of' field is required"),
  lacks('G', 'father_guardian_aadhaar_number', 'Father/Guardian Aadhaar Number field is required'),
];
const BIRTH_CHECKS = [
  lacks('S', 'dob', 'Child DOB field is required'),
  lacks('M', 'mother_dob', 'Mother DOB field is required'),
  lacks('G', 'father_guardian_dob', 'Father/Guardian DOB field is required'),
];
const GENDER_CHECK: SubmitCheck = {
  when: values => relativeOf(values) === 'Guardian' && isEmpty(values.gender_guardian),
  text: 'Gender of Guardian field is required',
};
/** A record holds 2 while the question was never put. */
const UNASKED_CHECK: SubmitCheck = { when: ({ udid_flag }) => asText(udid_flag) === '2', text: 'Divyangjan field is required' };

export const childChecks = ({ type }: Visit): SubmitCheck[] => [
  ...NUMBER_CHECKS,
  ...(type === 'children_0m_6m' ? [...BIRTH_CHECKS, GENDER_CHECK] : [GENDER_CHECK, ...BIRTH_CHECKS]),
  ...UDID_CHECKS,
  UNASKED_CHECK,
];

export const childsNumber = (values: FormValues): string => asText(values[NUMBER_FIELD[ownerOf(values)]]);

/** What the payload says of the number's owner. A parent's number travels as `aadhar`. */
export function ownerPayload(values: FormValues): FormValues {
  const owner = ownerOf(values);
  const number = childsNumber(values);
  if (owner === 'S' || !number) {
    const noParent = { aadhar: '', aadhar_name: '', aadhar_dob: '', aadhar_gender: '' };
    return { ...noParent, aadhar_flag: number ? 'S' : '', nb_aadhaar_flag: 'NONE' };
  }
  const parent = { aadhar: number, aadhar_number: '', aadhar_flag: owner };
  if (owner === 'M') {
    const { mother_name: aadhar_name, mother_dob: aadhar_dob } = values;
    return { ...parent, aadhar_name, aadhar_dob, aadhar_gender: 'F', nb_aadhaar_flag: 'MOTHER' };
  }
  const isFather = relativeOf(values) === 'Father';
  return {
    ...parent,
    aadhar_name: values.father_name,
    aadhar_dob: values.father_guardian_dob,
    aadhar_gender: isFather ? 'M' : values.gender_guardian,
    nb_aadhaar_flag: isFather ? 'FATHER' : 'GUARDIAN',
  };
}
