import dayjs from 'dayjs';
import { ageInYears, detailsOf, detailsOfChild, documentsOf, type DetailRow } from './rows';

const valuesOf = (rows: DetailRow[]) => Object.fromEntries(rows.filter(row => typeof row !== 'string'));

test.each([
  [{ beneficiary_type: 'pregnant_woman', first_pregnancy: '0' }, { 'Is this First Pregnancy': 'No', 'Husband Name': '' }, 'Delivery Type'],
  [
    { beneficiary_type: 'pregnant_woman', lmp: '2026-03-07' },
    { 'Is this First Pregnancy': '', 'Last Menstrual Period': '07/03/2026' },
    'Mother Name',
  ],
  [{ beneficiary_type: 'lactating_mother', delivery_type: 'triplets' }, { 'Delivery Type': 'Triplet' }, 'Height (cm)'],
  [{ beneficiary_type: 'lactating_mother' }, { 'Delivery Type': '' }, 'Height (cm)'],
  [{ beneficiary_type: 'unknown', mother_name: 'Bindu' }, { 'Mother Name': 'Bindu' }, 'Husband Name'],
])('the details of %j', (row, shown, absent) => {
  expect(valuesOf(detailsOf(row))).toMatchObject(shown);
  expect(Object.keys(valuesOf(detailsOf(row)))).not.toContain(absent);
});

test.each([
  ['0', 'No', undefined],
  [1, 'Yes', 'U1'],
  [null, '', undefined],
])('a child whose disability flag is %p', (udid_flag, declared, number) => {
  const values = valuesOf(detailsOfChild({ udid_flag, udid_number: 'U1' }, {}));
  expect([values['Child declared Divyangjan'], values['UDID Number']]).toEqual([declared, number]);
});

test('a missing document has no block, and a number shows only its end', () => {
  expect(documentsOf({ aadhaar_enrollment_number: null, identity_proof_name: '' })).toEqual([]);
  expect(documentsOf({ identity_proof_name: 'Passport', identity_proof_number: 'K123456' })).toMatchObject([{ number: 'XXX3456' }]);
});

test.each([
  ['2000-03-10', '2024-03-09', '23'],
  ['2000-03-10', '2024-03-10', '24'],
  [null, '2024-03-10', ''],
])('born on %s, on %s she is "%s"', (dob, today, age) => expect(ageInYears(dob, dayjs(today))).toBe(age));
