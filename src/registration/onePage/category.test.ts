import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { UserSession } from '../../core/session';
import { refusalOf, startValuesOf, withWireDates, type FormValues } from '../../ui/forms';
import { DEFINITIONS } from './definitions';
import { payloadOfVisit } from './payload';
import { startOfVisit } from './start';
import { visitOf, type Visit } from './visit';
import { childChecks } from './whoseAadhaar';

const session = { id: 7, awc_id: 1001, awc_code: 'C1' } as UserSession;
const startFor = (visit: Visit) => startValuesOf({ fields: DEFINITIONS[visit.type].form_fields, start: startOfVisit(visit) });

function sent(type: BeneficiaryType, entries: FormValues, record?: FormValues) {
  const visit = visitOf(type, record);
  return payloadOfVisit(visit, withWireDates(DEFINITIONS[type].form_fields, { ...startFor(visit), ...entries }), session, 555);
}

const [OWN, MOTHERS, FATHERS] = ['111111111111', '222222222222', '333333333333'];
const onMother = { is_child_aadhaar: '1', mother_aadhaar_number: MOTHERS, mother_dob: '02/03/1999', mother_name: 'Rani' };
const onRelative = {
  is_child_aadhaar: '1',
  is_mother_aadhaar: '1',
  father_guardian_aadhaar_number: FATHERS,
  father_guardian_dob: '04/05/1995',
  father_name: 'Ram',
  gender_guardian: 'F',
};

// An undefined value says that the key isn't sent.
test.each<[string, BeneficiaryType, FormValues, FormValues | undefined, FormValues]>([
  [
    'a new woman in her first pregnancy',
    'pregnant_woman',
    { aadhar_number: OWN, first_pregnancy: '1', miscarried_before: '1' },
    undefined,
    { b_uniqueid: '5551001', aww_id: 7, miscarried_before: null, health_id: null, aadhar_flag: 'S', b_id: undefined, skipotp: undefined },
  ],
  [
    'a new girl',
    'adolescent_girl',
    { aadhar_number: OWN },
    undefined,
    { decease: 0, religious_minority: 0, b_id: null, skipotp: true, aadhaar_last_four_digits: '1111', nb_aadhaar_flag: 'NONE' },
  ],
  [
    'a mother’s correction',
    'lactating_mother',
    { mobile: '9000000000' },
    { id: 5, mobile: '9111111111', mobile_verified: 'verified', aadhar_flag: 'M', category: 'OBC', health_id: '12345678901234' },
    {
      ...{ b_id: 5, id: '5', skipotp: false, update_b_uniqueid: '5551001', b_uniqueid: undefined, category: 'Other' },
      ...{ old_mobile: '9111111111', mobile_verified: 'not_verified', aadhar_flag: 'S', old_aadhaar_flag: 'M' },
      health_id: '12345678901234',
    },
  ],
  [
    'a child on its mother’s number',
    'children_6m_3y',
    onMother,
    undefined,
    {
      ...{ aadhar: MOTHERS, aadhar_number: '', aadhar_flag: 'M', aadhar_name: 'Rani', aadhar_dob: '1999-03-02', aadhar_gender: 'F' },
      ...{ nb_aadhaar_flag: 'MOTHER', aadhaar_last_four_digits: '2222', is_mother_aadhaar: 0, aadhaar_available_of: undefined },
    },
  ],
  [
    'a father, after a guardian’s gender was chosen',
    'children_3y_6y',
    { ...onRelative, aadhaar_available_of: 'Father' },
    undefined,
    { aadhar: FATHERS, aadhar_flag: 'G', aadhar_gender: 'M', nb_aadhaar_flag: 'FATHER', api_version: 'v1', going_to_school: 0 },
  ],
  [
    'a guardian',
    'children_0m_6m',
    { ...onRelative, aadhaar_available_of: 'Guardian' },
    undefined,
    { aadhar_gender: 'F', aadhar_dob: '1995-05-04', nb_aadhaar_flag: 'GUARDIAN', birth_height_unit: 'cm', decease: undefined },
  ],
  [
    'the child’s own number after both parents were tried',
    'children_0m_6m',
    { ...onRelative, aadhaar_available_of: 'Father', is_child_aadhaar: '0', aadhar_number: OWN },
    undefined,
    { aadhar_number: OWN, aadhar: '', aadhar_name: '', aadhar_flag: 'S', nb_aadhaar_flag: 'NONE', aadhaar_last_four_digits: '1111' },
  ],
  [
    'a child’s correction',
    'children_0m_6m',
    { birth_weight: '3' },
    { id: 5, aadhar_flag: 'M', aadhar_number: MOTHERS, aadhaar_dob: '1999-03-02' },
    { aadhar: MOTHERS, aadhar_flag: 'M', aadhar_dob: '1999-03-02', old_aadhaar: MOTHERS, mother_dob: undefined, aadhaar_dob: undefined },
  ],
])('the payload of %s', (_, type, entries, record, expected) => {
  const payload = sent(type, entries, record);
  expect(Object.fromEntries(Object.keys(expected).map(name => [name, payload[name]]))).toEqual(expected);
});

test.each<[BeneficiaryType, FormValues, FormValues]>([
  [
    'children_0m_6m',
    { aadhar_flag: 'F', aadhar_number: FATHERS, aadhaar_dob: '1995-05-04' },
    { is_mother_aadhaar: '1', aadhaar_available_of: 'Father', father_guardian_aadhaar_number: FATHERS, father_guardian_dob: '04/05/1995' },
  ],
  ['children_0m_6m', { aadhar_flag: 'G', nb_aadhaar_flag: 'NONE' }, { aadhaar_available_of: 'Guardian', father_guardian_dob: '' }],
  [
    'children_0m_6m',
    { birth_height: 21, birth_height_unit: 'inch', birth_weight: 2.756 },
    { birth_height: '53.34', birth_height_unit: 'cm', birth_weight: '2.75', is_child_aadhaar: 0 },
  ],
  [
    'pregnant_woman',
    { first_pregnancy: 0, lmp: '2026-01-28', ekyc_date: '2026-02-01', health_id: '12345678901234' },
    { first_pregnancy: '0', lmp: '28/01/2026', ekyc_date: '2026-02-01', health_id: '12-3456-7890-1234' },
  ],
])('the prefill of %s from %j', (type, record, expected) => {
  expect(startFor(visitOf(type, { id: 5, ...record }))).toMatchObject(expected);
});

const guardian = { ...onRelative, aadhaar_available_of: 'Guardian', gender_guardian: '', father_guardian_dob: '' };
const own = { aadhar_number: OWN, dob: '01/01/2025' };

test.each<[BeneficiaryType, FormValues, string | undefined]>([
  ['children_0m_6m', {}, 'Child Aadhaar Number field is required'],
  ['children_0m_6m', { ...onMother, mother_dob: '' }, 'Mother DOB field is required'],
  ['children_0m_6m', onRelative, "'Aadhaar available of' field is required"],
  ['children_0m_6m', guardian, 'Father/Guardian DOB field is required'],
  ['children_6m_3y', guardian, 'Gender of Guardian field is required'],
  ['children_3y_6y', { ...guardian, father_guardian_aadhaar_number: '' }, 'Father/Guardian Aadhaar Number field is required'],
  ['children_3y_6y', { ...own, udid_flag: '1', udid_number: '1' }, 'Specify the type of Divyangta field is required'],
  ['children_3y_6y', { ...own, udid_flag: '1', udid_type: 'Seeing', udid_number: '1' }, 'UDID must be exactly 18 digits/characters'],
  ['children_3y_6y', { ...own, udid_flag: '0', udid_number: '1' }, undefined],
  ['children_3y_6y', { ...own, udid_flag: '2' }, 'Divyangjan field is required'],
])('%s with %j is told %s', (type, entries, text) => {
  const visit = visitOf(type);
  expect(refusalOf(childChecks(visit), { ...startFor(visit), ...entries })).toBe(text);
});
