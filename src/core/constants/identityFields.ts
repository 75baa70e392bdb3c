/** The fields of a registration that a verified Aadhaar covers; its forms lock or unlock exactly these. */
export const COVERED_BY_AADHAAR = [
  'name',
  'dob',
  'yob',
  'aadhar_number',
  'gender',
  'mother_name',
  'mother_dob',
  'mother_aadhaar_number',
  'father_guardian_aadhaar_number',
  'father_guardian_dob',
  'gender_guardian',
  'father_name',
  'is_child_aadhaar',
  'is_mother_aadhaar',
];
