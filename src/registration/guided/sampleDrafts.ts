// For tests: drafts as the guided registration leaves them for its forms.

const verified = (n: number, name: string, dob: string, gender = 'F') => ({
  transaction_id: `sample-${n}`,
  aadhaar_number: `10000009900${n}`,
  mobile_number: `987650990${n}`,
  ekycData: { name, dob, gender },
  mobile_check: { count: 0 },
  aadhaar_check: { data: { count: { self: 0, dependent: 0 } } },
});

const TWINS = { beneficiary_type: 'lactating_mother', no_of_child: 2 } as const;

export const DRAFTS = {
  pregnantWoman: { ...verified(1, 'Asha Kumari', '2001-03-08'), beneficiary_type: 'pregnant_woman' },
  motherOfTwins: { ...verified(2, 'Bina Kumari', '1998-11-21'), ...TWINS },
  motherOfTwinsWithoutAadhaar: {
    ...TWINS,
    transaction_id: 'sample-3',
    mobile_number: '9876509903',
    mobile_check: { count: 0 },
    non_aadhaar: true,
    registration_mode: 'NON_AADHAAR',
    aadhaar_enrollment_number: '',
    identity_proof_name: 'Voter ID',
    identity_proof_number: 'KLM1203948',
    identity_proof_path: 'proofs/1001/voter-id.jpg',
    is_profile_self_photo: 'Y',
    profile_self_photo_path: 'without_uid_reg/1001/face.jpg',
    profile_self_vector_path: 'without_uid_reg/1001/face.txt',
  },
  girl: { ...verified(4, 'Chanda Kumari', '2010-06-02'), beneficiary_type: 'adolescent_girl' },
  childOfMother: { ...verified(5, 'Durga Kumari', '1996-01-30'), beneficiary_type: 'children_3y_6y', aadhaar_flag: 'M' },
  childOfFather: { ...verified(6, 'Ganesh Prasad', '1993-09-14', 'M'), beneficiary_type: 'children_0m_6m', aadhaar_flag: 'F' },
  /** A move to lactating mother: the draft is her list record. */
  move: {
    id: 70099,
    name: 'Hema Kumari',
    dob: '2000-05-17',
    mobile: 9876509907,
    aadhar_number: '100000099007',
    category: 'OBC',
    resident_type: null,
    poi_name: 'Ration Card',
    poi_image_path: 'proofs/1001/ration-card.jpg',
    enrollment_number: null,
  },
} as const;
