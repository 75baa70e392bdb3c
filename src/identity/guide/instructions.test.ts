import { stepAfterInstructions } from './instructions';

const pending = { beneficiary_type: 'pregnant_woman', aadhar_flag: 'S', ekyc_status: 'N' };
const child = { ...pending, beneficiary_type: 'children_3y_6y' };
const withPhoto = { ...pending, ekyc_status: 'Y', is_profile_self_photo: 'Y' };

test.each([
  ['a mother', pending, true, undefined, 'ekyc'],
  ['a mother, offline', pending, false, undefined, 'none'],
  ['a child on its own Aadhaar', child, true, undefined, 'parentAadhaar'],
  ["a child on its mother's", { ...child, aadhar_flag: 'M' }, true, undefined, 'ekyc'],
  ['a child too old to need a parent', child, true, ['children_6m_3y'], 'ekyc'],
  ['a failed match', { ...withPhoto, face_verified: '2' }, false, undefined, 'face'],
  ['a pending match', { ...withPhoto, face_verified: '0' }, true, undefined, 'none'],
])('after the instructions for %s', (_, record, isOnline, children, step) =>
  expect(stepAfterInstructions(record, isOnline, children)).toBe(step),
);
