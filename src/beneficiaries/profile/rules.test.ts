import dayjs from 'dayjs';
import { basicRows, careRows, shortRows } from './details/rows';
import { EDITS, type EditedField } from './edit/fields';
import { getDaysLeft, mayRecaptureFace, mobileControls, whoseAadhaar } from './identity/rules';
import { olderCopies, photoName } from './photos/files';
import { ownFace } from './profile';
import { linkLabel, needsReferral, nextStep, type Child } from './referral/rules';
import { flowsOf, lacksMatch, noticeOf } from './verification/rules';

const today = dayjs('2024-06-15');

describe('the rows', () => {
  test.each([
    ['PregnantWomen', { lmp: '2024-01-10' }, { 'Pregnancy Months': '5', 'Expected Delivery Date': '16/10/2024' }],
    ['PregnantWomen', {}, { 'Pregnancy Months': '0', 'Expected Delivery Date': '', 'First Pregnancy': 'No', 'Updated On': '' }],
    ['PregnantWomen', { first_pregnancy: '', miscarried_before: '1' }, { 'First Pregnancy': '', 'Miscarriage Before': 'Yes' }],
    ['Childrend_3y_6y', { going_to_school: '0', accept_nutrition: '1' }, { 'Child Going To': 'Anganwadi', 'THR/HCM Opt': 'Yes' }],
    [
      'Childrend_3y_6y',
      { going_to_school: 1, updated_at: '2024-06-01 23:50:00' },
      { 'Child Going To': 'School', 'Updated On': '01/06/2024' },
    ],
    ['Childrend_3y_6y', { going_to_school: 'null' }, { 'Child Going To': '', 'APAAR ID': '-' }],
    ['Orphan', { health_id: '12345678901234' }, { 'Health Id': '12-3456-7890-1234' }],
  ])('%s with %j', (screen, record, expected) => {
    expect(Object.fromEntries(basicRows(record, screen, today))).toMatchObject(expected);
  });

  test.each([
    ['2023-07-15', '11M', '0Y'],
    ['2023-06-15', '1Y', '1Y'],
    ['2022-06-15', '2Y 0M', '2Y'],
    [undefined, '', '0Y'],
  ])('born on %s is "%s" among the low birth weights and "%s" among the referred', (dob, ...ages) => {
    expect(['Children_0m_6m', 'children_0m_6m'].map(screen => shortRows({ dob }, screen, today)[1][1])).toEqual(ages);
  });

  test("a child's care rows are its growth details, a mother's her more details", () => {
    const replies = { more: { height: 152, height_unit: 'cm', weight_unit: 'kg' }, growth: { height: 87.5 } };
    const rows = (beneficiary_type: string) => Object.fromEntries(careRows({ beneficiary_type, height: 1 }, '', replies));
    expect(rows('lactating_mother')).toMatchObject({ Height: '152cm', Weight: '', 'Child Birth Height': '' });
    expect(rows('children_6m_3y')).toMatchObject({ Height: '87.5 Cm', Weight: '', Wasted: '' });
  });
});

test.each([
  ['approved ten days ago', { ls_verification_date: '2024-06-05 16:00:00' }, 20],
  ['approved long ago', { ls_verification_date: '2024-05-01 16:00:00' }, 0],
  ['enrolled', { ls_verification_date: '2024-05-01 16:00:00', enrollment_number: '1' }, 45],
  ['enrolled, and expired', { enrollment_number: '1', eligibility_expiry_date: '2024-06-01' }, 0],
  ['without approval date', {}, 30],
  ['without approval date, near the end', { eligibility_expiry_date: '2024-06-18' }, 3],
  ['without expiry date', { eligibility_expiry_date: null, ls_verification_date: '2024-06-05' }, 0],
])('days of ration left: %s', (_, fields, days) => {
  expect(getDaysLeft({ registration_mode: 'NON_AADHAAR', eligibility_expiry_date: '2024-07-30', ...fields }, today)).toBe(days);
});

test.each([
  ['G', 'FATHER', "Father's Aadhaar"],
  ['G', 'GUARDIAN', "Guardian's Aadhaar"],
  ['F', 'NONE', "Guardian's Aadhaar"],
  ['M', 'NONE', "Mother's Aadhaar"],
])('the flags %s and %s mean %s', (aadhar_flag, nb_aadhaar_flag, whose) => {
  expect(whoseAadhaar({ aadhar_flag, nb_aadhaar_flag })).toBe(whose);
});

test.each([
  [
    { mobile: '9', mobile_verified: 'verified', transaction_status: 'pending' },
    'BeneficiaryListReferral',
    true,
    ['isVerified', 'offersEdit'],
  ],
  [{ mobile: '9' }, 'beneficiaryList', true, ['offersVerify', 'offersEdit']],
  [{ mobile: '9' }, 'beneficiaryList', false, ['offersVerify']],
  [{ mobile: '9' }, 'BeneficiaryListReferral', true, ['offersVerify']],
  [{ mobile: '9', transaction_status: 'update_pending' }, 'beneficiaryList', true, []],
  [{}, 'beneficiaryList', false, ['offersAdd']],
])('the mobile line of %j from %s, online %s', (record, fromScreen, isOnline, shown) => {
  expect(Object.entries(mobileControls({ record, fromScreen }, isOnline)).flatMap(([name, is]) => (is ? name : []))).toEqual(shown);
});

describe('eKYC and face', () => {
  const [both, face, aadhaar] = [/^e-KYC and Face/, /^Complete Face/, /^Complete eKYC/];
  const nonAadhaar = { registration_mode: 'NON_AADHAAR', aadhar_verified: 'not_verified' };

  // The record's eKYC, photo and match; then what the servers hold.
  test.each([
    ['YY1', {}, {}, /^$/, []],
    ['YY1', {}, { hasEkyc: true }, both, ['consent']],
    ['YN1', {}, { face: { face_verified: '1' } }, /^$/, []],
    ['NN0', {}, {}, both, ['ekyc']],
    ['NY0', {}, {}, both, ['ekyc', 'consent']],
    ['YN0', {}, {}, face, ['consent']],
    ['YN0', {}, { hasEkyc: true }, both, ['ekyc', 'consent']],
    ['YY2', {}, {}, face, ['verification', 'consent']],
    ['YY0', {}, { face: { face_verified: '2' } }, face, ['verification', 'consent']],
    ['NN0', {}, { hasEkyc: true, face: { face_verified: '2' } }, both, ['verification', 'ekyc']],
    ['YY0', {}, { face: { face_verified: '0' } }, face, []],
    ['NN0', nonAadhaar, {}, aadhaar, ['ekyc']],
    ['NY0', nonAadhaar, {}, /^$/, []],
  ])('%s %j with %j', ([ekyc_status, is_profile_self_photo, face_verified], more, held, notice, flows) => {
    const given = [
      { ekyc_status, is_profile_self_photo, face_verified, ...more },
      { hasEkyc: false, ...held },
    ] as const;
    expect(noticeOf(...given)).toMatch(notice);
    expect(flowsOf(...given)).toEqual(flows);
  });

  test.each([
    ['YY0', '1', true],
    ['YY0', '2', true],
    ['YY0', '0', false],
    ['YY0', undefined, true],
    ['NY0', undefined, false],
    ['YY2', undefined, false],
  ])('%s, with a latest match of %s, is old: %s', ([ekyc_status, is_profile_self_photo, face_verified], latest, isOld) =>
    expect(lacksMatch({ ekyc_status, is_profile_self_photo, face_verified }, latest ? { face_verified: latest } : undefined)).toBe(isOld),
  );
});

describe('the referral', () => {
  const [sam, mam] = [{ child_sam_mam_type: 'sam' }, { child_sam_mam_type: 'mam' }];
  const [suw, muw] = [{ underweight: 'severly underweight' }, { underweight: 'moderately underweight' }];
  const longSam = { ...sam, last_three_month_sam: true };
  const child = (screen: string, growth: object, fromScreen = 'beneficiaryList'): Child => ({
    record: { id: 1, beneficiary_type: screen.toLowerCase() },
    screen,
    growth,
    fromScreen,
  });

  test.each([
    [child('Childrend_6m_3y', { ...mam, ...muw }), false],
    [child('Childrend_6m_3y', suw), true],
    [child('Children_0m_6m', muw), true],
    [child('Children_0m_6m', {}), false],
    [child('Adolescent_girl', sam), false],
    [child('children_0m_6m', muw, 'BeneficiaryListReferral'), true],
    [child('children_3y_6y', sam, 'BeneficiaryListReferral'), true],
  ])('block for %j: %s', (one, isShown) => expect(needsReferral(one)).toBe(isShown));

  const fresh = { refer_id: '', health_status: '', health_update_date: '', appetite_date: '' };
  const updated = (health_status: string, appetite_date = '') => ({
    refer_id: 7,
    health_status,
    health_update_date: '2024-06-01',
    appetite_date,
  });
  const refer = 'Refer To Healthcare Center';

  test.each([
    ['Childrend_3y_6y', { ...sam, ...suw }, fresh, 'Appetite Test', 'AppetiteTest', { health_condition: 'SAM+SUW' }],
    ['Childrend_3y_6y', longSam, fresh, refer, 'BeneficiaryReferral', { sam_3_month: true, health_condition_date: '2024-06-15' }],
    ['Childrend_3y_6y', suw, fresh, refer, 'ReferralAdditionalInfo', { health_condition: 'SUW' }],
    ['Children_0m_6m', { ...sam, ...muw }, fresh, refer, 'BeneficiaryReferral', { health_condition: 'SAM' }],
    ['Childrend_6m_3y', sam, updated('Fully Cured'), 'View Details', 'BeneficiaryReferral', { referId: 7, appetite: false }],
    ['Childrend_6m_3y', sam, updated('SAM', '2024-05-30'), 'Update', 'BeneficiaryReferral', { appetite: true, appetiteNoCondition: true }],
    ['Childrend_6m_3y', longSam, updated('SAM'), 'Update', 'BeneficiaryReferral', { sam_3_month: true, health_condition: '' }],
  ])('%s %j %j', (screen, growth, entry, label, route, params) => {
    expect(linkLabel(entry, child(screen, growth))).toBe(label);
    expect(nextStep(entry, child(screen, growth), today)).toMatchObject({ route, params });
  });
});

describe('the editor', () => {
  const number = 'MP0123456789012345';

  test.each<[EditedField, object, object, object | false]>([
    ['Husband Name', {}, { husband_name: 'R' }, false],
    ['Mobile', {}, { mobile_number: '987654321' }, false],
    ['Residence Type', { resident_type: 'None' }, {}, false],
    ['Residence Type', { resident_type: 'Permanent' }, { resident_type: '' }, false],
    ['Residence Type', { resident_type: 'None' }, { resident_type: 'Temporary' }, { resident_type: 'Temporary' }],
    ['Child Going To', { going_to_school: 0 }, { going_to_school: '0' }, false],
    ['Child Declared Divyangjan', { udid_flag: 0 }, {}, false],
    ['Child Declared Divyangjan', { udid_flag: 2 }, {}, false],
    ['Child Declared Divyangjan', { udid_flag: 2 }, { udid_flag: '0', udid_type: 'Seeing' }, { udid_flag: '0' }],
    ['Child Declared Divyangjan', { udid_flag: 2 }, { udid_flag: '1' }, false],
    ['Child Declared Divyangjan', { udid_flag: 1 }, { udid_type: 'Seeing' }, { udid_flag: '1', udid_type: 'Seeing', udid_number: '' }],
    ['Child Declared Divyangjan', { udid_flag: 1, udid_type: 'Seeing' }, { udid_number: number.slice(1) }, false],
    [
      'Child Declared Divyangjan',
      { udid_flag: 1, udid_type: 'Seeing' },
      { udid_number: number },
      { udid_flag: '1', udid_type: 'Seeing', udid_number: number },
    ],
  ])('%s of %j, entered %j, sends %j', (field, record, entered, sent) => {
    const edit = EDITS[field]({ ...record });
    const values = { ...edit.start, ...entered };
    expect(edit.isReady(values) && edit.changes(values)).toEqual(sent);
  });

  test('a declared disability is locked, but its type only once there is one', () => {
    const locks = (record: Record<string, unknown>) =>
      Object.values(EDITS['Child Declared Divyangjan'](record).rules).map(rule => !!rule!.locked);
    expect(locks({ udid_flag: 1, udid_type: 'Seeing' })).toEqual([true, true, false]);
    expect(locks({ udid_flag: 1 })).toEqual([true, false, false]);
  });

  test("a child's name keeps no leading or doubled marks", () => {
    expect(EDITS['Name Of Child']().rules.name!.filter!("..D''Souza 2..K", {})).toBe("D'Souza .K");
  });
});

describe('the photo files', () => {
  const verified = { id: 12, face_verified_at: '2024-01-15 10:30:00' };

  test.each([
    ['face', verified, '12_1705294800000.jpg'],
    ['face', { id: 12, face_verified_at: '' }, '12.jpg'],
    ['child', { id: 12 }, '12-child3y6y-.jpg'],
    ['nominee', { id: '../12', nominee_pin: '/3456' }, '123456.jpg'],
  ] as const)('%s of %j is %s', (kind, record, name) => expect(photoName(kind, record)).toBe(name));

  test("a new photo replaces only that person's older ones of its own kind", () => {
    const names = ['12.jpg', '12_1.jpg', '12_1705294800000.jpg', '12-child3y6y-.jpg', '123.jpg', '112.jpg', '123456.jpg'];
    expect(olderCopies('face', verified, names)).toEqual(['12.jpg', '12_1.jpg']);
    expect(olderCopies('child', verified, names)).toEqual(['12-child3y6y-.jpg']);
  });
});

test.each([
  ['children_0m_6m', undefined],
  ['children_6m_3y', undefined],
  ['children_3y_6y', undefined],
  ['lactating_mother', 'face.jpg'],
  ['adolescent_girl', 'face.jpg'],
])('the head of a profile of %s shows the face %s', (beneficiary_type, shown) => {
  expect(ownFace({ beneficiary_type }, 'face.jpg')).toBe(shown);
});

describe('capturing a face again', () => {
  beforeEach(() => void jest.useFakeTimers({ now: new Date('2024-03-31T10:00:00') }));
  afterEach(() => void jest.useRealTimers());

  test.each([
    ['14 days and 23 hours ago', '2024-03-16 11:00:00', null, false],
    ['15 days ago', '2024-03-16 10:00:00', null, true],
    ['unreadable', 'yesterday', null, true],
    ['never', null, null, true],
    ['a photo without a face', '2024-03-30 10:00:00', { beneficiary_profile_photo_data: {}, beneficiary_vector: [] }, true],
    ['a photo with a face', '2024-03-30 10:00:00', { beneficiary_profile_photo_data: {}, beneficiary_vector: Array(1024).fill(1) }, false],
    ['a face that no capture makes', '2024-03-30 10:00:00', { beneficiary_profile_photo_data: {}, beneficiary_vector: [1] }, true],
  ])('%s', (_, at, beneficiary, expected) => expect(mayRecaptureFace(at, beneficiary)).toBe(expected));
});
