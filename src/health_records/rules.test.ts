/*
 * Checks the rules of accounts, consents and the register as plain functions, without drawing a
 * screen or sending a request. The tables share a few sample records, and each case spreads its
 * own changes over a copy, so no case affects another. Most expectations name just the fields that
 * matter, since toMatchObject ignores further ones.
 */
import dayjs from 'dayjs';
import { careContextLink, careStatus, childCreation, creation, linkRecord, numberCheck } from './accounts/bodies';
import { choicesOf, type ChoiceRoute } from './accounts/choices';
import { consentRequest, isAskedBy, periodFault, typeLabels } from './consents/rules';
import { profileRows, registryRequest, visitRows } from './registry/rows';

const IDS = { awc_id: 1001, aww_id: 7, state_id: 23, district_id: 601, project_id: 2103, sector_id: 31045 };
/**
 * Her id 512 and beneficiary_id 9 differ, so a request that takes the wrong one fails. The stored
 * gender 'M' does the same for genderOf, which gives 'F' for a lactating mother.
 */
const HER = {
  ...{ id: 512, beneficiary_id: 9, beneficiary_type: 'lactating_mother', name: 'Geeta', gender: 'M', dob: '1995-03-31' },
  ...{ aadhar_number: 100000705116, aadhar_flag: 'S', mobile: '9876510016', mobile_verified: 'verified' },
};
/**
 * The aadhaar_ fields describe the parent, and name, dob and gender the child, so a mix-up of the
 * two persons shows.
 */
const CHILD = {
  ...{ ...HER, id: 513, beneficiary_type: 'children_6m_3y', name: 'Golu', dob: '2024-11-05', aadhar_flag: 'M' },
  ...{ aadhaar_name: 'Geeta', aadhaar_dob: '1995-03-31', aadhaar_gender: 'F' },
};

// The last column lists where the cards lead, in their order. An undefined is a card that is there
// but leads nowhere, while a shorter list means fewer cards.
test.each<[ChoiceRoute, object, boolean, (string | undefined)[]]>([
  ['CreateRetrieveAbha', HER, true, ['CreateRetrieveAbhaTwo', 'AbhaAlreadyCreated']],
  ['CreateRetrieveAbha', HER, false, [undefined, undefined]],
  ['CreateRetrieveAbha', { ...HER, mobile_verified: 'not_verified' }, true, [undefined, 'AbhaAlreadyCreated']],
  ['CreateRetrieveAbha', { ...HER, abha_verified: 'verified_success' }, true, [undefined, undefined]],
  ['CreateRetrieveAbhaTwo', { ...HER, aadhar_flag: 'M' }, true, ['AadhaarDemoAuth', 'CreateHealthIdUsingAadhaar']],
  ['CreateRetrieveAbhaTwo', { ...CHILD, aadhar_flag: null }, true, ['AadhaarDemoAuth']],
  ['AbhaAlreadyCreated', CHILD, true, ['AbhaDemoAuth']],
  ['AbhaAlreadyCreated', { ...CHILD, aadhar_flag: 'S' }, true, ['AbhaDemoAuth', 'CreateHealthIdUsingAbha']],
])('the cards of %s lead where her record and the network allow (%#)', (route, item, isOnline, routes) =>
  expect(choicesOf(route, { ...item }, isOnline).map(({ leadsTo }) => leadsTo?.route)).toEqual(routes),
);

// The index 1 is the second card, so this test also depends on the order of the cards. A record
// without an account number gives an empty text and not "undefined".
test('the ways by password get her numbers as text', () => {
  expect(choicesOf('CreateRetrieveAbhaTwo', HER, true)[1].leadsTo?.params).toMatchObject({ beneficiaryAadhaar: '100000705116' });
  expect(choicesOf('AbhaAlreadyCreated', HER, true)[1].leadsTo?.params).toMatchObject({ abhaId: '' });
});

// The three writers differ in gender and in the last four digits: 100000705116 gives '5116', a
// missing number gives '0000' by otp, and page leaves them out. The common fields show that the
// number loses its hyphens and that 555 is followed by the awc_id 1001 to make '5551001'.
test.each([
  ['details', HER, { gender: 'F', aadhaar_last_four_digits: '5116' }],
  ['otp', { ...HER, aadhar_number: null }, { gender: 'M', aadhaar_last_four_digits: '0000' }],
  ['page', HER, { gender: 'M', aadhaar_last_four_digits: undefined }],
] as const)('the link record as %s writes it', (writer, item, fields) =>
  expect(linkRecord(item, { number: '91-4444-5555-6666', address: 'geeta@health' }, writer, IDS, 555)).toMatchObject({
    ...{
      id: '512',
      beneficiary_id: 512,
      abha: '91444455556666',
      abha_address: 'geeta@health',
      update_b_uniqueid: '5551001',
      name: 'Geeta',
    },
    ...fields,
  }),
);

// Dates take different forms: 1995-03-31 is sent as 31-03-1995 by numberCheck and creation but
// unchanged by childCreation, and an unreadable one becomes undefined. The day is handed to
// careContextLink, so the result does not depend on the clock.
test.each([
  [numberCheck(HER, '', IDS), { health_id: '', dob: '31-03-1995', gender: 'F' }],
  [creation({ ...HER, dob: 'unknown' }, 'own', IDS), { name: 'Geeta', dob: undefined, gender: 'F' }],
  [creation(CHILD, 'parent', IDS), { name: 'Geeta', dob: '31-03-1995', gender: 'F', aadhar_number: 100000705116 }],
  [
    childCreation(CHILD, IDS),
    {
      aadhaar_number: 100000705116,
      date_of_birth: '1995-03-31',
      child_date_of_birth: '2024-11-05',
      child_gender: 'M',
      child_beneficiary_id: 513,
    },
  ],
  [
    careContextLink({ ...HER, beneficiary_data_id: 77 }, IDS, dayjs('2026-07-05')),
    {
      patientReferenceNumber: 9,
      gender: 'F',
      careContextsReferenceNumber: 'VELORA NUTRITION - 77',
      careContextsDisplay: '05-07-2026 - GROWTH DETAIL',
    },
  ],
  [careStatus(HER), { beneficiary_id: 512 }],
])('each request has its own person, ids and form of date (%#)', (body, fields) => expect(body).toMatchObject(fields));

/**
 * The period crosses the end of a month. Compared as raw text, '30-06-2026' would come after
 * '01-07-2026'. minuteOf puts the year first, and 2026-06-30 09:00 is then less than 2026-07-01
 * 09:00.
 */
const ENTRIES = {
  ...{ purpose: 'Public Health', types: ['Diagnostic Report', 'OP Consultation'] },
  ...{ from: '30-06-2026 09:00:00', to: '01-07-2026 09:00:00', expiry: '01-08-2026 09:00:00' },
};

// An end that is not chosen yet is no fault. The last case is one minute after the start, the
// smallest step that counts, because minuteOf drops the seconds.
test.each([
  [{}, undefined],
  [{ to: '' }, undefined],
  [{ to: '31-05-2026 09:00:00' }, 'Health information To cannot be less than From Date'],
  [{ to: ENTRIES.from }, 'Health information To cannot be same as From Date'],
  [{ to: '30-06-2026 09:01:00' }, undefined],
])('a period with %j is compared as times', (changed, fault) => expect(periodFault({ ...ENTRIES, ...changed })).toBe(fault));

// Each case changes one field of the listed consent. The first changes nothing and has to match.
test.each([
  [{}, true],
  [{ status: 'DENIED' }, false],
  [{ purpose: 'Care Management' }, false],
  [{ expiry: '2026-08-02 09:00:00' }, false],
  [{ health_information_type: '["OPConsultation"]' }, false],
])('a listed consent with %j is the one asked for: %s', (changed, isSame) => {
  // The types stand in another order than in ENTRIES and one time is written with a T, and neither
  // may hinder the match.
  const listed = {
    ...{
      consent_request_id: 1,
      status: 'REQUESTED',
      purpose: 'Public Health',
      health_information_type: '["OPConsultation","DiagnosticReport"]',
    },
    ...{ health_information_from: '2026-06-30 09:00:00', health_information_to: '2026-07-01T09:00:00', expiry: '2026-08-01 09:00:00' },
  };
  expect(isAskedBy(ENTRIES, { ...listed, ...changed })).toBe(isSame);
});

test('a consent is asked for only with every value, its types in the order chosen', () => {
  // The codes are the labels without their spaces, and they are not sorted.
  expect(consentRequest(ENTRIES, 'geeta@health', 601)?.health_information_type).toEqual(['DiagnosticReport', 'OPConsultation']);
  expect(consentRequest(ENTRIES, undefined, 601)).toBeUndefined();
  expect(consentRequest({ ...ENTRIES, types: [] }, 'geeta@health', 601)).toBeUndefined();
});

// '"Prescription"' is valid JSON but no list, while the bare word and null fail to parse. All
// three end as an empty list, and an unknown code keeps its place as an empty label.
test.each([
  ['["OPConsultation","Invoice"]', ['OP Consultation', '']],
  ['"Prescription"', []],
  ['Prescription', []],
  [null, []],
])('the types %s have the labels %j', (json, labels) => expect(typeLabels(json)).toEqual(labels));

test("the registry's rows have three kinds of placeholder, and each mother her own delivery place", () => {
  const record = {
    EDD_Date: 0,
    Delivery_date: 0,
    Still_Birth: 0,
    Delivery_Place: 'Public',
    Delivery_Place_Name: 'Sendhwa',
    ANC2_Hb_gm: 11,
  };
  // Keyed by label, so the expectations do not depend on the order of the rows.
  const shown = (rows: ReturnType<typeof visitRows>) => Object.fromEntries(rows.map(({ label, value }) => [label, value]));

  // Zero appears in three ways: as nothing for the expected date, as dashes for the delivery date
  // and as '0' for Still_Birth.
  expect(shown(profileRows('lactating_mother', record))).toMatchObject({
    ...{ Name: '', 'Expected Delivery Date': '', 'Delivery Date': '---', Still_Birth: '0', 'Delivery place': 'Public' },
  });
  expect(shown(profileRows('pregnant_woman', record))['Delivery place']).toBe('Sendhwa');
  // The record has a value for visit 2 alone, so visit 1 shows dashes: the prefix keeps the visits
  // apart.
  expect([1, 2].map(visit => shown(visitRows(visit, record)).Hemoglobin)).toEqual(['---', '11']);
});

// The second number already has its hyphens and so 17 characters, which is not the stored form,
// and null is sent.
test.each([
  ['91444455556666', '91-4444-5555-6666'],
  ['91-4444-5555-6666', null],
])('the registry is asked about %s as %s', (stored, asked) => expect(registryRequest(stored, 'pregnant_woman').health_id).toBe(asked));
