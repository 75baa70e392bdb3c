import { familyHeadFormDefinition } from './definitions';
import { checkAllFieldsFilled, headRecord, lockedBy, memberRecord, startOfPerson } from './records';

const recording = { awc_id: 1001, unixSeconds: 1_784_000_000 };

test.each([
  ['a new profile', undefined, '', []],
  ['a man known by his year', { id: 1, name: 'Ram', gender: 'M', yob: 1990 }, '1', ['name', 'gender']],
  ['somebody without number and gender', { id: 1, name: 'Ram', aadhar_number: null, dob: '1990-02-03' }, '', ['name', 'dob']],
  [
    'a lactating mother on record as a man',
    { id: 1, name: 'Sita', beneficiary_type: 'lactating_mother', gender: 'M', dob: '1999-02-03', aadhar_number: '123456789012' },
    '0',
    ['aadhar_number', 'name', 'gender', 'dob'],
  ],
])('%s locks only what is filled', (_, candidate, gender, locked) =>
  expect([startOfPerson(candidate).gender, lockedBy(candidate)]).toEqual([gender, locked]),
);

const answered = { ...Object.fromEntries(familyHeadFormDefinition.map(({ name }) => [name, '0'])), location: '', lgd_code: '' };

test.each([
  ['0', '1', '2', true, { gender: 'F', current_marital_status: 'Married', maternity_status: 'Lactating' }],
  ['0', '1', '', false, { gender: 'F' }],
  ['0', '0', '1', true, { current_marital_status: 'Others', maternity_status: '' }],
  ['1', '1', '1', true, { gender: 'M', maternity_status: undefined }],
])('a head of gender %s, marital status %s and maternity "%s"', (gender, current_marital_status, maternity_status, isFilled, record) => {
  const values = { ...answered, gender, current_marital_status, maternity_status };
  expect(checkAllFieldsFilled(familyHeadFormDefinition, values)).toBe(isFilled);
  const ids = { family_id: '10011784000000', mmid: '10011784000000', parent_id: '1' };
  expect(headRecord(values, 'Guardian', recording)).toMatchObject({ ...record, ...ids, member_type: 'Guardian', members: [] });
});

test.each([
  ['Son', '0', 'Male Children'],
  ['Grand son', '1', 'Male Children'],
  ['Niece', '1', 'Female Children'],
  ['Husband', '1', 'Father'],
  ['Cousin', '1', 'Male Children'],
  ['Cousin', '0', 'Female Children'],
])('a %s of gender %s counts among "%s"', (relationship_with_head_of_family, gender, member_type) =>
  expect(memberRecord({ relationship_with_head_of_family, gender }, 'F1', recording)).toMatchObject({
    member_type,
    family_id: 'F1',
    mmid: '10011784000000',
    parent_id: '2',
  }),
);
